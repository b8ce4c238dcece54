#include "sandbox/battle/Match.h"
#include "sandbox/messages/Messages.h"

using namespace engine;

namespace sandbox {

namespace {

Value replyTo(const std::string& refusal) {
    return head(refusal.empty() ? 1 : 0, refusal);
}

/// A command to the battle under way.
template <class Command>
Value command(World& world, Command apply) {
    return world.battle && !world.battle->isOver() ? replyTo(apply(*world.battle)) : refusal("There is no battle.");
}

Value play(World& world, const Value& request) {
    return command(world, [&](Match& battle) {
        return battle.play(request["a2"].toInt(), request["a3"].toInt(), request["a4"].toInt());
    });
}

Value endTurn(World& world, const Value&) {
    return command(world, [](Match& battle) { return battle.endTurn(); });
}

Value setAutomatic(World& world, const Value&) {
    return command(world, [](Match& battle) { return battle.setAutomatic(true); });
}

Value setManual(World& world, const Value&) {
    return command(world, [](Match& battle) { return battle.setAutomatic(false); });
}

Value removeUnit(World& world, const Value& request) {
    return command(world,
                   [&](Match& battle) { return battle.removeUnit(request["a2"].toInt(), request["a3"].toInt()); });
}

Value surrender(World& world, const Value&) {
    return command(world, [](Match& battle) { return battle.surrender(); });
}

Value setEndsTurnByItself(World& world, const Value& request) {
    return command(world, [&](Match& battle) {
        battle.setEndsTurnByItself(request["a2"].toInt() == 1);
        return std::string();
    });
}

Value ownTurnShown(World& world, const Value&) {
    return command(world, [](Match& battle) {
        battle.ownTurnShown();
        return std::string();
    });
}

Value showBegun(World& world, const Value&) {
    return command(world, [](Match& battle) {
        battle.showBegun();
        return std::string();
    });
}

Value replay(World& world, const Value& request) {
    const auto report = world.reports.find(request["a2"].toText());
    if (report == world.reports.end())
        return head(0, "That battle is forgotten.");
    for (const Message& message : report->second)
        world.push(message.type, message.value);
    return head(1);
}

Value resume(World& world, const Value&) {
    return world.battle && !world.battle->isOver() ? world.battle->resume() : refusal("The battle is over.");
}

}

const Handlers battleMessages = {{"2-3", play},
                                 {"2-4", endTurn},
                                 {"2-5", setAutomatic},
                                 {"2-6", setManual},
                                 {"2-7", removeUnit},
                                 {"2-8", surrender},
                                 {"2-10", setEndsTurnByItself},
                                 {"2-12", ownTurnShown},
                                 {"2-13", replay},
                                 {"2-16", showBegun},
                                 {"2-17", resume}};

}
