/*
 * Answers the client's heartbeat, with which the rest of the sandbox moves on, and pays the
 * rewards for shared posts. The two meet in player.shareState: a heartbeat offers the silver of
 * the day, shareReward pays what is offered and clears it, and share_day keeps the silver from
 * being offered twice on one day.
 */
#include "sandbox/Calendar.h"
#include "sandbox/messages/ArenaRewards.h"
#include "sandbox/messages/Campaign.h"
#include "sandbox/messages/GemMine.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/GuildWar.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/People.h"
#include "sandbox/messages/RankedArena.h"
#include "sandbox/messages/Rooms.h"
#include "sandbox/messages/SapphireRace.h"
#include "sandbox/messages/Tasks.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// What the player gets for a post, as his `shareState` says.
enum Share { NotPaid = 0, First = 1, FirstOfTheDay = 2 };

/// Whoever posts for the first time has the silver of that day still before him.
void renewShareReward(World& world) {
    if (world.state.number("share_day") != today() && world.state.number("player.shareState") == NotPaid)
        world.state.set("player.shareState", static_cast<int>(FirstOfTheDay));
}

/// The second part is the time that the city shows.
Value heartbeat(World& world, const Value&) {
    letPeopleTalk(world);
    letPeopleWrite(world);
    announceTasks(world);
    renewShareReward(world);
    recoverStamina(world);
    letRoomsLive(world);
    letLadderLive(world);
    letArenaPay(world);
    letGuildsLive(world);
    letSapphireRaceRun(world);
    letMinersWork(world);
    letWarLive(world);
    // At five past two in the afternoon this gives "pong|14:05".
    return textOf(now(), "pong|%H:%M");
}

Value setInvitations(World& world, const Value& request) {
    world.state.set("invite_flag", request["invite_flag"].toInt());
    return {};
}

Value shareReward(World& world, const Value& request) {
    const Value due = world.state.get("player.shareState");
    // The client names the reward it wants in stype. Asking for 2 while 1 is due changes nothing.
    if (due.toInt() == NotPaid || !due.looselyEquals(request["stype"]))
        return head(0, "There is no reward for this share.");
    const int gold = due.toInt() == First ? 500 : 0;
    const int silver = due.toInt() == FirstOfTheDay ? 50000 : 0;
    // The gold of a first share leaves share_day alone, so a later heartbeat can still offer that
    // day's silver.
    if (silver > 0)
        world.state.set("share_day", today());
    // Without this the same reward could be collected again with the next request.
    world.state.set("player.shareState", static_cast<int>(NotPaid));
    world.state.add("player.silver", silver);
    world.state.add("player.gold", gold);
    const Value reply = head(1);
    reply.asDictionary()->set("silver", silver);
    reply.asDictionary()->set("gold", gold);
    return reply;
}

}

const Handlers cityMessages = {{LoginCmd::HEARTBEAT, heartbeat},         {NoticeBoardCmd::GET_NOTICE, inReplies},
                               {SettingCmd::SERVICE, inReplies},         {SettingCmd::GET_INVITE_INFO, inReplies},
                               {WeiboCmd::FACK_BOOK_SHARE, inReplies},   {SettingCmd::SET_INVITE, setInvitations},
                               {WeiboCmd::FACK_BOOK_REWARD, shareReward}};

}
