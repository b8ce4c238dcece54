/*
 * Opens the login reward window on a prepared server and plays it through taps, comparing the
 * whole week as one string. The fixture's constructor opens the window, buttons() turns its seven
 * day buttons into text, and collect() taps one of them and waits for the answer. The second test
 * swaps the server's answer for an irregular week, so the window has to be closed and opened again
 * to ask for it.
 */
#include "modules/loginRaward/LoginRawardModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

/// The third day of a first week: the first was collected, the second was missed.
struct LoginRewardTest : OnlineWorld {
    LoginRewardTest() {
        ModuleManager::openByClass<LoginRawardModule>();
        player.wait(0.5);
    }
    /// What the days' buttons say, with a "!" where something can be had.
    std::string buttons() {
        // Each day adds its label and a blank, so expected strings end in a blank too: an enabled
        // "Collect" becomes "Collect! ".
        std::string all;
        for (int day = 1; day <= 7; ++day) {
            const auto* const button = static_cast<Button*>(player.find("day" + std::to_string(day)));
            all += button->label() + (button->isEnabled() ? "! " : " ");
        }
        return all;
    }
    void collect(int day) {
        player.tap("day" + std::to_string(day));
        player.wait(0.5);
    }
};

TEST_F(LoginRewardTest, TodayAndMissedDaysAreCollectedOnce) {
    player.savePicture("loginreward");
    EXPECT_EQ(buttons(), "Collected Collect! Collect! Collect Collect Collect Collect ");
    EXPECT_TRUE(player.sees("2500 Garnet"));
    const Point stones = player.find("×3")->localToGlobal({});
    player.tapAt(stones.x, stones.y - 50);
    player.wait(0.3);
    player.tap("Exit");
    player.wait(0.3);
    const int silver = sandbox.state().get("player.silver").toInt();
    collect(2);
    EXPECT_TRUE(player.sees("It is all yours"));
    EXPECT_EQ(sandbox.state().get("player.silver").toInt(), silver + 15000);
    player.wait(2);

    // The refusal hits one request only: day 3 stays collectable after the first try, and the same
    // tap succeeds afterwards.
    sandbox.misbehave(LoginRawardCmd::LOGIN_AWARD_GIVE, Fault::Refuse);
    collect(3);
    EXPECT_EQ(buttons(), "Collected Collected Collect! Collect Collect Collect Collect ")
        << "only what was refused can be had again";
    player.wait(2);
    collect(3);
    EXPECT_EQ(buttons(), "Collected Collected Collected Collect Collect Collect Collect ");
}

TEST_F(LoginRewardTest, AnUnusualWeekIsShownAllTheSame) {
    const auto row = [](int day, int flag, const char* type) {
        return Value::dictionary(
            {{"day", day}, {"flag", flag}, {"type", type}, {"id", 3}, {"item_id", 72}, {"item_num", 5}});
    };
    // Days 9 and 0 lie outside the week and curDay is beyond it, yet seven buttons remain. Both
    // rows for day 1 end up in days[0], hence two rewards there.
    sandbox.answer(LoginRawardCmd::LOGIN_AWARD_INFO,
                   Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}, {"msg", ""}})},
                                      {"loginAwardVO", Value::array({row(1, 2, "2"), row(1, 1, "PET"), row(9, 2, "S"),
                                                                     row(0, 2, "S")})},
                                      {"curDay", 12}}));
    ModuleManager::closeAllModule();
    ModuleManager::openByClass<LoginRawardModule>();
    player.wait(0.5);
    EXPECT_EQ(buttons(), "Collect! Collect Collect Collect Collect Collect Collect ");
    EXPECT_TRUE(player.sees("×5"));
    EXPECT_FALSE(player.sees("2500 Garnet"));
    const auto* const model = static_cast<LoginRawardModel*>(ModuleManager::getModelByName("loginRaward"));
    const std::vector<Value>& rewards = model->week().days[0].rewards;
    ASSERT_EQ(rewards.size(), 2u);
    // Both rows carry id 3 and item_id 72; type "2" takes the 72, while "PET" keeps the 3.
    EXPECT_EQ(rewards[0].as<BaseAwardData>()->id, 72);
    EXPECT_EQ(rewards[1].as<BaseAwardData>()->id, 3) << "only cards and items have an id of their own";
}

}
