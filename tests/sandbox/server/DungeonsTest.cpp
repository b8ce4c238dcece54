/*
 * Plays dungeon runs from the room to the reward: making, joining and leaving rooms, the partners
 * who come, the daily limit, treasure maps and what a finished battle pays. No clock is needed,
 * because heartbeats move a room along. Each request refreshes the fixture's pushes, and so does
 * fight, so a test has to look at them before it asks for anything else.
 */
#include "AskedWorld.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"

#include <set>

using namespace engine;
using namespace game;

namespace {

struct DungeonsTest : AskedWorld {
    /// Ends the battle under way as computers would.
    void fight() {
        ask(BattleCmd::LOAD_END);
        ask(BattleCmd::USER_SHUFFLE, R"({"a2": false})");
        // The battle is decided directly and not by a request, so its pushes have to be fetched by
        // hand afterwards.
        world.battle->decide();
        pushes = world.takePushes();
    }
};

TEST_F(DungeonsTest, APartnerBringsSilverOnTop) {
    world.state.set("player.level", 60);
    ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 170001})");
    // These heartbeats give a partner time to come in and get ready before the match is asked for.
    for (int i = 0; i < 3; ++i)
        ask(LoginCmd::HEARTBEAT);
    ASSERT_EQ(ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt(), 1);
    // Read before the fight, since the reward is paid during it. The 500 come on top of the
    // reward's own silver: with 1000 before and a reward of 200, the player ends with 1700.
    const int silver = world.state.number("player.silver");
    fight();
    const auto reward = std::ranges::find(pushes, BattleFinishCmd::FIGHT_NPC_FINISH, &sandbox::Message::type);
    ASSERT_NE(reward, pushes.end());
    ASSERT_EQ(reward->value["win_flag"].toInt(), 1);
    EXPECT_EQ(reward->value["silver_extra"].toInt(), 500);
    // The iterator leads into pushes, so its last use stands before the next heartbeat.
    EXPECT_EQ(world.state.number("player.silver"), silver + reward->value["silver"].toInt() + 500);
    for (int i = 0; i < 7; ++i)
        ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt(), 1) << "he is ready when he has his cards";
}

TEST_F(DungeonsTest, SixRunsAreAllForToday) {
    ask(CopyCmd::COPY_OPEN_HALL);
    world.state.set("dungeons.runs", 5);
    // The hall shows runs done and runs allowed. They differ after five runs and are equal after
    // six, when an ordinary dungeon refuses to make a room.
    EXPECT_NE(ask(CopyCmd::COPY_OPEN_HALL)["curActiveNum"], ask(CopyCmd::COPY_OPEN_HALL)["maxActiveNum"]);
    world.state.set("dungeons.runs", 6);
    EXPECT_EQ(ask(CopyCmd::COPY_OPEN_HALL)["curActiveNum"], ask(CopyCmd::COPY_OPEN_HALL)["maxActiveNum"]);
    EXPECT_EQ(ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 170001})")["result"], Value(0));
    const Value cave = ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 171004})");
    EXPECT_EQ(cave["actionResult"]["result"].toInt(), 1) << "a treasure map still leads on";
    // The numbers differ for the player inside this room only; once he has left, the hall shows
    // them as equal again.
    const Value own = cave["smallRoom"]["userList"][0];
    EXPECT_NE(own["curActiveNum"], own["maxActiveNum"]) << "and the client lets the player begin";
    ask(CopyCmd::COPY_LEFT_ROOM);
    EXPECT_EQ(ask(CopyCmd::COPY_OPEN_HALL)["curActiveNum"], ask(CopyCmd::COPY_OPEN_HALL)["maxActiveNum"]);
}

TEST_F(DungeonsTest, BeginnersAreLetInQuickly) {
    world.state.set("player.level", 8);
    const Value room = ask(CopyCmd::COPY_JOIN_ROOM, R"({"room_pass": "", "is_quick": 1})")["smallRoom"];
    EXPECT_EQ(room["copyId"].toInt(), 170001) << "though clients name no dungeon to them";
}

TEST_F(DungeonsTest, EachMapLeadsToOneTreasure) {
    constexpr int map = 1111302;
    const auto maps = [this] { return sandbox::bag::count(world, map); };
    // This is no mere question: when it succeeds, a fight is under way and has to be ended before
    // the next attempt.
    const auto begin = [this] { return ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt() == 1; };
    ASSERT_EQ(maps(), 2);
    world.state.set("player.hp", 10000);
    // The number of maps after each win. The first round starts with two, still has two after the
    // surrender and one after the win; the second goes from one to none.
    for (const int left : {1, 0}) {
        // Looked up anew in each round, because the request needs the tid of the entry that is in
        // the bag now.
        const std::string tid = world.state.find("bag", "item_id", map)->get("tid").toText();
        const Value way = ask(RoleCmd::USED_ITEM, R"({"num": 1, "tid": )" + tid + '}')["returnItemVO"][0];
        ASSERT_EQ(way["type"].text(), "CANGB");
        ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": )" + way["id"].toText() + '}');
        ASSERT_TRUE(begin());
        ask(BattleCmd::SURRENDER);
        EXPECT_EQ(maps(), left + 1) << "who loses can try again";
        ASSERT_TRUE(begin());
        fight();
        EXPECT_EQ(maps(), left);
        // Even with one map left the same room does not start again; the next treasure needs its
        // map to be used first.
        EXPECT_FALSE(begin());
    }
}

