/*
 * Checks labels that keep themselves up to date: one shows a field of the player's record, the
 * other counts seconds down. The tests change the data or the clock and never set the text by
 * hand.
 */
#include "support/SampleWorld.h"
#include "ui/controls/Parts.h"
#include "ui/text/BalanceLabel.h"
#include "ui/text/CountdownLabel.h"

using namespace game;

namespace {

struct FollowingLabelsTest : SampleWorld {};

TEST_F(FollowingLabelsTest, ABalanceFollowsItsCurrency) {
    DataManager::userData->gold = 250;
    put(*LayerManager::window(), make<BalanceLabel>(&UserData::gold), 100, 100);
    EXPECT_TRUE(player.waitFor("250"));
    // 250 - 50 gives 200. The silver change must not disturb a label bound to gold.
    DataManager::userData->addValue("gold", -50);
    DataManager::userData->addValue("silver", 7);
    EXPECT_TRUE(player.waitFor("200"));
    // After a lost line there is another record.
    DataManager::enterGame(Value::dictionary({{"gold", 90}}));
    EXPECT_TRUE(player.waitFor("90"));
}

TEST_F(FollowingLabelsTest, ACountdownIsRightAfterSleep) {
    const auto label = make<CountdownLabel>("", [](int seconds) { return "in " + std::to_string(seconds); });
    int completions = 0;
    label->addEventListener("complete", [&completions] { ++completions; });
    put(*LayerManager::window(), label, 100, 100);
    // Starting at zero shows the text at once but reports no completion, as the count is still 0
    // further down.
    label->start(0);
    EXPECT_EQ(label->text(), "in 0");
    label->start(100);
    EXPECT_EQ(label->text(), "in 100");
    // 97.5 seconds remain and are shown rounded up, as 98. The single jump of 60 then leaves 37.5,
    // shown as 38.
    player.wait(2.5);
    EXPECT_EQ(label->text(), "in 98");
    application->advance(60);
    EXPECT_EQ(label->text(), "in 38");
    label->removeFromParent();
    // Off the stage the countdown goes on: 99.5 of 100 seconds have passed here, and the next wait
    // crosses zero.
    player.wait(37);
    EXPECT_EQ(completions, 0);
    player.wait(2);
    EXPECT_EQ(label->text(), "in 0");
    EXPECT_EQ(completions, 1) << "once, and also when nobody looks";
}

}
