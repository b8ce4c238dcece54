#include "engine/base/Strings.h"
#include "sandbox/battle/Match.h"

#include <algorithm>

using namespace engine;

namespace sandbox {

namespace {

/// So many of the player's best cards with each wait, from those that come at once on. Slow cards are strong, but a
/// hand full of them loses.
constexpr std::array cardsByWait = {6, 6, 4, 3, 2};

std::vector<Card> bestCards(World& world) {
    std::vector<Card> owned;
    for (const Value& held : world.state.get("cards").asArray()->items) {
        const Card card = readCard(world, held["cid"].toInt());
        if (!card.isSkill)
            owned.insert(owned.end(), std::min(2, held["num"].toInt()), card);
    }
    std::ranges::stable_sort(owned, std::greater(), [](const Card& card) { return card.health + 2 * card.attack; });
    std::vector<Card> deck;
    auto left = cardsByWait;
    for (const Card& card : owned)
        if (card.wait >= 1 && card.wait <= static_cast<int>(left.size()) &&
            left[static_cast<std::size_t>(card.wait - 1)]-- > 0)
            deck.push_back(card);
    return deck;
}

}

Participant playerFighter(World& world) {
    const Value& player = world.state.get("player");
    const std::string career = player["career_id"].toText();
    return {.id = player["id"].toInt(),
            .name = player["playerName"].toText(),
            .level = player["level"].toInt(),
            .career = career,
            .look = career + '-' + player["sex"].toText(),
            .health = player["hp"].toInt(),
            .deck = bestCards(world)};
}

Participant stageFighter(World& world, int stage, int difficulty) {
    const XmlElement row = world.row("npcInfo", stage);
    const std::string number = std::to_string(difficulty);
    std::vector<Card> army;
    for (const std::string& id : split(row.attribute(("army" + number).c_str()), ","))
        army.push_back(readCard(world, Value(id).toInt()));
    Participant enemy{.id = -1,
                      .name = row.attribute("foe"),
                      .level = row.leadingInt(("tepylevel_" + number).c_str()),
                      .look = world.row("card", army.front().id).attribute("res"),
                      .health = row.leadingInt(("foe_hp" + number).c_str())};
    // Each of them comes twice: enough to fill the field, and few enough for the fight to end.
    for (int i = 0; i < 2; ++i)
        enemy.deck.insert(enemy.deck.end(), army.begin(), army.end());
    return enemy;
}

}
