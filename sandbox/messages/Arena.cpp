/*
 * Takes the player from the hall into a room, finds him an opponent and settles the points after
 * the fight. match only marks the room as matching; the search itself goes on in isSearching,
 * which the room code gets as isBusy in rooms::arena. After some beats it either calls fight or
 * offers shadows, which fightShadow or the passing of time ends. fight hands finishFight on as the
 * reward callback, and that frees the room for the next search. The room holds isMatching, beats
 * and shadows, while "arena.searches" in the state outlives it and decides who comes next.
 */
#include "data/FeatureLevels.h"
#include "engine/base/Strings.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/ArenaStanding.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rooms.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// The encounter arena: its hall and rooms, the search for an opponent, and the fight.
namespace sandbox {

namespace {

using namespace arena;

// Null when the player is in no arena room. startMatching, stopMatching and isSearching use it
// unchecked, so they may only be called while there is one.
Dictionary* room(World& world) {
    return rooms::current(world, rooms::arena);
}

// Hall and rooms

/// Open all day, for everybody.
Value tellOpening(World&, const Value&) {
    const Value reply = head(1);
    reply.asDictionary()->set("level", 0);
    return reply;
}

Value openHall(World& world, const Value&) {
    return rooms::hall(world, rooms::arena);
}

/// The hall counts the rounds that were played.
Value hallCounters(World& world) {
    // Played rounds are what is needed less what is left. As roundsLeft stops at 0, the count
    // stops at needed: after 12 rounds of 10 it still shows 10.
    const int needed = world.state.number("arena.today.needed");
    return Value::dictionary({{"curJingNum", world.state.get("arena.today.gold")},
                              {"maxJingNum", world.state.get("arena.today.medal")},
                              {"curActiveNum", needed - roundsLeft(world, "today")},
                              {"maxActiveNum", needed}});
}

/// A room counts those to come.
void describe(World& world, Dictionary& reply) {
    // Works on the room inside the finished reply, so smallRoom must be in there already. Each
    // user listed gets the player's own count of rounds, partners too.
    const Value& shown = reply.get("smallRoom");
    for (const Value& user : listOf(shown["userList"]))
        user.asDictionary()->set("curActiveNum", roundsLeft(world, "today"));
    shown.asDictionary()->set("starttime", "00:00");
    shown.asDictionary()->set("enttime", "24:00");
}

// The level alone decides; the second argument is not looked at.
bool isInvited(World& world, int) {
    return world.state.number("player.level") >= FeatureLevels::arena;
}

Value makeRoom(World& world, const Value& request) {
    rooms::open(world, rooms::arena, 0, request["match"].toInt() < TwoAgainstTwo);
    return rooms::reply(world);
}

Value joinRoom(World& world, const Value& request) {
    // With neither a room number nor a wish for a quick place, the client wants back into the room
    // the player is already in. If that is gone, there is nothing to show.
    const bool isReturning = request["room_id"].isNull() && request["is_quick"].isNull();
    if (isReturning)
        return room(world) ? rooms::reply(world) : refusal("They have swept the arena and put out the chairs.");
    const Value wanted = rooms::wanted(world, rooms::arena, request);
    if (wanted.isNull())
        return refusal("There is no such room. There is a cupboard, but it is taken.");
    if (wanted["isFighting"].toBool())
        return refusal("They have begun without you.");
    // A quick search has no password to offer, so it is let in without one.
    if (request["is_quick"].toInt() != 1 && wanted["password"].toText() != request["room_pass"].toText())
        return refusal("That is not the password. It was close, though.");
    rooms::join(world, rooms::arena, wanted);
    return rooms::reply(world);
}

// Battles

/// Points for a victory over a player. A defeat takes half of what was at stake.
constexpr int victory = 15;

// Runs when the battle is over, with the opponents, size and prize that were fixed when it began.
// Points are changed first, then the round is counted, and the room is set back to waiting last.
Message finishFight(World& world, const std::vector<Value>& opponents, Size size, int prize, bool hasWon) {
    const std::string points = pointsOf(size);
    const std::string ownPoints = "arena." + points;
    // A defeat costs half the prize, rounded down, but not more than the player has: with a prize
    // of 15 he loses 7, or 3 if he has just 3. His points cannot drop below zero.
    const int change = hasWon ? prize : -std::min(world.state.number(ownPoints), prize / 2);
    world.state.add(ownPoints, change);
    const auto row = [](const Value& name, int total, int won) {
        return Value::dictionary({{"userName", name}, {"point", total}, {"pointMsg", won}});
    };
    // Books the points for somebody other than the player. The total stops at 0, but the row still
    // tells the full change: 5 points and -15 give a total of 0 and a message of -15.
    const auto settle = [&](const Value& person, int won) {
        const int total = std::max(0, person[points].toInt() + won);
        person.asDictionary()->set(points, total);
        return row(person["userName"], total, won);
    };
    // Read after the change was added, so the row shows the new total.
    std::vector<Value> own = {row(world.state.get("player.playerName"), world.state.number(ownPoints), change)};
    std::vector<Value> others;
    for (const Value& opponent : opponents)
        others.push_back(settle(opponent, -change));
    // Also posts the prizes for the day and the week when this round completes them. The text is
    // empty if it does not.
    std::string news = countRound(world, hasWon);
    // Clients show how much health is left, not how much of it, so the loser may seem to be ahead.
    if (!hasWon && world.battle->isOutOfTurns())
        news = joinWords({"Time is up: whoever is nearer to full health wins.", news});
    deeds::add(world, "arena_wins", hasWon ? 1 : 0);
    // The room may be gone by the end of a fight; the points above count all the same. Clearing
    // isMatching is what stops isSearching from looking for the next opponent at once.
    if (room(world)) {
        room(world)->set("isMatching", false);
        // A partner shares the fate of the player: the same change, up or down.
        if (const Value friendly = rooms::partner(world); !friendly.isNull())
            own.push_back(settle(friendly, change));
        rooms::wait(world);
    }
    return {BattleFinishCmd::ARENA_FIGHT_FINISH, Value::dictionary({{"isWin", hasWon ? 1 : 0},
                                                                    {"battleType", 1},
                                                                    {"getPoint", change},
                                                                    {"msg", news},
                                                                    {"my_users", Value::array(std::move(own))},
                                                                    {"your_users", Value::array(std::move(others))}})};
}

/// Nobody comes who is far above the player. Shadows have only their rank, and go by his level.
Participant opponentFighter(World& world, const Value& opponent) {
    // A shadow of rank 2 is as strong as the player, and each rank up or down is worth three
    // levels: at level 20 the ranks 1, 2 and 3 fight at 17, 20 and 23. Anybody without a rank
    // keeps his level up to three above the player, so 45 becomes 23.
    constexpr int mostAbove = 3;
    constexpr int equal = 2;
    const int own = world.state.number("player.level");
    const int rank = opponent["aliases"].toInt();
    const int level =
        rank > 0 ? own + mostAbove * (rank - equal) : std::min(opponent["userLevel"].toInt(), own + mostAbove);
    // The last row is taken for the highest level, so the table must be in rising order. The clamp
    // below also catches beginners: level 2 against rank 1 would give -1 and becomes 1.
    const int lastLevel = world.table("levelConfig").children().back().leadingInt("id");
    const Value fair = world.fill(opponent);
    fair.asDictionary()->set("userLevel", std::clamp(level, 1, lastLevel));
    return rooms::fighter(world, fair);
}

// Whether it is a single or a double fight depends on the partner, not on how many opponents were
// passed in.
void fight(World& world, const std::vector<Value>& opponents, int prize) {
    const Value friendly = rooms::partner(world);
    const Size size = friendly.isNull() ? OneAgainstOne : TwoAgainstTwo;
    // The reward callback captures by value: it is kept with the battle and must not refer to
    // arguments that end with this call.
    BattleSetup setup{.key = size == OneAgainstOne ? "BTROOM_" : "BTDUBLROOM_",
                      .background = 3113,
                      .rows = size == OneAgainstOne ? 3 : 4,
                      .attackers = {playerFighter(world)},
                      .reward = [=](World& to, bool hasWon) { return finishFight(to, opponents, size, prize, hasWon); },
                      .fightFlag = 1};
    if (!friendly.isNull())
        setup.attackers.push_back(rooms::fighter(world, friendly));
    for (const Value& opponent : opponents)
        setup.defenders.push_back(opponentFighter(world, opponent));
    startBattle(world, std::move(setup));
}

/// Somebody who has about as many points as the player, and another one each time.
std::vector<Value> findOpponents(World& world) {
    // The six players nearest in points take turns, so at least six must be in the list, or the
    // rotation would reach past its end.
    constexpr int neighbours = 6;
    const Size size = rooms::partner(world).isNull() ? OneAgainstOne : TwoAgainstTwo;
    const std::string points = pointsOf(size);
    // A copy, because it is sorted and cut down below and the list in the state must keep its
    // order.
    std::vector<Value> all = world.state.list("arena.players");
    const int own = world.state.number("arena." + points);
    // Stable, so that players equally far away keep their order and the turns stay predictable.
    std::ranges::stable_sort(all, {}, [&](const Value& one) { return std::abs(one[points].toInt() - own); });
    // The number of searches picks who stands in front: after 7 searches 7 % 6 = 1, so the second
    // nearest comes first and the nearest moves to sixth place.
    std::ranges::rotate(all.begin(), all.begin() + world.state.number("arena.searches") % neighbours,
                        all.begin() + neighbours);
    // The size of the match serves as the number of opponents.
    all.resize(static_cast<std::size_t>(size));
    return all;
}

// Matching

/// Heartbeats until an opponent is found, and until the shadows lose patience.
constexpr int beatsToMatch = 2;
// Counted from the offer, not from the start of the search, because offerShadows sets the beats
// back to 0.
constexpr int beatsOfOffer = 8;
/// One search of so many finds shadows.
constexpr int searchesForShadows = 3;

// Begins from a clean slate: beats or shadows of an earlier search would cut this one short.
// Called by match, and given to the room code as start.
void startMatching(World& world) {
    room(world)->set("isMatching", true);
    room(world)->set("beats", 0);
    room(world)->set("shadows", Value::array());
    rooms::tell(world, rooms::Started);
}

// A list that is not empty is the only sign of a standing offer.
bool areShadowsThere(World& world) {
    return room(world) && room(world)->get("shadows").size() > 0;
}

// Does nothing without an offer, so the client is not told to close what it never opened. The
// beats go back to 0, so a search that continues waits its full time again.
void sendShadowsAway(World& world) {
    if (!areShadowsThere(world))
        return;
    room(world)->set("shadows", Value::array());
    room(world)->set("beats", 0);
    world.push(ArenaCmd::SHADOW_BATTLE_CLOSE, Value::dictionary());
}

// The shadows go first, so that no offer is left open in a room that is no longer matching.
void stopMatching(World& world) {
    sendShadowsAway(world);
    room(world)->set("isMatching", false);
    rooms::tell(world, rooms::Waiting);
}

/// One of each rank, and each time one less, down to a single one.
void offerShadows(World& world) {
    // The turn says how many ranks to leave out from below. At search 3 it is 1 and ranks 3 and 2
    // come, at search 6 rank 3 alone, at search 9 all three.
    constexpr int ranks = 3;
    const std::vector<Value>& all = world.state.list("arena.shadows");
    const int turn = world.state.number("arena.searches") / searchesForShadows;
    std::vector<Value> offered;
    for (int rank = ranks; rank > turn % ranks; --rank) {
        // Walks through the list in groups of three, so it should hold ranks 1, 2 and 3 in that
        // order, and must not be empty. Turn 1 with rank 3 gives index 5, and the remainder leads
        // back to the start after the end.
        const int index = (turn * ranks + rank - 1) % static_cast<int>(all.size());
        const Value& shadow = all.at(static_cast<std::size_t>(index));
        // The rid is the place in the list counted from 1; fightShadow takes the 1 off again to
        // find the shadow.
        offered.push_back(Value::dictionary({{"userid", shadow["userId"]},
                                             {"rid", index + 1},
                                             {"nickname", shadow["userName"]},
                                             {"score", shadow["score"]},
                                             {"aliases", shadow["aliases"]},
                                             {"career_id", shadow["career"]},
                                             {"sex", shadow["sex"]},
                                             {"time", 0}}));
    }
    // The loop went from the highest rank down, and clients get the lowest first.
    std::ranges::reverse(offered);
    room(world)->set("beats", 0);
    // The room keeps a copy, since the list itself is moved into the message next.
    room(world)->set("shadows", Value::array(offered));
    world.push(ArenaCmd::SHADOW_BATTLE_OPEN, Value::array(std::move(offered)));
}

/// The search goes on with every heartbeat.
bool isSearching(World& world) {
    // True tells the room code that it is busy. That includes the beat in which the search is
    // called off.
    if (!room(world)->get("isMatching").toBool())
        return false;
    // Somebody who is no longer ready, or a change in the room, ends the search along with any
    // offer.
    if (!rooms::isEverybodyReady(world)) {
        stopMatching(world);
        return true;
    }
    const int beats = room(world)->get("beats").toInt() + 1;
    room(world)->set("beats", beats);
    // While shadows stand there, nobody else is looked for. When they have gone unanswered for
    // eight beats they leave, and the search goes on.
    if (areShadowsThere(world)) {
        if (beats >= beatsOfOffer)
            sendShadowsAway(world);
    } else if (beats >= beatsToMatch) {
        // Raised before it is used, so the searches count from 1: the first two bring a fight and
        // the third brings shadows. In the tutorial or with a partner the third is a fight as
        // well.
        world.state.add("arena.searches", 1);
        const bool canOffer = !world.isInTutorial() && rooms::partner(world).isNull();
        if (canOffer && world.state.number("arena.searches") % searchesForShadows == 0)
            offerShadows(world);
        else
            fight(world, findOpponents(world), victory);
    }
    return true;
}

// Only sets the search going; the opponent comes with later heartbeats. The checks go from the
// room to the leader, the partner and the deck, and the first that fails gives the answer.
Value match(World& world, const Value&) {
    if (!room(world))
        return refusal("You are not in this room any more.");
    if (!rooms::isOwner(world))
        return refusal("Only the leader rings the bell.");
    if (!rooms::isEverybodyReady(world))
        return refusal("Your partner is still looking for a sock.");
    if (!decks::isReady(world))
        return rooms::unfitDeck(world);
    startMatching(world);
    return head(1);
}

Value cancelMatch(World& world, const Value&) {
    if (!room(world) || !room(world)->get("isMatching").toBool())
        return refusal("Nobody is looking for anybody.");
    // isMatching stays set until finishFight clears it, so it cannot tell a search from a fight
    // that has begun. Without this check the room could be set to waiting in mid-fight.
    if (isFighting(world))
        return refusal("Too late. They have found somebody, and he is looking at you.");
    stopMatching(world);
    return head(1);
}

// Accepts just the shadows on offer, by their rid, so one that has left can no longer be fought.
Value fightShadow(World& world, const Value& request) {
    if (areShadowsThere(world))
        for (const Value& offered : listOf(room(world)->get("shadows")))
            if (offered["rid"].looselyEquals(request["rid"])) {
                // Fetched before the offer is cleared, because offered belongs to the list that
                // sendShadowsAway replaces. For the same reason the loop is left right after.
                const Value shadow = world.state.list("arena.shadows").at(offered["rid"].toInt() - 1);
                sendShadowsAway(world);
                // The shadow's score is the prize, so a defeat costs up to half of it.
                fight(world, {shadow}, shadow["score"].toInt());
                return head(1);
            }
    return refusal("Where the shadow stood there is only floor.");
}

}

// What the shared room code needs to run an arena room: its messages, and the functions above as
// hooks. isSearching relies on being called again and again.
const rooms::Kind rooms::arena = {.name = "arena",
                                  .news = ArenaCmd::ARENA_PUSH_ACTION,
                                  .wholeRoom = ArenaCmd::ARENA_PUSH_ROOM_JOIN,
                                  .counters = hallCounters,
                                  .isInvited = isInvited,
                                  .describe = describe,
                                  .start = startMatching,
                                  .isBusy = isSearching};

const Handlers arenaMessages = {
    {ArenaCmd::ARENA_OPEN_HALL, openHall},       {ArenaCmd::ARENA_MAKE_ROOM, makeRoom},
    {ArenaCmd::ARENA_MATCH_ROOM, match},         {ArenaCmd::ARENA_JOIN_ROOM, joinRoom},
    {ArenaCmd::ARENA_CANCEL_MATCH, cancelMatch}, {ArenaCmd::ARENA_NORMAL_ENTER, tellOpening},
    {ArenaCmd::SHADOW_BATTLE_START, fightShadow}};

}
