/*
 * Checks the two halves of a battle's playback without a screen. `BattleStream` takes numbered
 * messages in whatever order they come and hands out single actions in the order of the numbers;
 * the tests drain it into a short text. `StreamPlayer` asks a source for the next action and shows
 * it with a `Playing`, and goes on when the last reference to that is gone. Letting go of
 * references therefore moves the second half along, with a time limit for actions that are never
 * let go.
 */
#include "modules/battle/stream/BattleStream.h"

#include "core/UpdateManager.h"
#include "engine/formats/Json.h"
#include "modules/battle/stream/StreamPlayer.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Kind = BattleStream::Kind;

struct BattleStreamTest : testing::Test {
    BattleStreamTest() {
        const auto attacker = make<BattleUserData>();
        attacker->id = 1;
        battle.akUsers.push_back(attacker);
        // Four counts as played, so the first entry that the stream hands out is number 5. That is
        // why the tests begin there.
        stream.continueAfter(4);
    }

    void store(Kind kind, const std::string& message) { stream.store(kind, json::parse(message)); }
    /// One entry, whose items are written as "code unit health".
    void storeEntry(int number, const std::string& actors, const std::string& targets) {
        store(Kind::Actions, "{\"sn_battle\": " + std::to_string(number) + ", \"list\": [{\"ak_list\": " + actors +
                                 ", \"df_list\": " + targets + "}]}");
    }
    /// What is played next, as "code:unit" and, for targets, their health.
    std::string played() {
        std::string told;
        while (const Ref<BattleActionData> action = stream.nextAction()) {
            told += std::to_string(action->action) + ':' + std::to_string(action->tid) + ' ';
            for (const Ref<BattleActionData>& target : action->df_list)
                told += '[' + std::to_string(target->action) + ':' + std::to_string(target->tid) + ' ' +
                        std::to_string(target->hp) + "] ";
        }
        return told;
    }

    BattleState battle;
    BattleStream stream{battle};
};

TEST_F(BattleStreamTest, PlaysTheNewsInTheirOrderAndWaitsForWhatIsMissing) {
    storeEntry(5, R"([{"action": 3, "tid": 5}])", "[]");
    storeEntry(8, R"([{"action": 3, "tid": 8}])", "[]");
    EXPECT_EQ(played(), "3:5 ");
    // Entry 8 is stored, but 6 and 7 are missing, so there is no action to be had.
    EXPECT_FALSE(stream.hasAction());
    // The sixth holds nothing to play, which must not hold up the seventh.
    store(Kind::Actions, R"({"sn_battle": 6, "list": []})");
    EXPECT_EQ(played(), "");
    storeEntry(7, R"([{"action": 3, "tid": 7}])", "[]");
    // The seventh closes the gap, and the eighth, which came long before, follows in the same go.
    EXPECT_EQ(played(), "3:7 3:8 ");
    storeEntry(5, R"([{"action": 3, "tid": 5}])", "[]");
    EXPECT_EQ(played(), "") << "what has been played is not played again";
}

TEST_F(BattleStreamTest, TellsWhatFollowsOneAnotherAsOne) {
    // Left open after "hp", so that a case adds the number and the closing brace: `a + "9}"` is
    // one whole target.
    const std::string a = R"({"action": 5, "tid": 1, "stay_flag": true, "hp": )";
    const std::string b = R"({"action": 5, "tid": 2, "stay_flag": true, "hp": )";
    const std::string dead = R"({"action": 5, "tid": 1, "stay_flag": false, "hp": 0})";
    const std::string hit = R"({"action": 3, "tid": 1, "hp": 6})";
    const struct {
        std::string actors, targets, told;
    } cases[] = {
        {R"([{"action": 2, "tid": 9}])", a + "9}," + a + "8}," + b + "7}," + a + "6}", "2:9 [5:1 8] [5:2 7] [5:1 6] "},
        {R"([{"action": 2, "tid": 9}])", a + "9}," + dead + "," + a + "8}", "2:9 [5:1 9] [5:1 0] [5:1 8] "},
        {R"([{"action": 2, "tid": 9}])", a + "9}," + hit + "," + a + "8}", "2:9 [5:1 8] [3:1 6] "},
        {R"([{"action": 14, "tid": 9}, {"action": 14, "tid": 9}, {"action": 2, "tid": 9}, {"action": 14, "tid": 9}])",
         "", "14:9 2:9 14:9 "},
    };
    // The cases share one stream, so the numbers have to go on without a gap from 5 to 8.
    for (int number = 5; const auto& [actors, targets, told] : cases) {
        storeEntry(number++, actors, "[" + targets + "]");
        EXPECT_EQ(played(), told);
    }
}

