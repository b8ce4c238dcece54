/*
 * Runs dungeons and treasure caves from the hall to the reward. A player makes or joins a room,
 * its leader starts the fight, and startBattle is given finishFight to settle the result. The
 * rooms module holds the room and calls back through rooms::dungeons for whatever is special here.
 * Dungeons cost one of the day's runs and end in a draw of rewards; caves cost a map instead and
 * give the treasures that the state holds.
 */
#include "data/FeatureLevels.h"
#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/CardDraw.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rooms.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// Treasure caves have higher numbers than dungeons.
constexpr int lastDungeon = 171000;
/// A day's, each with a draw.
constexpr int mostRuns = 6;
/// When they are renewed.
constexpr int morning = 4;

/// Empty for a treasure cave, which everybody may enter.
XmlElement copyRow(World& world, int copyId) {
    // Walks the table on each call. Callers test the result where a cave may be meant, as it has
    // no row here.
    for (const XmlElement& row : world.table("copy").child("Copy").children())
        if (row.leadingInt("id") == copyId)
            return row;
    return {};
}

bool isOldEnough(World& world, int copyId) {
    const XmlElement copy = copyRow(world, copyId);
    // No row means no level to ask for, so caves pass.
    return !copy || copy.leadingInt("level") <= world.state.number("player.level");
}

/// The client says the same where it knows the dungeon.
Value refuseEntry(World& world, int copyId) {
    return refusal("You need to reach Lvl." + copyRow(world, copyId).attribute("level") + " to enter.");
}

/// Today's runs.
int runs(World& world) {
    // The count is reset only when somebody asks for it. Read it through this function, as the
    // plain number in the state may still be yesterday's.
    if (isNewDay(world.state, "dungeons.day", morning))
        world.state.set("dungeons.runs", 0);
    return world.state.number("dungeons.runs");
}

/// Caves ask for no level, but the hall from which one is invited there does. They cost no run, so whoever has none
/// left stays out: his day would have treasures without end.
bool isInvited(World& world, int copyId) {
    return runs(world) < mostRuns && world.state.number("player.level") >= FeatureLevels::dungeons &&
           isOldEnough(world, copyId);
}

int freeDraws(int runs) {
    // The argument is the number of runs before the one in question: the first three runs of a day
    // give two draws, the next three give one.
    return runs < 3 ? 2 : runs < mostRuns ? 1 : 0;
}

Dictionary& room(World& world) {
    // Only for a player who is in a room. Whoever cannot be sure of that has to ask rooms::current
    // first.
    return *rooms::current(world, rooms::dungeons);
}

bool isCave(World& world) {
    return room(world).get("copyId").toInt() > lastDungeon;
}

Value counters(World& world) {
    // Caves count no runs, and clients begin none once the day's are used up.
    const bool isInCave = rooms::current(world, rooms::dungeons) && isCave(world);
    // The day of an older version may have seen more.
    const int done = isInCave ? 0 : std::min(runs(world), mostRuns);
    return Value::dictionary(
        {{"curJingNum", freeDraws(done)}, {"maxJingNum", 2}, {"curActiveNum", done}, {"maxActiveNum", mostRuns}});
}

void describe(World& world, Dictionary& reply) {
    reply.set("award", isCave(world) ? world.state.get("dungeons.treasures") : Value::array());
}

// Hall

Value openHall(World& world, const Value&) {
    return rooms::hall(world, rooms::dungeons);
}

Value makeRoom(World& world, const Value& request) {
    const int copyId = request["copy_id"].toInt();
    // The level comes first, so refuseEntry always has a row whose level it can name.
    if (!isOldEnough(world, copyId))
        return refuseEntry(world, copyId);
    if (copyId < lastDungeon && runs(world) >= mostRuns)
        return refusal("The dungeons are being swept. They open again at four in the morning.");
    if (!decks::isReady(world))
        return rooms::unfitDeck(world);
    // The same message opens a room and changes the goal of one. It is a change only if the player
    // is in a room and the request names a room.
    const bool isChange = rooms::current(world, rooms::dungeons) && !request["room_id"].isNull();
    if (isChange && !rooms::isOwner(world))
        return refusal("Only the leader chooses where you go.");
    if (isChange) {
        room(world).set("copyId", copyId);
        // Told after the room holds the new number.
        rooms::tell(world, rooms::CopyChanged, 0, copyId);
    } else {
        rooms::open(world, rooms::dungeons, copyId);
    }
    return rooms::reply(world);
}

