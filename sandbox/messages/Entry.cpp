#include "sandbox/messages/Adventures.h"
#include "sandbox/messages/Campaign.h"
#include "sandbox/messages/GuildWar.h"
#include "sandbox/messages/LoginReward.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rooms.h"
#include "sandbox/messages/Tasks.h"
#include "sandbox/web/Accounts.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

Value createCharacter(World& world, const Value& request) {
    const std::string name = request["userName"].toText();
    if (name.find_first_not_of(' ') == std::string::npos)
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
    recoverStamina(world);
    beginLoginDay(world);
    adventures::mark(world);
    return {};
}

/// The client reports its progress in numbers of their own, and resumes at the first step of a chapter: behind the last
/// one whose end it has reported, and whose stage is won.
Value setGuideStep(World& world, const Value& request) {
    struct Chapter {
        int end;
        int next;
        int stage = 0;
    };
    static constexpr Chapter chapters[] = {
        {10011, 11000},
        {10015, 12000, 162001},
        {10024, 13000, 162002},
        {10027, 14000},
        {10036, 15000, 162003},
        {10039, 16000},
        {10044, 17000, 162004},
        // Nobody changes his class or buys the first cards a second time.
        {10045, 18000},
        {10050, 19000, 162005},
        {10053, 20000},
    };
    constexpr int end = 10062;
    const int step = request["step_id"].toInt();
    if (step >= end)
        world.state.set("player.is_newer", 1);
    const auto unfinished = std::ranges::find_if_not(chapters, [&](const Chapter& chapter) {
        return step >= chapter.end && (chapter.stage == 0 || hasPassed(world, chapter.stage));
    });
    world.state.set("player.new_step_point", unfinished == std::begin(chapters) ? 10000 : std::prev(unfinished)->next);
    return head(1);
}

}

const Handlers entryMessages = {{LoginCmd::CREATE_CHARACTER, createCharacter},
                                {LoginCmd::ENTER_GAME, enterGame},
                                {CardSetCmd::INIT_CARD, inReplies},
                                {LoginCmd::LOGIN, login},
                                {LoginCmd::SET_USER_STEP, setGuideStep}};

}
