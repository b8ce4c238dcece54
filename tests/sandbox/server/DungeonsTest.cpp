#include "AskedWorld.h"
#include "sandbox/battle/Match.h"

#include <set>

using namespace engine;

namespace {

using DungeonsTest = AskedWorld;

TEST_F(DungeonsTest, APartnerBringsSilverOnTop) {
    world.state.set("player.level", 60);
    ask("7-2", R"({"copy_id": 170001})");
    for (int i = 0; i < 3; ++i)
        ask("1-99");
    ASSERT_EQ(ask("7-3")["result"].toInt(), 1);
    ask("2-16");
    ask("2-14", R"({"a2": false})");
    const int silver = world.state.number("player.silver");
    world.battle->decide();
    pushes = world.takePushes();
    const auto reward = std::ranges::find(pushes, "100-103", &sandbox::Message::type);
    ASSERT_NE(reward, pushes.end());
    ASSERT_EQ(reward->value["win_flag"].toInt(), 1);
    EXPECT_EQ(reward->value["silver_extra"].toInt(), 500);
    EXPECT_EQ(world.state.number("player.silver"), silver + reward->value["silver"].toInt() + 500);
}

TEST_F(DungeonsTest, SixRunsAreAllForToday) {
    ask("7-1");
    world.state.set("dungeons.runs", 5);
    EXPECT_NE(ask("7-1")["curActiveNum"], ask("7-1")["maxActiveNum"]);
    world.state.set("dungeons.runs", 6);
    EXPECT_EQ(ask("7-1")["curActiveNum"], ask("7-1")["maxActiveNum"]);
    EXPECT_EQ(ask("7-2", R"({"copy_id": 170001})")["result"], Value(0));
    EXPECT_EQ(ask("7-2", R"({"copy_id": 171004})")["actionResult"]["result"].toInt(), 1)
        << "a treasure map still leads on";
}

TEST_F(DungeonsTest, WhoeverIsSentOutStaysOutUntilHeIsInvited) {
    constexpr int odile = 70101;
    const auto partner = [this] {
        ask("1-99");
        return world.state.number("room.places.1.userId");
    };
    ask("7-2", R"({"copy_id": 170001})");
    // Strangers come in turn, and she is one of them.
    for (const Value& stranger : world.state.list("rooms.people")) {
        ask("7-15", R"({"invite_id": 70101})");
        EXPECT_EQ(partner(), odile);
        ask("7-10", R"({"pos": 2})");
        EXPECT_NE(partner(), odile) << stranger["userName"].text();
        ask("7-10", R"({"pos": 2})");
    }
}

TEST_F(DungeonsTest, AFightEndsThoughItsRoomWasLeft) {
    world.state.set("player.level", 60);
    ask("7-2", R"({"copy_id": 170001})");
    ASSERT_EQ(ask("7-3")["result"].toInt(), 1);
    ask("7-8");
    ASSERT_TRUE(world.state.get("room").isNull());
    ask("2-17");
    EXPECT_EQ(ask("2-8")["result"].toInt(), 1);
    EXPECT_NE(std::ranges::find(pushes, "992-30", &sandbox::Message::type), pushes.end());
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
        ask("7-2", R"({"copy_id": )" + std::to_string(dungeon) + '}');
        ASSERT_EQ(ask("7-3")["result"].toInt(), 1);
        const auto opening = std::ranges::find(pushes, "992-21", &sandbox::Message::type);
        ASSERT_NE(opening, pushes.end());
        EXPECT_EQ(opening->value["df_user"][0]["hp"].toInt(), health) << dungeon;
        ask("7-8");
    }
}

TEST_F(DungeonsTest, EachRunOfADayHasAnotherReward) {
    world.state.set("player.level", 60);
    world.state.set("player.hp", 10000);
    ask("7-2", R"({"copy_id": 170001})");
    std::set<std::pair<int, int>> rewards;
    constexpr int runs = 3;
    for (int i = 0; i < runs; ++i) {
        ASSERT_EQ(ask("7-3")["result"].toInt(), 1);
        ask("2-16");
        ask("2-14", R"({"a2": false})");
        world.battle->decide();
        pushes = world.takePushes();
        const auto draw = std::ranges::find(pushes, "100-105", &sandbox::Message::type);
        ASSERT_NE(draw, pushes.end());
        const Value& first = draw->value["unitRolls"][0];
        rewards.emplace(first["cardId"].toInt(), first["itemId"].toInt());
    }
    EXPECT_EQ(rewards.size(), runs);
}

}