TEST_F(DungeonsTest, AGuestKeepsHisMap) {
    constexpr int map = 1111303;
    sandbox::bag::add(world, map, 1);
    world.state.set("player.hp", 10000);
    ask(CopyCmd::JOIN_CANGB, R"({"room_id": 4099})");
    // A guest does not start the fight himself: he reports ready, and the heartbeat brings him
    // into it.
    ask(CopyCmd::COPY_ROOM_READY);
    ask(LoginCmd::HEARTBEAT);
    ASSERT_TRUE(sandbox::isFighting(world));
    fight();
    EXPECT_TRUE(world.state.get("room.isEmpty").toBool());
    EXPECT_EQ(sandbox::bag::count(world, map), 1);
}

TEST_F(DungeonsTest, WhoeverIsSentOutStaysOutUntilHeIsInvited) {
    constexpr int odile = 70101;
    // Each call sends a heartbeat, so it lets the room move on before it tells who has the second
    // place. That place is index 1 in the state but pos 2 in requests.
    const auto partner = [this] {
        ask(LoginCmd::HEARTBEAT);
        return world.state.number("room.places.1.userId");
    };
    ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 170001})");
    // Strangers come in turn, and she is one of them.
    for (const Value& stranger : world.state.list("rooms.people")) {
        ask(CopyCmd::COPY_INVITE_USER, R"({"invite_id": 70101})");
        EXPECT_EQ(partner(), odile);
        ask(CopyCmd::COPY_ROOM_CLOSE_POS, R"({"pos": 2})");
        EXPECT_NE(partner(), odile) << stranger["userName"].text();
        ask(CopyCmd::COPY_ROOM_CLOSE_POS, R"({"pos": 2})");
    }
}

TEST_F(DungeonsTest, AFightEndsThoughItsRoomWasLeft) {
    world.state.set("player.level", 60);
    ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 170001})");
    ASSERT_EQ(ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt(), 1);
    ask(CopyCmd::COPY_LEFT_ROOM);
    // The room is gone while its battle goes on, so reloading and surrendering must manage without
    // it, and the player must not stay marked as fighting.
    ASSERT_TRUE(world.state.get("room").isNull());
    ask(BattleCmd::RELOAD_INFO);
    EXPECT_EQ(ask(BattleCmd::SURRENDER)["result"].toInt(), 1);
    EXPECT_NE(std::ranges::find(pushes, BattlePushCmd::BATTLE_SURRENDER, &sandbox::Message::type), pushes.end());
    EXPECT_EQ(world.state.number("player.fight_flag"), 0);
}

TEST_F(DungeonsTest, DeeperOnesHaveStrongerHosts) {
    const struct {
        int dungeon;
        /// The host's on the map, where he fights three times.
        int health;
    } cases[] = {{170001, 20}, {170003, 75}, {170004, 170}, {170021, 310}};
    world.state.set("player.level", 60);
    for (const auto& [dungeon, health] : cases) {
        ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": )" + std::to_string(dungeon) + '}');
        ASSERT_EQ(ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt(), 1);
        // The opening push belongs to the match request just above; leaving the room would replace
        // it.
        const auto opening = std::ranges::find(pushes, BattlePushCmd::BATTLE_INIT, &sandbox::Message::type);
        ASSERT_NE(opening, pushes.end());
        EXPECT_EQ(opening->value["df_user"][0]["hp"].toInt(), health) << dungeon;
        ask(CopyCmd::COPY_LEFT_ROOM);
    }
}

TEST_F(DungeonsTest, EachRunOfADayHasAnotherReward) {
    world.state.set("player.level", 60);
    world.state.set("player.hp", 10000);
    ask(CopyCmd::COPY_MAKE_ROOM, R"({"copy_id": 170001})");
    // Equal pairs fall together in a set, so its size reaches the number of runs only if each draw
    // differs from the others in card or item.
    std::set<std::pair<int, int>> rewards;
    constexpr int runs = 3;
    for (int i = 0; i < runs; ++i) {
        ASSERT_EQ(ask(CopyCmd::COPY_MATCH_ROOM)["result"].toInt(), 1);
        fight();
        const auto draw = std::ranges::find(pushes, CopyCmd::CARD_ROLL_ACTION, &sandbox::Message::type);
        ASSERT_NE(draw, pushes.end());
        const Value& first = draw->value["unitRolls"][0];
        rewards.emplace(first["cardId"].toInt(), first["itemId"].toInt());
    }
    EXPECT_EQ(rewards.size(), runs);
}

}
