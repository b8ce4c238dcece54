#include "sandbox/messages/Messages.h"

#include <array>
#include <ctime>

using namespace engine;

namespace sandbox {

namespace {

/// The second part is the time that the city shows.
Value heartbeat(World&, const Value&) {
    const std::time_t now = std::time(nullptr);
    std::array<char, 32> text{};
    std::strftime(text.data(), text.size(), "pong|%H:%M", std::localtime(&now));
    return text.data();
}

/// Everything said comes back to the speaker, whatever the channel: nobody else is here.
Value talk(World& world, const Value& request) {
    const bool isPrivate = request["channelId"].toInt() == 3;
    world.push("110-1", Value::dictionary({{"channelId", request["channelId"]},
                                           {"common_id", ""},
                                           {"msg", request["msg"]},
                                           {"playerId", world.state.get("player.id")},
                                           {"playerName", world.state.get("player.playerName")},
                                           {"specilId", request["specilId"].toText()},
                                           {"tname", ""},
                                           {"pname", isPrivate ? request["specilId"].toText() : ""}}));
    return head(1);
}

Value setInvitations(World& world, const Value& request) {
    world.state.set("invite_flag", request["invite_flag"].toInt());
    return {};
}

Value shareReward(World& world, const Value& request) {
    const Value due = world.state.get("player.shareState");
    if (due.toInt() == 0 || !due.looselyEquals(request["stype"]))
        return head(0, "There is no reward for this share.");
    const int silver = 2000;
    const int gold = 10;
    world.state.set("player.shareState", 0);
    world.state.add("player.silver", silver);
    world.state.add("player.gold", gold);
    const Value reply = head(1);
    reply.asDictionary()->set("silver", silver);
    reply.asDictionary()->set("gold", gold);
    return reply;
}

}

const Handlers cityMessages = {{"1-99", heartbeat}, {"10-1", talk}, {"19-5", setInvitations}, {"22-5", shareReward}};

}
