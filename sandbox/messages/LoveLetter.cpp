/*
 * Tells how many letters the player may open, and opens them for prizes that are taken in turn
 * from a list. The number is worked out anew from the recharged points each time, and `open` books
 * what was used against the stored letters.
 */
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// Letters for garnets that are recharged.
namespace sandbox {

namespace {

constexpr int price = 99;

int letters(World& world) {
    const int recharged = world.state.number("player.vip_point") - world.state.number("love_letter.recharged");
    // Only full prices count, and the rest stays for later: 300 points since the start make 3
    // letters, and the 3 points left over help towards the next.
    return world.state.number("love_letter.letters") + recharged / price;
}

Value tell(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)},
                              {"loveLetterInfoVO", Value::dictionary({{"award", world.state.get("love_letter.prizes")},
                                                                      {"gold", price},
                                                                      {"letter", letters(world)}})}});
}

Value open(World& world, const Value& request) {
    const int count = request["num"].toInt();
    if (count < 1 || count > letters(world))
        return refusal("She has not written that many.");
    // The stored number may go below zero, because recharged points are not used up. With 0 stored
    // and 3 from points, opening 2 stores -2 and leaves 1.
    world.state.add("love_letter.letters", -count);
    std::vector<Value> found;
    for (int letter = 0; letter < count; ++letter)
        found.push_back(world.state.next("love_letter.prizes"));
    gifts::give(world, found);
    return Value::dictionary({{"actionResult", head(1)},
                              {"loveLetterInfoVO", Value::dictionary({{"award", Value::array(std::move(found))}})}});
}

}

const Handlers loveLetterMessages = {{AdventureCmd::SEE_LOVE_LETTER_GIRL, tell},
                                     {AdventureCmd::GIVE_LOVE_LETTER_GIRL, open}};

}