TEST_F(BattleStreamTest, TellsAWholeExchange) {
    // Hides the fixture's function of the same name, hence the qualified call inside.
    const auto store = [this](int number) {
        BattleStreamTest::store(Kind::Exchange,
                                R"({"battle": {"list": [{"ak_list": [{"action": 1, "tid": 3, "userid": 1}],
            "df_list": []}]}, "user_list": [{"id": 1}], "list": [{"id": 1}, {"id": 2}], "sn_battle": )" +
                                    std::to_string(number) + "}");
    };
    store(5);
    // The message holds one action, 1:3. The others are added by the stream around it and have no
    // unit, so their `tid` is 0.
    EXPECT_EQ(played(), "-5:0 1:3 97:0 -1:0 -1:0 ");
    // With a countdown running, an exchange has to begin by ending it: the first action resets the
    // count, and by then the flag is down.
    battle.countNum = 60;
    battle.isCountDown = true;
    store(6);
    EXPECT_EQ(stream.nextAction()->action, ActionStatus::RESET_COUNT);
    EXPECT_FALSE(battle.isCountDown);
}

/// A battle of numbered actions, each of which holds its `Playing` until the test lets it go.
struct StreamPlayerTest : testing::Test {
    StreamPlayerTest() {
        for (int i = 1; i <= 9; ++i) {
            actions.push_back(make<BattleActionData>());
            actions.back()->action = i;
        }
        player->addEventListener("closed", EventCallback([this] { told += "closed"; }));
    }
    /// The next action may be held before the last one is quite gone.
    void letGo() { const std::vector<Ref<Playing>> ended = std::exchange(held, {}); }
    static void wait(double seconds) { UpdateManager::instance().advanceTime(seconds); }

    std::deque<Ref<BattleActionData>> actions;
    std::vector<Ref<Playing>> held;
    std::set<int> instant;
    std::string told;
    // The first function is the source and gives null when nothing is left. The second shows an
    // action; if it does not keep `playing`, the action is over as soon as it returns.
    Ref<StreamPlayer> player = make<StreamPlayer>(
        [this] {
            if (actions.empty())
                return Ref<BattleActionData>();
            const Ref<BattleActionData> next = actions.front();
            actions.pop_front();
            return next;
        },
        [this](const Ref<BattleActionData>& action, const Ref<Playing>& playing) {
            told += std::to_string(action->action);
            if (action->action == 7)
                throw std::runtime_error("this one cannot be shown");
            if (!instant.contains(action->action))
                held.push_back(playing);
        });
};

TEST_F(StreamPlayerTest, TheNextActionBeginsWhenTheLastPartOfTheRunningOneIsOver) {
    instant = {2, 3};
    player->play();
    // A second reference to the same action, as if it had two parts. Dropping one of them must not
    // start the next action, and neither must another `play()`.
    held.push_back(held.front());
    player->play();
    EXPECT_EQ(told, "1");
    held.pop_back();
    EXPECT_EQ(told, "1");
    letGo();
    // Action 1 ends, 2 and 3 are over at once, and 4 is held again.
    EXPECT_EQ(told, "1234");
}

TEST_F(StreamPlayerTest, NeitherAStuckNorABrokenActionHoldsTheBattleUp) {
    instant = {2, 3, 4, 5, 6, 8};
    player->play();
    // Takes the reference to action 1 away from `held`, so it stays alive until the test drops it
    // late.
    std::vector<Ref<Playing>> stuck = std::exchange(held, {});
    wait(StreamPlayer::longestAction + 1);
    // The first action is given up after its time, the seventh throws and is passed over, and the
    // ninth is held.
    EXPECT_EQ(told, "123456789");
    // Something to play next, which would show up in `told` if dropping the late reference to
    // action 1 ended the ninth.
    actions.push_back(make<BattleActionData>());
    stuck.clear();
    EXPECT_EQ(told, "123456789") << "the ninth is still being played";
}

TEST_F(StreamPlayerTest, PausesAndClosesBetweenActionsOnly) {
    player->play();
    // Stopping lets the running action end but starts no other, even when its last reference goes.
    player->setStopping(true);
    letGo();
    EXPECT_EQ(told, "1");
    player->setStopping(false);
    player->play();
    // Closing in the middle of action 2 sends nothing yet; "closed" follows once the action is
    // over, and a later `play()` starts nothing more.
    player->close();
    EXPECT_EQ(told, "12");
    letGo();
    player->play();
    EXPECT_EQ(told, "12closed");
}

}
