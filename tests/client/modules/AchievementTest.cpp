/*
 * Plays the achievement window, and briefly the Facebook share window, with a simulated player
 * against a sandbox that answers as the server. A test opens the module, taps what is written on
 * screen and then checks either the visible texts or the requests the sandbox has received. An
 * answer has to be prepared before the action that asks for it: the list is requested when the
 * window opens and again after a claim that succeeded.
 */
#include "modules/achievement/AchievementModule.h"
#include "modules/facebookShare/FacebookShareModule.h"
#include "support/OnlineWorld.h"
#include "ui/rewards/RewardListTip.h"

using namespace game;

namespace {

struct AchievementTest : OnlineWorld {
    AchievementTest() { loadAtlases({"modulesUI4", "modulesUI5"}); }

    // Keeps the module, so that a test can get at its model later. The wait leaves time for the
    // list to arrive and be drawn.
    void open() {
        module = ModuleManager::openByClass<AchievementModule>(false);
        player.wait(0.6);
    }
    void tap(const char* what) {
        player.tap(what);
        player.wait(0.3);
    }

    Module* module = nullptr;
};

TEST_F(AchievementTest, OneUnfoldsAtATime) {
    open();
    player.savePicture("achievements");
    // The text may still carry its colour markup or not, so either form counts. Progress is not
    // cut off at the goal: level 40 of 30 reads 40/30.
    EXPECT_TRUE(player.sees("Reach level 30 (<font color='#66ff00'>40/30</font>)") ||
                player.sees("Reach level 30 (40/30)"));
    tap("Longer Steps");
    player.savePicture("achievements-unfolded");
    EXPECT_TRUE(player.sees("Reached:"));
    EXPECT_TRUE(player.sees("By fighting campaign stages and dungeons."));
    EXPECT_FALSE(player.sees("Title:"));
    tap("First Steps");
    EXPECT_FALSE(player.sees("By fighting campaign stages and dungeons."));
    EXPECT_TRUE(player.sees("Collected"));
    // A second tap on the unfolded row folds it. As no other row is open then, "Reached:" has to
    // be gone from the whole window.
    tap("First Steps");
    EXPECT_FALSE(player.sees("Reached:"));
    tap("No More Steps");
    player.savePicture("achievements-title");
    EXPECT_TRUE(player.sees("Pillar of Ferrymoor"));
    EXPECT_TRUE(player.sees("Not yet"));

    tap("Adventures");
    player.savePicture("achievements-many");
    EXPECT_FALSE(player.sees("First Steps"));
    EXPECT_FALSE(player.sees("Reached:"));
    // The finger goes down on the list and moves up by 360, which must scroll it without unfolding
    // the row it started on.
    player.swipe({700, 560}, {700, 200});
    player.wait(1);
    player.savePicture("achievements-scrolled");
    EXPECT_FALSE(player.sees("Reached:")) << "a scroll is no tap";
    tap("No Knees");
    EXPECT_TRUE(player.sees("Top of the World"));
}

TEST_F(AchievementTest, AClaimNamesTheRightIdAndBringsItsReward) {
    open();
    tap("Longer Steps");
    // A result of 0 is a refusal, and the text in msg is what the player gets to read. The list is
    // not asked for again, so its count stays at the one request from opening.
    sandbox.answer(AchievementCmd::GET_ACHIEVE_REWARD,
                   Value::dictionary({{"result", 0}, {"msg", "The jury has gone home."}}));
    tap("Reached");
    EXPECT_TRUE(player.sees("The jury has gone home."));
    EXPECT_TRUE(player.sees("Reached:")) << "the button does not fold its row";
    EXPECT_EQ(asked(AchievementCmd::GET_ACHIEVE_INFO), 1u);
    player.wait(3);
    sandbox.answer(AchievementCmd::GET_ACHIEVE_REWARD, Value::dictionary({{"result", 1}}));
    tap("Reached");
    player.savePicture("achievements-claimed");
    EXPECT_EQ(last(AchievementCmd::GET_ACHIEVE_REWARD)["ach_id"].toInt(), 8);
    EXPECT_EQ(last(AchievementCmd::GET_ACHIEVE_REWARD)["ach_qua"].toInt(), 902);
    for (const char* amount : {"×30", "×500", "×5000", "×20"})
        EXPECT_TRUE(player.sees(amount)) << amount;
    // One request came from opening and one from the claim that succeeded.
    EXPECT_EQ(asked(AchievementCmd::GET_ACHIEVE_INFO), 2u);
    RewardListTip::close();
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Longer Steps")) << "the class stays chosen";
}

TEST_F(AchievementTest, ClassesComeInTheOrderOfTheirFirstEntries) {
    std::vector<Value> entries;
    // Three entries make two classes. Class 2 comes first because its entry does, and it gathers
    // both of its entries. The list is empty just for the first pass, so that entry alone gets
    // award_flag 1 and class 2 alone counts as reached.
    for (const int id : {2, 1, 2})
        entries.push_back(Value::dictionary({{"ach_id", 101},
                                             {"ach_class_id", id},
                                             {"ach_class_name", "Class " + std::to_string(id)},
                                             {"ach_quality", 901},
                                             {"award_flag", entries.empty() ? 1 : 2}}));
    sandbox.answer(AchievementCmd::GET_ACHIEVE_INFO, Value::array(std::move(entries)));
    open();
    const auto& classes = static_cast<AchievementModel*>(module->model())->classes();
    ASSERT_EQ(classes.size(), 2u);
    EXPECT_EQ(classes[0]->ach_class_id, 2);
    EXPECT_EQ(classes[0]->ach_class_data.size(), 2u);
    EXPECT_TRUE(classes[0]->isAnyReached());
    EXPECT_FALSE(classes[1]->isAnyReached());
    // Later there is nothing at all.
    sandbox.answer(AchievementCmd::GET_ACHIEVE_INFO, Value::array());
    // Asked through the model while the window stays open, so the empty list has to clear rows
    // that are already drawn.
    module->model()->request("openAchievement");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Class 2"));
}

TEST_F(AchievementTest, FriendsAreInvitedByAPost) {
    ModuleManager::openByClass<FacebookShareModule>(false);
    player.wait(0.5);
    player.savePicture("share-window");
    player.tap("Share");
    ASSERT_TRUE(player.waitFor("Play a hand with me!"));
    player.savePicture("share-invitation");
}

}
