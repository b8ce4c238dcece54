#include "sandbox/messages/GuildWar.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rooms.h"
#include "sandbox/messages/Tasks.h"
#include "sandbox/web/Accounts.h"

#include <algorithm>
#include <array>

using namespace engine;

namespace sandbox {

namespace {

Value createCharacter(World& world, const Value& request) {
    const std::string name = request["userName"].toText();
    if (name.empty())
        return head(0, "A hero needs a name.");
    if (!world.state.get("player.playerName").text().empty())
        return head(0, "You have a hero already.");
    world.state.set("player.playerName", name);
    world.state.set("player.sex", request["sex_id"].toInt());
    return head(1);
}

/// The login of developers' builds, which needs no web services.
Value login(World& world, const Value& request) {
    const int id = accounts::logIn(world, request["p_name"].toText(), request["passWord"].toText());
    if (id <= 0)
        return Value::dictionary({{"actionResult", head(0, "Wrong name or password.")}});
    return Value::dictionary(
        {{"actionResult", head(1)}, {"resultVO", accounts::loginResult(world, std::to_string(id))}});
}

/// The reply is the state's.
Value enterGame(World& world, const Value&) {
    leadBackToWar(world);
    leaveLostRoom(world);
    announceTasksAgain(world);
    return {};
}

/// The client reports its progress in numbers of their own, and resumes at the first step of a chapter.
Value setGuideStep(World& world, const Value& request) {
    constexpr std::array chapterEnds = {10011, 10015, 10024, 10027, 10036, 10039, 10044, 10046, 10050, 10057, 10062};
    const int step = request["step_id"].toInt();
    const auto finished = std::ranges::upper_bound(chapterEnds, step) - chapterEnds.begin();
    if (step >= chapterEnds.back())
        world.state.set("player.is_newer", 1);
    else
        world.state.set("player.new_step_point", 10000 + 1000 * finished);
    return head(1);
}

}

const Handlers entryMessages = {{"1-1", createCharacter}, {"1-2", enterGame}, {"1-3", login}, {"1-4", setGuideStep}};

}
