/*
 * Runs the climb through the sky city, from choosing a force to fighting or raiding its floors.
 * Entering uses up a try and sets "sky_city.force" and "sky_city.floor", on which the later
 * handlers depend; a force of 0 means that the player is in none. A fight ends in finishFight,
 * which pays the reward and clears the floor, while a raid does the same for all remaining floors
 * without fighting. Clearing the last floor opens the next force and ends the visit. Rewards,
 * leaders and the enemy's power all follow from one strength number.
 */
#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Adventures.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

/// The sky city. Its forces have three floors each; the state knows the force that the player is in, and how many of
/// its floors are cleared.
namespace sandbox {

namespace {

constexpr int firstForce = 1001;
constexpr int forces = 21;
constexpr int floors = 3;
constexpr int scene = 3112;
constexpr int triesPerDay = 2;
constexpr int siegesPerDay = 3;
constexpr int revivesPerDay = 3;
constexpr int siegePrice = 20;
constexpr int revivePrice = 15;
constexpr int raidPrice = 10;
constexpr int mastered = 100;
constexpr int masteryPerFloor = 10;
enum FloorState { Open = 1, Hidden = 2, Cleared = 3 };

int number(const World& world, const char* name) {
    return world.state.number(std::string("sky_city.") + name);
}

std::string masteryPath(int force) {
    return "sky_city.mastery." + std::to_string(force);
}

// Sets the counters instead of adding to them, so leftover tries do not pile up and bought revives
// end with the day. Whatever reads the tries or sieges has to call this first, or it sees
// yesterday's numbers.
void beginDay(World& world) {
    if (!isNewDay(world.state, "sky_city.day"))
        return;
    world.state.set("sky_city.tries", triesPerDay);
    world.state.set("sky_city.sieges", siegesPerDay);
    world.state.set("sky_city.revives", revivesPerDay);
}

// Grows by 1 per floor and by 2 per force, so forces overlap: the third floor of 1001 and the
// first of 1002 both have 2. The range is 0 to 42, with floors counted from 0.
int strength(int force, int floor) {
    return 2 * (force - firstForce) + floor;
}

/// Three of a kind, who lead an army of their own.
std::vector<int> leadersOf(World& world, int force, int floor) {
    const auto& groups = world.table("towerMainEnemy").children();
    // The modulo starts over at the first group when the strength exceeds the table: with 40
    // groups, a strength of 42 takes the group at index 2.
    const XmlElement& group = groups.at(static_cast<std::size_t>(strength(force, floor)) % groups.size());
    return {group.leadingInt("card1"), group.leadingInt("card2"), group.leadingInt("card3")};
}

// Only computes, so the same call serves for showing a floor's reward and for paying it. The first
// floor of 1001 has size 5: 2000 silver before the guild's raise, 250 experience and 5 badges. For
// badges, "award_id" carries the amount and not an id.
Value rewardOf(World& world, int force, int floor) {
    constexpr int item = 3;
    constexpr int badges = 4;
    const int size = 5 + strength(force, floor);
    const auto extra = [](int type, int id) { return Value::dictionary({{"award_type", type}, {"award_id", id}}); };
    return Value::dictionary({{"silver_award", guild::raised(world, guild::Silver, 400 * size)},
                              {"exp_award", 50 * size},
                              {"ext_award", Value::array({extra(item, 1111169), extra(badges, size)})}});
}

// Reads the extras by position, the item first and the badges second, so their order in rewardOf
// must stay as it is.
void give(World& world, const Value& reward) {
    world.state.add("player.silver", reward["silver_award"].toInt());
    world.addExperience(reward["exp_award"].toInt());
    bag::add(world, reward["ext_award"][0]["award_id"].toInt(), 1);
    world.state.add("player.medal", reward["ext_award"][1]["award_id"].toInt());
}

// The forces

Value floorEntry(World& world, int force, int floor) {
    const int cleared = number(world, "floor");
    // With one floor cleared, floor 0 is Cleared, floor 1 is Open and floor 2 is Hidden.
    const int state = floor < cleared ? Cleared : floor == cleared ? Open : Hidden;
    std::vector<Value> cards;
    for (const int card : leadersOf(world, force, floor))
        cards.emplace_back(card);
    const Value reward = rewardOf(world, force, floor);
    // Floors count from 1 in the id: the second floor of 1003 is 10032. The check in fight builds
    // the same number and has to change along with this.
    return Value::dictionary({{"id", force * 10 + floor + 1},
                              {"name", ""},
                              {"proc_flag", state},
                              {"card_desc", Value::array(std::move(cards))},
                              {"exp", reward["exp_award"]},
                              {"silver", reward["silver_award"]},
                              {"ext_award", reward["ext_award"]}});
}

// Also works outside a force: the list stays empty and the mastery is reported as 0 without a
// lookup, as there is no entry for force 0.
Value tellForce(World& world) {
    const int force = number(world, "force");
    std::vector<Value> list;
    for (int floor = 0; force != 0 && floor < floors; ++floor)
        list.push_back(floorEntry(world, force, floor));
    return Value::dictionary({{"actionresult", head(1)},
                              {"force_id", force},
                              {"force_list", Value::array(std::move(list))},
                              {"reborn_time", number(world, "revives")},
                              {"default_reborn", 0},
                              {"reborn_consume", revivePrice},
                              {"force_exp", force == 0 ? 0 : world.state.number(masteryPath(force))},
                              {"raids_consume", raidPrice}});
}

Value open(World& world, const Value&) {
    beginDay(world);
    std::vector<Value> list;
    // Forces are beaten in order, so one number describes them all. At 2, forces 1001 and 1002 are
    // beaten and 1003 is open as well.
    const int beaten = number(world, "beaten");
    for (int i = 0; i < forces; ++i)
        list.push_back(Value::dictionary(
            {{"id", firstForce + i}, {"open", i <= beaten ? 1 : 0}, {"is_beat", i < beaten ? 1 : 0}}));
    return Value::dictionary({{"actionresult", head(1)},
                              {"free_time", number(world, "tries")},
                              {"force_time", number(world, "sieges")},
                              {"reborn_time", number(world, "revives")},
                              {"refresh_time", next(0) - now()},
                              {"army_info", Value::array(std::move(list))},
                              {"force_info", tellForce(world)},
                              {"force_consume", siegePrice},
                              {"all_force_exp", world.state.get("sky_city.mastery")}});
}

Value enter(World& world, const Value& request) {
    beginDay(world);
    const int force = request["force_id"].toInt();
    // The player must have left the previous force. The last condition matters once all 21 are
    // beaten, when the limit before it would let 1022 through.
    if (number(world, "force") != 0 || force < firstForce || force > firstForce + number(world, "beaten") ||
        force >= firstForce + forces)
        return refusal("The clouds there do not carry you yet.");
    // Free tries go first, then sieges, which cost garnets. That sieges are left is checked before
    // paying, so a refusal costs nothing, and one is taken off only after the payment went
    // through.
    if (number(world, "tries") > 0)
        world.state.add("sky_city.tries", -1);
    else if (number(world, "sieges") <= 0)
        return refusal("The ladder has been taken in for the night.");
    else if (!bag::pay(world, siegePrice))
        return refusal("That needs more garnets.");
    else
        world.state.add("sky_city.sieges", -1);
    world.state.set("sky_city.force", force);
    world.state.set("sky_city.floor", 0);
    return tellForce(world);
}

// Gives back neither the try nor the garnets. The floor may keep its old number, since enter sets
// it to 0.
Value leave(World& world, const Value&) {
    if (number(world, "force") == 0)
        return refusal("You are in nobody's way.");
    world.state.set("sky_city.force", 0);
    return head(1);
}

// Moves the state on to the next floor, so callers work out the reward first. Mastery rises by 10
// per floor up to 100, which takes ten floors, or three whole visits and one floor more.
void clearFloor(World& world) {
    const int force = number(world, "force");
    world.state.set(masteryPath(force), std::min(mastered, world.state.number(masteryPath(force)) + masteryPerFloor));
    world.state.add("sky_city.floor", 1);
    if (number(world, "floor") < floors)
        return;
    // The maximum keeps a repeated early force from lowering the progress: clearing 1003 gives 3,
    // but leaves a 7 alone.
    world.state.set("sky_city.beaten", std::max(number(world, "beaten"), force - firstForce + 1));
    world.state.set("sky_city.force", 0);
}

// The fights

Participant floorFighter(World& world, int force, int floor) {
    constexpr int armyCopies = 4;
    // Strength 0 makes level 20 with 60 health, and the highest, 42, makes level 62 with 564. The
    // deck is the three leaders four times over, 12 cards, and the last of them lends its name and
    // look.
    Participant fighter{.id = -1, .level = 20 + strength(force, floor), .health = 60 + 12 * strength(force, floor)};
    for (int copy = 0; copy < armyCopies; ++copy)
        for (const int card : leadersOf(world, force, floor))
            fighter.deck.push_back(readCard(world, card));
    const XmlElement leader = world.row("card", fighter.deck.back().id);
    fighter.name = leader.attribute("name");
    fighter.look = leader.attribute("res");
    return fighter;
}

// Called when the battle ends. A defeat costs one revive and leaves the floor as it was, so the
// player can try again; the empty reward keeps the fields of a real one.
Message finishFight(World& world, bool hasWon) {
    if (!hasWon) {
        world.state.set("sky_city.revives", std::max(0, number(world, "revives") - 1));
        return {BattleFinishCmd::SKY_CITY_FINISH,
                Value::dictionary({{"silver_award", 0}, {"exp_award", 0}, {"ext_award", Value::array()}})};
    }
    const Value reward = rewardOf(world, number(world, "force"), number(world, "floor"));
    give(world, reward);
    clearFloor(world);
    return {BattleFinishCmd::SKY_CITY_FINISH, reward};
}

Value fight(World& world, const Value& request) {
    const int force = number(world, "force");
    const int floor = number(world, "floor");
    if (force == 0 || request["id"].toInt() != force * 10 + floor + 1)
        return refusal("Nobody is waiting for you there.");
    // Only checked here and not spent, because finishFight takes a revive when the fight is lost.
    if (number(world, "revives") <= 0)
        return refusal("Without a revive that would be reckless.");
    if (!decks::isReady(world))
        return refusal(decks::hindrance(world));
    startBattle(world, {.key = "BTSKY_",
                        .background = scene,
                        .attackers = {playerFighter(world)},
                        .defenders = {floorFighter(world, force, floor)},
                        .reward = finishFight});
    return head(1);
}

Value buyRevive(World& world, const Value&) {
    if (!bag::pay(world, revivePrice))
        return refusal("That needs more garnets.");
    world.state.add("sky_city.revives", 1);
    return head(1);
}

Value raid(World& world, const Value&) {
    const int force = number(world, "force");
    if (force == 0 || world.state.number(masteryPath(force)) < mastered)
        return refusal("Only a force that you have mastered can be settled at once.");
    if (!bag::pay(world, raidPrice))
        return refusal("That needs more garnets.");
    int silver = 0;
    int exp = 0;
    std::vector<Value> extras;
    // Goes on from the current floor until clearFloor sets the force to 0. The local `force` keeps
    // the number for the rewards. The price is the same however many floors are left.
    while (number(world, "force") != 0) {
        const Value reward = rewardOf(world, force, number(world, "floor"));
        give(world, reward);
        silver += reward["silver_award"].toInt();
        exp += reward["exp_award"].toInt();
        for (const Value& extra : listOf(reward["ext_award"]))
            extras.push_back(extra);
        clearFloor(world);
    }
    // Silver and experience are summed, but the extras are listed floor by floor, so three floors
    // give six entries.
    world.pushBeforeReply(
        BattleFinishCmd::SKY_CITY_FINISH,
        Value::dictionary(
            {{"silver_award", silver}, {"exp_award", exp}, {"ext_award", Value::array(std::move(extras))}}));
    return head(1);
}

}

// Begins the day itself, so it is right even before the player opens the city. Sieges that cost
// garnets do not count.
bool adventures::hasSkyCityTries(World& world) {
    beginDay(world);
    return number(world, "tries") > 0;
}

const Handlers skyCityMessages = {{SkyCityCmd::OPEN_SKYTOWER, open},   {SkyCityCmd::OPEN_FORCEINFO, enter},
                                  {SkyCityCmd::OPEN_FIGHT, fight},     {SkyCityCmd::END_FIGHT, leave},
                                  {SkyCityCmd::BUG_REBORN, buyRevive}, {SkyCityCmd::RAIDS_PROC, raid}};

}
