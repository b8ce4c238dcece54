/*
 * Opens the VIP windows over a sandboxed server and reads what a player would see in them. A test
 * first prepares the level with setLevel(), then calls open(), which closes what is showing, so
 * that the window is built up again from the prepared answer. The level lives in two places, the
 * shared user data and the server's answer, and setLevel() keeps them equal.
 */
#include "modules/vip/VipModule.h"
#include "modules/vipReward/VipRewardModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// The windows of the VIP levels, for a player of any level.
struct VipTest : OnlineWorld {
    VipTest() {
        loadAtlases({"modulesUI2"});
        // The reward window's button reaches the other window by this name, so the factory has to
        // be known before the tap.
        ModuleManager::setFactories({{"VIP", &ModuleManager::create<VipModule>}});
    }
    void setLevel(int level, MessageType type) {
        DataManager::userData->vip_lv = level;
        sandbox.answer(
            type,
            Value::dictionary(
                {{"actionResult", Value::dictionary({{"result", 1}})},
                 {"vipInfo", Value::dictionary(
                                 {{"vip_lv", level}, {"need_gold", 499}, {"need_gold_max", 1999}, {"point", 1500}})}}));
    }
    template <class Kind>
    void open() {
        ModuleManager::closeAllModule();
        ModuleManager::openByClass<Kind>();
        player.wait(0.8);
    }
    // The name must belong to a Button that is on the stage; the cast does not check it.
    bool isEnabled(const char* button) { return static_cast<Button*>(player.find(button))->isEnabled(); }
};

TEST_F(VipTest, OpensAtTheNextLevel) {
    sandbox.misbehave(VipCmd::VIP_INFO, sandbox::Fault::Status);
    open<VipModule>();
    EXPECT_FALSE(player.sees("rechargeButton")) << "there is nothing to show yet";
    sandbox.behave();

    struct Case {
        int level;
        const char* page;
        const char* line;
        bool canGoBack;
        bool canGoOn;
    };
    // The page is that of the next level, capped at ten: level 2 opens 3 / 10, while levels 9 and
    // 10 both open 10 / 10. At either end one arrow is disabled.
    const Case cases[] = {{0, "1 / 10", "Recharge 499 Garnets to be VIP1 forever", false, true},
                          {2, "3 / 10", "Recharge 499 Garnets to be VIP3 forever", true, true},
                          {9, "10 / 10", "Recharge 499 Garnets to be VIP10 forever", true, false},
                          {10, "10 / 10", "You have reached the highest VIP level", true, false}};
    for (const Case& given : cases) {
        setLevel(given.level, VipCmd::VIP_INFO);
        open<VipModule>();
        player.savePicture("vip-" + std::to_string(given.level));
        EXPECT_TRUE(player.sees(given.page)) << given.level;
        EXPECT_TRUE(player.sees(given.line)) << given.level;
        EXPECT_TRUE(player.sees("1500 /1999"));
        EXPECT_EQ(isEnabled("pageLeft"), given.canGoBack);
        EXPECT_EQ(isEnabled("pageRight"), given.canGoOn);
    }
    // The window of the last case, level 10, is still open on its tenth page.
    EXPECT_TRUE(player.sees("×5000k"));
    player.tap("pageLeft");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("9 / 10"));
    EXPECT_TRUE(player.sees("×3000k")) << "the rewards follow the page";
}

TEST_F(VipTest, TheRewardsBeginAtThePlayersOwnLevel) {
    setLevel(0, VipRewardCmd::VIP_INFO);
    open<VipRewardModule>();
    player.savePicture("vip-reward");
    EXPECT_FALSE(player.sees("arrow-left"));
    EXPECT_TRUE(player.sees("×20k"));
    player.tap("arrow-right");
    player.wait(0.2);
    EXPECT_TRUE(player.sees("×50k"));
    EXPECT_TRUE(player.sees("arrow-left"));

    setLevel(10, VipRewardCmd::VIP_INFO);
    open<VipRewardModule>();
    EXPECT_FALSE(player.sees("arrow-right"));
    // The VIP window asks with a message of its own, so its answer is prepared before the tap.
    setLevel(10, VipCmd::VIP_INFO);
    player.tap("VIP privileges");
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("VIP"));
}

}