Value joinRoom(World& world, const Value& request) {
    // A request with neither a room nor the wish for a quick match asks for the room that the
    // player is already in.
    const bool isReturning = request["room_id"].isNull() && request["is_quick"].isNull();
    if (isReturning)
        return rooms::current(world, rooms::dungeons) ? rooms::reply(world) : refusal("They have gone home.");
    // Clients name no dungeon for whoever has only just reached the first one.
    static const Value first = Value::dictionary({{"is_quick", 1}, {"copy_id", 170001}});
    const bool isBeginner = request["is_quick"].toInt() == 1 && request["copy_id"].isNull();
    const Value wanted = rooms::wanted(world, rooms::dungeons, isBeginner ? first : request);
    if (wanted.isNull() && request["is_quick"].toInt() == 1)
        return refusal("Nobody waits there. You could be the first.");
    // A named room that is gone is no refusal: the reply succeeds with a room whose copyId is 0.
    if (wanted.isNull())
        return Value::dictionary({{"actionResult", head(1)}, {"smallRoom", Value::dictionary({{"copyId", 0}})}});
    if (wanted["isFighting"].toBool())
        return refusal("They have begun without you.");
    // The level is checked against the room that was found, as the request need not name its
    // dungeon.
    if (!isOldEnough(world, wanted["copyId"].toInt()))
        return refuseEntry(world, wanted["copyId"].toInt());
    rooms::join(world, rooms::dungeons, wanted);
    return rooms::reply(world);
}

// The fight

/// What the dungeon is known to give, each in several amounts.
std::vector<Value> rewardsOf(World& world, int copyId) {
    const XmlElement copy = copyRow(world, copyId);
    std::vector<Value> rewards;
    for (const char* name : {"reward1", "reward2", "reward3", "reward4"}) {
        const std::string text = copy.attribute(name);
        // The number stands before the bar and the kind is the last letter: "12|c" would be card
        // 12, and "50|G" would be 50 garnets. Any other letter makes the number an amount of
        // silver.
        const int value = Value(text.substr(0, text.find('|'))).toInt();
        // An empty text has no last letter, and back() must not be called on it.
        const char kind = text.empty() ? ' ' : text.back();
        if (kind == 'c')
            rewards.push_back(draw::card(value));
        else if (kind == 'i')
            rewards.push_back(draw::item(value));
        else
            rewards.push_back(draw::item(kind == 'G' ? draw::garnets : draw::silver, value));
    }
    // These come on top of the four above, so the list always has seven entries. finishFight
    // divides by its size and relies on its not being empty.
    for (const int silver : {800, 1200, 2000})
        rewards.push_back(draw::item(draw::silver, silver));
    return rewards;
}

/// What the map has promised, in the fields of a reward message.
Value treasures(World& world) {
    std::vector<Value> found;
    // The same treasures that describe shows in the room, with item_id and item_num under other
    // names.
    for (const Value& one : world.state.list("dungeons.treasures"))
        found.push_back(Value::dictionary({{"equip_id", one["item_id"]}, {"num", one["item_num"]}}));
    return Value::array(std::move(found));
}

Message finishFight(World& world, bool hasWon) {
    // Who has left the room meanwhile gets nothing.
    if (!rooms::current(world, rooms::dungeons))
        return {BattleFinishCmd::FIGHT_NPC_FINISH, Value::dictionary({{"win_flag", 0}})};
    const Value friendly = rooms::partner(world);
    // Only a victory with a partner earns this. It is added as it is, while the silver by level
    // goes through guild::raised first.
    const int bonus = hasWon && !friendly.isNull() ? 500 : 0;
    const XmlElement copy = copyRow(world, room(world).get("copyId").toInt());
    // Caves have no row and count as level 20: 200 experience, and 1200 silver before the guild's
    // share. A dungeon of level 10 gives 100 and 600.
    const int level = copy ? copy.leadingInt("level") : 20;
    const Value reward =
        Value::dictionary({{"win_flag", hasWon ? 1 : 0},
                           {"exp", hasWon ? 10 * level : 0},
                           {"silver", hasWon ? guild::raised(world, guild::Silver, 60 * level) : 0},
                           {"silver_extra", bonus},
                           {"card_info", Value::array()},
                           {"item_info", hasWon && isCave(world) ? treasures(world) : Value::array()}});
    world.giveReward(reward);
    world.state.add("player.silver", bonus);
    if (hasWon && isCave(world)) {
        // The map is the leader's, so a guest in his room spends none.
        if (rooms::isOwner(world))
            bag::spend(world, bag::mapTo(room(world).get("copyId").toInt()), 1);
        // From now on startFight refuses this room and isBusy reports it.
        room(world).set("isEmpty", true);
    } else if (hasWon) {
        // Read before the run is added below. The third run of the day thus sees 2 and still gets
        // two free draws; the fourth sees 3 and gets one.
        const int done = runs(world);
        std::vector<draw::Winner> winners = {
            {world.state.number("player.id"), world.state.get("player.playerName").toText(), freeDraws(done)}};
        if (!friendly.isNull())
            winners.push_back({friendly["userId"].toInt(), friendly["userName"].toText(), 1});
        world.state.set("dungeons.runs", done + 1);
        deeds::add(world, "dungeons");
        // Holds the highest level won so far, so an easier dungeon does not lower it.
        world.state.set("deeds.deepest_dungeon", std::max(level, world.state.number("deeds.deepest_dungeon")));
        // Each dungeon has a count of its own, such as "clears_of_170001".
        deeds::add(world, "clears_of_" + room(world).get("copyId").toText());
        std::vector<Value> rewards = rewardsOf(world, room(world).get("copyId").toInt());
        // The player draws from the front, and would always draw the same.
        std::ranges::rotate(rewards, rewards.begin() + done % std::ssize(rewards));
        // Needs the rotated list: after two runs it begins with the third reward, after seven it
        // would begin with the first again.
        draw::mix(world, winners, rewards, bonus);
    }
    rooms::wait(world);
    return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
}

