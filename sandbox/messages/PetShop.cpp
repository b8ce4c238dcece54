/*
 * Sells eggs and keeps the food bowls of the pet shop. The bowls are dictionaries in the state,
 * each with a type and a food; show sends them as two lists, and later requests name a bowl by its
 * index there. Handlers check everything that can be refused first and charge last, then change
 * the bowl or hand goods to the bag or to pets::add. The nightly refill has no clock of its own:
 * it is made up for when the shop is next shown.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Pets.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// Eggs, and bowls that fill themselves every night.
namespace sandbox {

namespace {

// The values are stored in the bowls and sent to the client as they are.
enum Bowl { Filled = 1, Locked = 2, Empty = 3 };
/// From the plainest to the finest.
constexpr std::array foods = {1111326, 1111327, 1111328};
// The best food has to stay last in the array, since refresh goes up by one place and stops here.
constexpr int lobster = foods.back();
constexpr int legendaryShard = 1111347;

// This price is in silver. Those from rareEgg to lobsters are in garnets and go through bag::pay,
// while fullChest counts rare eggs.
constexpr int silverEgg = 5000;
constexpr int rareEgg = 80;
constexpr int refreshing = 5;
constexpr int anotherBowl = 50;
constexpr int lobsters = 60;
constexpr int fullChest = 5;

std::vector<Value>& bowls(World& world) {
    return world.state.list("pets.bowls");
}

// True for what can still get better, which is the condition for both refresh and
// changeIntoLobster.
bool holdsPlainFood(const Value& bowl) {
    return bowl["type"].toInt() == Filled && bowl["food"].toInt() != lobster;
}

// Type and food are set together so that they agree, whether the bowl was empty, locked or full
// before. The bowl is const, but the dictionary behind it is the one in the state.
void fill(const Value& bowl, int food) {
    bowl.asDictionary()->set("type", Filled);
    bowl.asDictionary()->set("food", food);
}

// A day of 0 means that the shop was not shown before. Only empty bowls are filled, so food left
// over stays and locked bowls stay locked. Several missed nights bring one refill, not several.
void refillAtMidnight(World& world) {
    const bool isNewDay = world.state.number("pets.day") != today();
    // The sample's own bowls last for the first day.
    if (isNewDay && world.state.number("pets.day") != 0)
        for (const Value& bowl : bowls(world))
            if (bowl["type"].toInt() == Empty)
                fill(bowl, foods.front());
    world.state.set("pets.day", today());
}

/// Nobody should be without a pet for want of money.
int priceOfSilverEgg(World& world) {
    // Both show and adopt ask here, so the price shown is the price taken.
    return world.state.list("pets.owned").empty() ? 0 : silverEgg;
}

Value show(World& world, const Value&) {
    // Has to come before the bowls are read, or the reply would show yesterday's empty ones.
    refillAtMidnight(world);
    std::vector<Value> types;
    std::vector<Value> inside;
    for (const Value& bowl : bowls(world)) {
        types.push_back(bowl["type"]);
        inside.push_back(bowl["food"]);
    }
    return Value::dictionary(
        {{"show_id", 0},
         {"food_list", Value::array(std::move(types))},
         {"real_food_list", Value::array(std::move(inside))},
         {"nor_get_consum", priceOfSilverEgg(world)},
         {"gold_get_consum", rareEgg},
         {"refresh_consume", refreshing},
         {"open_food_pose_consume", anotherBowl},
         {"cur_box_time", world.state.get("pets.chest")},
         {"max_box_time", fullChest},
         {"get_shrimp_consume", std::ranges::any_of(bowls(world), holdsPlainFood) ? lobsters : 0}});
}

bool isPet(World& world, int kind) {
    return !world.row("pet", kind).attribute("pet_name").empty();
}

/// Whoever has no pet gets one, and no tin of something.
int hatch(World& world, const std::string& egg) {
    // An owner of pets gets whatever comes next. Without a pet, entries are skipped until one is a
    // pet, so each list of eggs has to hold at least one, or the loop would not end.
    int content = 0;
    do
        content = world.state.next(egg).toInt();
    while (world.state.list("pets.owned").empty() && !isPet(world, content));
    return content;
}

Value adopt(World& world, const Value& request) {
    const bool isRare = request["type"].toInt() == 2;
    const int silver = isRare ? 0 : priceOfSilverEgg(world);
    if (world.state.number("player.silver") < silver)
        return refusal("That needs more silver.");
    if (isRare && !bag::pay(world, rareEgg))
        return refusal("That needs more garnets.");
    // For a rare egg the silver is 0 and nothing is taken here. The price was fixed before the new
    // pet is added, because owning one changes it.
    world.state.add("player.silver", -silver);
    if (isRare)
        world.state.set("pets.chest", std::min(fullChest, world.state.number("pets.chest") + 1));

    const int kind = hatch(world, isRare ? "pets.rare_eggs" : "pets.silver_eggs");
    const Value reply = Value::dictionary({{"actiontresult", head(granted)}});
    // The same lists hold pets and items, and what is no pet is an item for the bag.
    if (!isPet(world, kind)) {
        bag::add(world, kind, 1);
        reply.asDictionary()->set("show_obj", Value::dictionary({{"is_pet", false}, {"pid", kind}}));
        return reply;
    }
    // pets::add starts a pet at level 1, where its attack is the base attack, so the reply can
    // tell both without reading the new pet.
    const int character = pets::add(world, kind);
    const XmlElement species = world.row("pet", kind);
    reply.asDictionary()->set("show_obj", Value::dictionary({{"is_pet", true},
                                                             {"pid", kind},
                                                             {"name", species.attribute("pet_name")},
                                                             {"quality", species.leadingInt("quality")},
                                                             {"ak_damage", species.leadingInt("pet_baseatk")},
                                                             {"character", character},
                                                             {"gift_info", species.leadingInt("inborn_skill")},
                                                             {"level", 1}}));
    return reply;
}

/// Null when there is no such bowl, or none of this type.
const Value* findBowl(World& world, const Value& request, Bowl type) {
    // The pointer leads into the list itself and holds as long as no bowl is added or removed.
    const auto index = static_cast<std::size_t>(request["food_order_id"].toUint());
    std::vector<Value>& all = bowls(world);
    return index < all.size() && all[index]["type"].toInt() == type ? &all[index] : nullptr;
}

/// Three times out of four the next food is a finer one.
Value refresh(World& world, const Value& request) {
    const Value* const bowl = findBowl(world, request, Filled);
    if (!bowl || !holdsPlainFood(*bowl))
        return refusal("It does not get any better than this.");
    if (!bag::pay(world, refreshing))
        return refusal("That needs more garnets.");
    // The garnets are spent even when the food stays the same. A lobster was refused above, so a
    // plain food from the array has a next one: 1111326 becomes 1111327, and that becomes 1111328.
    if (world.state.add("pets.refreshes", 1) % 4 != 0)
        fill(*bowl, *std::next(std::ranges::find(foods, (*bowl)["food"].toInt())));
    return head(granted);
}

void empty(World& world, const Value& bowl) {
    // The food goes to the bag before the bowl is cleared, since its kind is read from the bowl.
    bag::add(world, bowl["food"].toInt(), 1);
    bowl.asDictionary()->set("type", Empty);
    bowl.asDictionary()->set("food", 0);
}

Value take(World& world, const Value& request) {
    const Value* const bowl = findBowl(world, request, Filled);
    if (!bowl)
        return refusal("Somebody was faster. There are crumbs on his whiskers.");
    empty(world, *bowl);
    return head(granted);
}

Value takeAll(World& world, const Value&) {
    if (std::ranges::none_of(bowls(world), [](const Value& bowl) { return bowl["type"].toInt() == Filled; }))
        return refusal("All bowls are empty. Try again after midnight.");
    for (const Value& bowl : bowls(world))
        if (bowl["type"].toInt() == Filled)
            empty(world, bowl);
    return head(granted);
}

Value unlock(World& world, const Value& request) {
    const Value* const bowl = findBowl(world, request, Locked);
    if (!bowl)
        return refusal("That bowl is open already.");
    if (!bag::pay(world, anotherBowl))
        return refusal("That needs more garnets.");
    // A bowl does not open empty: it holds the plainest food at once, without waiting for the
    // night.
    fill(*bowl, foods.front());
    return head(granted);
}

Value changeIntoLobster(World& world, const Value&) {
    if (std::ranges::none_of(bowls(world), holdsPlainFood))
        return refusal("There is nothing to be changed.");
    // One price covers all bowls, whether one or several of them change.
    if (!bag::pay(world, lobsters))
        return refusal("That needs more garnets.");
    for (const Value& bowl : bowls(world))
        if (holdsPlainFood(bowl))
            fill(bowl, lobster);
    return head(granted);
}

Value openChest(World& world, const Value&) {
    if (world.state.number("pets.chest") < fullChest)
        return refusal("The chest is not full yet.");
    // adopt stops counting at fullChest, so there is no surplus to carry over.
    world.state.set("pets.chest", 0);
    bag::add(world, legendaryShard, 1);
    return Value::dictionary({{"actiontresult", head(granted)}, {"item_id", legendaryShard}});
}

}

const Handlers petShopMessages = {{PetCmd::PET_STORE_INFO, show},          {PetCmd::GET_PET, adopt},
                                  {PetCmd::REFRESH_FOOD, refresh},         {PetCmd::GET_FOOD, take},
                                  {PetCmd::ADD_FOOD_NUM, unlock},          {PetCmd::GET_PET_BOX, openChest},
                                  {PetCmd::GET_SHRIMP, changeIntoLobster}, {PetCmd::GET_ALL_FOOD, takeAll}};

}
