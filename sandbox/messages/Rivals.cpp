#include "sandbox/messages/Rivals.h"

#include <map>
#include <random>

using namespace engine;

namespace sandbox::rivals {

namespace {

constexpr int firstId = 71001;
constexpr int firstClass = 51;
constexpr int classes = 4;
/// From here on come cards that nobody collects on his way up: awakened ones, gifts and food for other cards.
constexpr int firstOddCard = 16001;

/// Any two names go together, and no two rivals share both.
void christen(World& world, Rival& rival, int place) {
    // Has no divisor in common with either list, so that neighbours on the ladder do not sound alike.
    constexpr std::size_t stride = 233;
    const Value& first = world.state.get("ladder.first_names");
    const Value& last = world.state.get("ladder.last_names");
    const std::size_t pair = static_cast<std::size_t>(place) * stride % (first.size() * last.size());
    const std::size_t own = pair % first.size();
    rival.name = first[own].toText() + ' ' + last[pair / first.size()].toText();
    // Women and men take turns in the list.
    rival.sex = static_cast<int>(own % 2);
}

}

Value deckOf(World& world, const Rival& rival) {
    std::minstd_rand random(static_cast<unsigned>(rival.id));
    random.discard(6);
    constexpr int mostOfAFamily = 3;
    /// Cards that go together in a deck, by the stars of the best of them.
    std::map<int, std::vector<XmlElement>> choices;
    for (const XmlElement& card : world.table("card").children()) {
        const int career = card.leadingInt("career");
        const int stars = card.leadingInt("lv");
        if (card.leadingInt("id") < firstOddCard && (career < firstClass || career == rival.career))
            for (int best = stars; best <= stars + 3; ++best)
                choices[best].push_back(card);
    }
    std::map<int, int> copies;
    std::map<int, int> families;
    for (int room = world.row("levelConfig", rival.level).leadingInt("cardUpperNum"); room > 0;) {
        // Better cards come one by one with the levels: all at once they would make a wall that nobody climbs.
        const std::vector<XmlElement>& choice = choices[std::clamp(2 + (rival.level + room % 10 - 7) / 10, 2, 6)];
        const XmlElement& card = choice.at(random() % choice.size());
        if (families[card.leadingInt("set_type")] >= mostOfAFamily)
            continue;
        ++families[card.leadingInt("set_type")];
        ++copies[card.leadingInt("id")];
        --room;
    }
    std::vector<Value> deck;
    for (const auto& [id, number] : copies)
        deck.push_back(Value::dictionary({{"cid", id}, {"num", number}}));
    return Value::array(std::move(deck));
}

Participant fighter(World& world, const Rival& rival) {
    const std::string career = std::to_string(rival.career);
    return {.id = rival.id,
            .name = rival.name,
            .level = rival.level,
            .career = career,
            .look = career + '-' + std::to_string(rival.sex),
            .wings = rival.wings,
            .health = world.row("levelConfig", rival.level).leadingInt("hp"),
            .deck = readDeck(world, deckOf(world, rival))};
}

std::vector<Value> ids() {
    std::vector<Value> all;
    for (int i = 0; i < count; ++i)
        all.emplace_back(firstId + i);
    return all;
}

bool isOne(const Value& id) {
    return id.toInt() >= firstId && id.toInt() < firstId + count;
}

Rival find(World& world, const Value& id) {
    const int place = id.toInt() - firstId;
    std::minstd_rand random(static_cast<unsigned>(id.toInt()));
    random.discard(3);
    Rival rival{.id = id.toInt()};
    christen(world, rival, place);
    rival.career = firstClass + static_cast<int>(random() % classes);
    rival.level = 56 - 48 * place / count + static_cast<int>(random() % 4);
    rival.winRate = 78 - 40 * place / count + static_cast<int>(random() % 12);
    return rival;
}

Value named(World& world, std::string_view name) {
    const std::vector<Value> all = ids();
    const auto found = std::ranges::find(all, name, [&](const Value& id) { return find(world, id).name; });
    return found == all.end() ? Value(nullptr) : *found;
}

}