/// How hard the hosts of a dungeon for this level fight; caves are for everybody.
int difficultyOf(int level) {
    // Level 14 is still 1, 15 to 24 are 2, and 25 begins 3.
    return level < 15 ? 1 : level < 25 ? 2 : 3;
}

// Expects a current room and checks nothing itself. startFight does so for the leader's message,
// but the rooms module can also call this directly, as the start of rooms::dungeons.
void fight(World& world) {
    const int copyId = room(world).get("copyId").toInt();
    const int difficulty = difficultyOf(copyRow(world, copyId).leadingInt("level"));
    const std::vector<XmlElement> stages = world.table("npcInfo").children();
    // They get harder from one to the next.
    const auto order = static_cast<std::size_t>(copyId % 100);
    // Two neighbouring dungeons share a stage: 170006 and 170007 both give 6 / 2 = 7 / 2 = 3, the
    // fourth stage. Past the end of the table, the last one is used again.
    const auto stage = [&](std::size_t place) {
        return stages.at(std::min(place, stages.size() - 1)).leadingInt("id");
    };
    BattleSetup setup{.key = isCave(world) ? "BTSTOREBOX_" : "BTFUBEN_",
                      .background = isCave(world) ? 3111 : copyRow(world, copyId).leadingInt("bgIcon"),
                      .rows = 4,
                      .attackers = {playerFighter(world)},
                      .defenders = {stageFighter(world, stage(order / 2), difficulty)},
                      .reward = finishFight,
                      .fightFlag = isCave(world) ? 7 : 3};
    // A partner makes it two against two, and the second host comes from the stage after the first
    // one's.
    if (const Value friendly = rooms::partner(world); !friendly.isNull()) {
        setup.attackers.push_back(rooms::fighter(world, friendly));
        setup.defenders.push_back(stageFighter(world, stage(order / 2 + 1), difficulty));
        setup.defenders.back().id = -2;
    }
    // The room hears of the start before the battle begins.
    rooms::tell(world, rooms::Started);
    startBattle(world, std::move(setup));
}

Value startFight(World& world, const Value&) {
    // Has to be the first check, since the test for an empty chest reads the room.
    if (!rooms::current(world, rooms::dungeons))
        return refusal("You are in no room.");
    if (!rooms::isOwner(world))
        return refusal("Only the leader opens the door.");
    if (room(world).get("isEmpty").toBool())
        return refusal("The chest is empty. You have seen to that.");
    // Comes last, so that a leader hears of an empty chest before he is told to wait for his
    // partner.
    if (!rooms::isEverybodyReady(world))
        return refusal("Your partner is still looking for a sock.");
    fight(world);
    return head(1);
}

/// Nobody waits for anything beside an empty chest.
bool isBusy(World& world) {
    return room(world).get("isEmpty").toBool();
}

}

// Designated initializers must keep the order in which rooms::Kind declares its fields.
const rooms::Kind rooms::dungeons = {.name = "dungeons",
                                     .news = CopyCmd::COPY_PUSH_ACTION,
                                     .wholeRoom = CopyCmd::COPY_PUSH_ROOM_JOIN,
                                     .counters = counters,
                                     .isInvited = isInvited,
                                     .describe = describe,
                                     .start = fight,
                                     .isBusy = isBusy};

// Both join messages lead to joinRoom, which tells the cases apart by the fields of the request
// alone.
const Handlers dungeonMessages = {{CopyCmd::COPY_OPEN_HALL, openHall},
                                  {CopyCmd::COPY_MAKE_ROOM, makeRoom},
                                  {CopyCmd::COPY_MATCH_ROOM, startFight},
                                  {CopyCmd::COPY_JOIN_ROOM, joinRoom},
                                  {CopyCmd::JOIN_CANGB, joinRoom}};

}
