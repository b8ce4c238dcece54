/*
 * Follows main tasks, daily tasks, achievements and paid posts from not done to rewarded. The
 * tests change the state behind the player's back, then ask for lists and rewards as a client
 * would. The heartbeat matters in several of them: the mark for a finished task arrives with it,
 * and the share state is read after one. Rewards are claimed twice in a row to show that the
 * second claim is refused.
 */
#include "sandbox/messages/Tasks.h"

#include "AskedWorld.h"

using namespace engine;
using namespace game;

namespace {

struct TasksTest : AskedWorld {
    /// The status of a task; 0 while it is not the player's.
    int status(int task) {
        // Kept in a variable because the loop walks through a pointer into it.
        const Value list = ask(TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"];
        for (const Value& entry : list.asArray()->items)
            if (entry["task_id"].toInt() == task)
                return entry["task_status"].toInt();
        return 0;
    }
    bool collects(int task) {
        return ask(TaskCmd::GET_REWARD, R"({"task_id": )" + std::to_string(task) + "}")["result"].toInt() == 1;
    }
    // Sends a heartbeat and searches what was pushed for a notification of type 1. Asking changes
    // the answer: a mark that was announced once is not pushed again at the next call.
    bool isMarked() {
        ask(LoginCmd::HEARTBEAT);
        return std::ranges::any_of(pushes, [](const sandbox::Message& push) {
            return push.type == SceneCmd::NEW_NOTIFICATION && push.value["type"].toInt() == 1;
        });
    }

    static constexpr int finished = 2;
};

TEST_F(TasksTest, AMainTaskFollowsTheOther) {
    // Level 1 and two empty lists put the player at the very start, whatever the world was created
    // with.
    world.state.set("player.level", 1);
    world.state.list("campaign.beaten").clear();
    world.state.list("tasks.collected").clear();
    EXPECT_EQ(status(1), 1);
    EXPECT_EQ(status(2), 0);
    EXPECT_EQ(status(103), 0) << "the dungeons are not open yet";
    EXPECT_FALSE(isMarked());
    EXPECT_FALSE(collects(1));
    // As in the new player's first battle.
    world.state.list("campaign.beaten").push_back(Value::dictionary({{"stage", 162003}, {"level", 1}}));
    EXPECT_TRUE(isMarked());
    EXPECT_FALSE(isMarked()) << "once is enough";
    EXPECT_EQ(status(1), finished);
    // Read before both attempts, so the sum of 500 also shows that the refused one paid nothing.
    const int silver = world.state.number("player.silver");
    EXPECT_TRUE(collects(1));
    EXPECT_FALSE(collects(1));
    EXPECT_EQ(world.state.number("player.silver"), silver + 500);
    EXPECT_EQ(status(1), 0);
    // Task 2 was not listed before; it appears once task 1 is collected, and is already finished.
    EXPECT_EQ(status(2), finished);
}

TEST_F(TasksTest, TheDaysTasksBeginAnewEachDay) {
    constexpr int talk = 107;
    EXPECT_EQ(status(talk), 1);
    ask(ChatCmd::TALKING, R"({"channelId": 0, "msg": "Hello!"})");
    EXPECT_EQ(status(talk), finished);
    EXPECT_TRUE(collects(talk));
    EXPECT_EQ(status(talk), 0);
    // A stored day other than today makes the collected task come back with status 1.
    world.state.set("tasks.day", 1);
    EXPECT_EQ(status(talk), 1);
}

TEST_F(TasksTest, TheWayToTheTowerStaysWhenItsRewardIsCollected) {
    constexpr int climb = 104;
    // Other tasks leave the list when collected, and status() gives 0 for them; this one stays
    // with status 3.
    constexpr int collected = 3;
    EXPECT_EQ(status(climb), 1);
    const std::size_t tasks = ask(TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"].size();
    // Three more floors are enough to finish the task, whatever the count was before.
    world.state.set("deeds.floors", world.state.number("deeds.floors") + 3);
    EXPECT_TRUE(collects(climb));
    EXPECT_EQ(status(climb), collected);
    EXPECT_EQ(ask(TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"].size(), tasks + 1) << "another one follows all the same";
    EXPECT_FALSE(collects(climb));
    // Only the collected task is left, so a mark after the new announcement could come from
    // nothing else.
    std::erase_if(world.state.list("tasks.all"), [](const Value& task) { return task["task_id"].toInt() != climb; });
    sandbox::announceTasksAgain(world);
    EXPECT_FALSE(isMarked());
}

TEST_F(TasksTest, AnAchievementIsClaimedOnceItIsReached) {
    // The flags count differently from a task's status: 2 is not reached yet, 1 can be claimed and
    // 3 has been claimed. 0 means that the list has no such entry.
    const auto flag = [this](int id) {
        const Value list = ask(AchievementCmd::GET_ACHIEVE_INFO);
        for (const Value& entry : list.asArray()->items)
            if (entry["ach_type_id"].toInt() == id)
                return entry["award_flag"].toInt();
        return 0;
    };
    const auto claim = [this] {
        return ask(AchievementCmd::GET_ACHIEVE_REWARD, R"({"ach_id": 9, "ach_qua": 903})")["result"].toInt() == 1;
    };
    EXPECT_EQ(flag(9), 2);
    EXPECT_FALSE(claim());
    world.state.set("player.level", 60);
    EXPECT_EQ(flag(9), 1);
    const int medals = world.state.number("player.medal");
    EXPECT_TRUE(claim());
    EXPECT_FALSE(claim());
    EXPECT_EQ(world.state.number("player.medal"), medals + 200);
    EXPECT_EQ(flag(9), 3);
}

TEST_F(TasksTest, APostIsPaidAsPromised) {
    const auto share = [this](int type) {
        return ask(WeiboCmd::FACK_BOOK_REWARD, R"({"stype": )" + std::to_string(type) + '}');
    };
    // The post of type 1 is paid first and only once; type 2 is refused until the state has moved
    // on to 2.
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(share(2)["result"].toInt(), 0);
    EXPECT_EQ(share(1)["gold"].toInt(), 500);
    EXPECT_EQ(share(1)["result"].toInt(), 0);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(world.state.number("player.shareState"), 2);
    EXPECT_EQ(share(2)["silver"].toInt(), 50000);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(world.state.number("player.shareState"), 0) << "until tomorrow";
    // Puts the state back to a waiting second reward, but from a day long past. It must still be
    // paid, and must not start the round again at the following heartbeat.
    world.state.set("player.shareState", 2);
    world.state.set("share_day", 20200101);
    EXPECT_EQ(share(2)["silver"].toInt(), 50000);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(world.state.number("player.shareState"), 0) << "also where the reward has waited for days";
}

}
