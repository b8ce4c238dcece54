/*
 * Passes the client's battle requests on to the match that the world holds. Most handlers read
 * their numbers from the request and go through one template, which refuses when no fight is on
 * and turns the result into an answer. Requests whose match functions build a whole answer call
 * the match directly. Showing an old battle again and starting the prologue need no fight under
 * way.
 */
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Messages.h"

#include <functional>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// Gives a command to the battle under way. Commands that can be refused return the reason.
template <class Command, class... Arguments>
Value command(World& world, Command apply, Arguments... arguments) {
    // Has to come before the match is touched, since the calls below dereference world.battle.
    if (!isFighting(world))
        return refusal("The battle is over.");
    // The return type of the match function picks the answer at compile time. One that returns
    // nothing has always succeeded; one that returns text succeeded if the text is empty, and
    // otherwise the text goes to the client with result 0.
    if constexpr (std::is_void_v<std::invoke_result_t<Command, Match&, Arguments...>>) {
        std::invoke(apply, *world.battle, arguments...);
        return head(1);
    } else {
        const std::string reason = std::invoke(apply, *world.battle, arguments...);
        return head(reason.empty() ? 1 : 0, reason);
    }
}

Value play(World& world, const Value& request) {
    return command(world, &Match::play, request["a2"].toInt(), request["a3"].toInt(), request["a4"].toInt());
}

Value removeUnit(World& world, const Value& request) {
    return command(world, &Match::removeUnit, request["a2"].toInt(), request["a3"].toInt());
}

Value endTurn(World& world, const Value&) {
    return command(world, &Match::endTurn);
}
Value surrender(World& world, const Value&) {
    return command(world, &Match::surrender);
}
Value showBegun(World& world, const Value&) {
    return command(world, &Match::showBegun);
}
Value turnShown(World& world, const Value& request) {
    return command(world, &Match::turnShown, request["a2"].toInt());
}
Value timeIsUp(World& world, const Value& request) {
    return command(world, &Match::timeIsUp, request["a2"].toInt());
}
/// The turn is reported once more, with its number.
Value ownTurnShown(World&, const Value&) {
    // Nothing is passed to the match, so a repeated report cannot advance it twice.
    return head(1);
}

Value setAutomatic(World& world, const Value& request) {
    return command(world, &Match::setAutomatic, true, request["a2"].toInt());
}

Value setManual(World& world, const Value& request) {
    // Shares one match function with setAutomatic; the flag alone tells them apart.
    return command(world, &Match::setAutomatic, false, request["a2"].toInt());
}

Value setEndsTurnByItself(World& world, const Value& request) {
    // Any number but 1 switches this off.
    return command(world, &Match::setEndsTurnByItself, request["a2"].toInt() == 1);
}

Value shuffle(World& world, const Value& request) {
    // The match builds this answer itself, so it does not fit the template. The test here is that
    // a battle exists, not that isFighting holds.
    return world.battle ? world.battle->shuffle(request["a2"].toBool()) : refusal("The battle is over.");
}

Value endShuffle(World& world, const Value&) {
    return command(world, &Match::endShuffle);
}

Value showAgain(World& world, const Value& request) {
    // Finds the report by its key, so it does not depend on world.battle.
    return replay(world, &BattleReport::key, request["a2"]);
}

Value resume(World& world, const Value&) {
    // Gives back the answer that the match builds, where command would expect nothing or a reason.
    return isFighting(world) ? world.battle->resume() : refusal("The battle is over.");
}

/// The first thing that a new player sees.
Value startPrologue(World& world, const Value&) {
    // Keeps a player who has left the tutorial from starting this battle again.
    if (!world.isInTutorial())
        return refusal("That battle is long over.");
    startBattle(world, readBattle(world, std::string("temple-gate")));
    return head(1);
}

}

const Handlers battleMessages = {{BattleCmd::SEND_CARD, play},         {BattleCmd::END_ROUND, endTurn},
                                 {BattleCmd::SET_AUTO, setAutomatic},  {BattleCmd::SET_MANUAL, setManual},
                                 {BattleCmd::REMOVE_CARD, removeUnit}, {BattleCmd::SURRENDER, surrender},
                                 {BattleCmd::COUNT_DOWN, timeIsUp},    {BattleCmd::AUTO_FIGHT, setEndsTurnByItself},
                                 {BattleCmd::BEGIN_COUNT, turnShown},  {BattleCmd::OWN_ROUND, ownTurnShown},
                                 {BattleCmd::REPORT, showAgain},       {BattleCmd::USER_SHUFFLE, shuffle},
                                 {BattleCmd::SHUFFLE_END, endShuffle}, {BattleCmd::LOAD_END, showBegun},
                                 {BattleCmd::RELOAD_INFO, resume},     {BattleCmd::GUIDE_BATTLE, startPrologue}};

}
