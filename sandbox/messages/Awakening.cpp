/*
 * Turns a sleeping card into its awake form for silver, honour and one copy of a material card,
 * and turns it back for silver and honour alone. Both directions read one table of pairs. The
 * showing requests quote a price and take nothing; the acting ones check the cards again, pay, and
 * then change the card. The count of awakenings in the state decides both whether the price is
 * waived and which attempt fails.
 */
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// Awakening cards, and restoring them.
namespace sandbox {

namespace {

/// Awakening goes wrong every so many times, and then costs the material.
constexpr int failsEvery = 5;
constexpr int restoringSilver = 8000;
constexpr int restoringHonour = 50;

struct Change {
    int asleep;
    int awake;
};
constexpr Change changes[] = {{104, 17001}, {311, 17002}, {550, 17003}, {27, 17041}, {225, 17042}, {31, 17043}};

/// What a card becomes; 0 when it stays what it is.
int changed(int card, int Change::* from, int Change::* to) {
    // The two member pointers choose the direction: 104 searched by asleep gives 17001, and 17001
    // searched by awake gives 104. A card missing from the searched column gives 0, which the
    // callers turn into a refusal.
    const auto found = std::ranges::find(changes, card, from);
    return found == std::end(changes) ? 0 : (*found).*to;
}

int awakened(int card) {
    return changed(card, &Change::asleep, &Change::awake);
}

int restored(int card) {
    return changed(card, &Change::awake, &Change::asleep);
}

/// The first time is free.
bool isFirstTime(World& world) {
    return world.state.number("alchemy.awakenings") == 0;
}

int awakeningSilver(World& world, int materialStars) {
    // Better material makes it cheaper: 45000 silver with one star, 20000 with six.
    return isFirstTime(world) ? 0 : 50000 - 5000 * materialStars;
}

int awakeningHonour(World& world) {
    return isFirstTime(world) ? 0 : 200;
}

Value cost(const char* name, const char* type, int amount, int materialStars = 0) {
    return Value::dictionary({{"name", name}, {"type", type}, {"num", amount}, {"qua", materialStars}});
}

Value offer(int card, std::vector<Value> silver, int honour, int percent) {
    return Value::dictionary(
        {{"actionResult", head(1)},
         {"ncid", card},
         {"needDataVO", Value::array({Value::array(std::move(silver)), Value::array({cost("Honor", "H", honour)})})},
         {"percent", percent}});
}

Value showAwakening(World& world, const Value& request) {
    const int card = awakened(request["cid"].toInt());
    if (card == 0)
        return refusal("This one only turns over and snores.");
    std::vector<Value> silver;
    for (int stars = 1; stars <= 6; ++stars)
        silver.push_back(cost("Silver", "S", awakeningSilver(world, stars), stars));
    // With failsEvery at 5 this shows 80 percent, though awaken counts attempts and draws no lots.
    return offer(card, std::move(silver), awakeningHonour(world), 100 - 100 / failsEvery);
}

/// Takes what a change costs; false when the player cannot pay.
bool pay(World& world, int silver, int honour) {
    // Both balances are checked before either is touched, so a refusal takes nothing.
    if (world.state.number("player.silver") < silver || world.state.number("player.sum_score") < honour)
        return false;
    world.state.add("player.silver", -silver);
    world.state.add("player.sum_score", -honour);
    return true;
}

int owned(World& world, int card) {
    const Dictionary* const found = world.state.find("cards", "cid", card);
    return found ? found->get("num").toInt() : 0;
}

Value awaken(World& world, const Value& request) {
    const int card = request["cid"].toInt();
    const int material = request["scid"].toInt();
    const int next = awakened(card);
    // When a card serves as its own material, two copies are needed: one to wake and one to use
    // up.
    if (next == 0 || owned(world, card) < (card == material ? 2 : 1) || owned(world, material) < 1)
        return refusal("Who? Nobody of that name sleeps here.");
    if (const std::string name = decks::missedWithout(world, {{material, 1}}); !name.empty())
        return refusal("Your deck needs " + name + ".");
    if (!pay(world, awakeningSilver(world, world.row("card", material).wholeInt("lv")), awakeningHonour(world)))
        return refusal("The alarm clock takes silver and honor, and you lack one of them.");
    // The price is worked out before this, since raising the count ends the free first time. The
    // count must also rise before the test below: the fifth attempt makes it 5, and 5 % 5 is 0, so
    // that attempt fails with silver, honour and material gone and the card unchanged.
    world.state.add("alchemy.awakenings", 1);
    world.addCard(material, -1);
    if (world.state.number("alchemy.awakenings") % failsEvery == 0)
        return refusal("It blinked and went back to sleep. The material is used up.");
    decks::change(world, card, next);
    return Value::dictionary({{"actionResult", head(1)}, {"ncid", next}});
}

Value showRestoring(World&, const Value& request) {
    const int card = restored(request["cid"].toInt());
    if (card == 0)
        return refusal("It does not remember having been anybody else.");
    return offer(card, {cost("Silver", "S", restoringSilver)}, restoringHonour, 100);
}

Value restore(World& world, const Value& request) {
    const int card = request["cid"].toInt();
    const int former = restored(card);
    if (former == 0 || owned(world, card) < 1)
        return refusal("You do not own this card.");
    if (!pay(world, restoringSilver, restoringHonour))
        return refusal("Lullabies cost silver and honor, and you lack one of them.");
    // Restoring has no failing turn and leaves alchemy.awakenings alone, so it brings the next
    // failed awakening no nearer.
    decks::change(world, card, former);
    return Value::dictionary({{"actionResult", head(1)}, {"ncid", former}});
}

}

const Handlers awakeningMessages = {{CardSetCmd::GET_CARD_WAKE, showAwakening},
                                    {CardSetCmd::CARD_WAKE, awaken},
                                    {CardSetCmd::CARD_REDUCTION, showRestoring},
                                    {CardSetCmd::CARD_REDUCTION_PRO, restore}};

}
