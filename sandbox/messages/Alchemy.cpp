/*
 * Turns spare cards into experience, and experience with silver into better cards. dissolve fills
 * the common pool `alchemy.pool` and evolve draws from it. The table `cardEvoGropress` tells for a
 * card what it yields, what it becomes and how much that takes. Both check everything before they
 * change anything, so a refusal costs the player nothing.
 */
#include "engine/base/Strings.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// Card improvement.
namespace sandbox {

namespace {

// Silver for each point of experience; evolve rounds the sum up, so 5 points cost 13.
constexpr double silverForOne = 2.5;
/// Every so many evolutions one goes so well that it takes half of the experience.
constexpr int criticalEvery = 4;

Value showPool(World& world, const Value&) {
    return Value::dictionary({{"exp_value", world.state.get("alchemy.pool")}});
}

/// The cards come as "12,3|20003,1".
Value dissolve(World& world, const Value& request) {
    // Adds up the copies of each card over the whole request: "12,2|12,2" is tested as four copies
    // of card 12, not twice as two.
    std::map<int, int> cards;
    for (const std::string& entry : split(request["card_str"].toText(), "|")) {
        const std::vector<std::string> parts = split(entry, ",");
        const int id = Value(parts.front()).toInt();
        // An entry that is not made of exactly two parts counts as 0 and has the whole request
        // refused.
        const int count = parts.size() == 2 ? Value(parts.back()).toInt() : 0;
        const Dictionary* const owned = world.state.find("cards", "cid", id);
        if (count <= 0 || !owned || (cards[id] += count) > owned->get("num").toInt())
            return refusal("You do not own all of these cards.");
    }
    // Asked once the sums are complete, because a deck may spare one copy but not all that are
    // given away.
    if (const std::string names = decks::missedWithout(world, cards); !names.empty())
        return refusal("Your deck needs " + names + ".");
    int gained = 0;
    for (const auto& [id, count] : cards) {
        for (const XmlElement& row : world.table("cardEvoGropress").children())
            if (row.wholeInt("cid") == id)
                gained += count * row.wholeInt("add_exp");
        world.addCard(id, -count);
    }
    world.state.add("alchemy.pool", gained);
    return Value::dictionary({{"actionResult", head(1)}, {"exp_value", gained}});
}

// A `next` of 0 means that the card evolves no further, which is also the answer for a card
// without a row.
struct Stage {
    int next = 0;
    int need = 0;
};

Stage stageOf(World& world, int card) {
    for (const XmlElement& row : world.table("cardEvoGropress").children())
        if (row.wholeInt("cid") == card)
            return {row.wholeInt("next_cid"), row.wholeInt("need_exp")};
    return {};
}

// `exp` goes out as 0, since what has been gathered lies in the pool and not with a single card.
Value progress(int card, int need) {
    return Value::dictionary({{"cid", card},
                              {"exp", 0},
                              {"max_exp", need},
                              {"expire", Value::array({Value::dictionary({{"need", silverForOne}})})}});
}

Value showEvolution(World& world, const Value& request) {
    const int card = request["cid"].toInt();
    const Stage stage = stageOf(world, card);
    if (stage.next == 0)
        return refusal("This card is as good as it gets.");
    return Value::dictionary({{"actionResult", head(1)}, {"evolutionInfoVO", progress(card, stage.need)}});
}

Value evolve(World& world, const Value& request) {
    const int card = request["cid"].toInt();
    const Stage stage = stageOf(world, card);
    const int silver = static_cast<int>(std::ceil(stage.need * silverForOne));
    if (stage.next == 0 || !world.state.find("cards", "cid", card))
        return refusal("This card cannot evolve.");
    if (world.state.number("alchemy.pool") < stage.need)
        return refusal("That takes more experience.");
    if (world.state.number("player.silver") < silver)
        return refusal("That takes more silver.");
    // Counted after the checks, so refused attempts do not bring the critical one nearer. It is
    // the fourth, the eighth and so on.
    const bool isCritical = world.state.add("alchemy.evolutions", 1) % criticalEvery == 0;
    // The pool must hold the full need even when half is taken. The division rounds towards zero,
    // so a need of 5 then costs 2. The silver is paid in full either way.
    world.state.add("alchemy.pool", isCritical ? -stage.need / 2 : -stage.need);
    world.state.add("player.silver", -silver);
    decks::change(world, card, stage.next);
    // The reply already describes the new card, with the experience that its own next step takes,
    // or 0 if it has none.
    return Value::dictionary({{"actionResult", head(1)},
                              {"evolutionInfoVO", progress(stage.next, stageOf(world, stage.next).need)},
                              {"up_cid", stage.next},
                              {"flag", isCritical ? 1 : 0}});
}

Value showLocked(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)}, {"str", world.state.get("alchemy.locked")}});
}

Value lock(World& world, const Value& request) {
    // Kept as the text that came, and handed back by showLocked in the same form.
    world.state.set("alchemy.locked", request["str"].toText());
    return head(1);
}

}

const Handlers alchemyMessages = {{SmeltingCmd::OPEN_DECOMPOSITE_LIST, showPool},
                                  {CardSetCmd::GET_CARD_EVOLUTION, showEvolution},
                                  {CardSetCmd::CARD_EVOLUTION, evolve},
                                  {CardSetCmd::GET_LOCK_CARD, showLocked},
                                  {CardSetCmd::LOCK_CARD, lock},
                                  {CardSetCmd::CARD_EXP_DISPEL, dissolve}};

}
