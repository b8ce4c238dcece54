/*
 * Tests recharging and the gift for the first recharge. Payments reach the client either as a
 * message pushed by the server or as a flag in the player's data, and the windows have to follow
 * both ways. Most tests close and open the window again, since that is where missed news has to be
 * caught up with.
 */
#include "data/CityKeys.h"
#include "modules/pay/PayModule.h"
#include "modules/payReward/PayRewardModule.h"
#include "modules/scene/SceneModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// A player who has never recharged.
struct PayTest : OnlineWorld {
    PayTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "effect"});
        ModuleManager::setFactories({{"pay", &ModuleManager::create<PayModule>}});
        PlatformManager::channelData->isPay = 1;
        PlatformManager::channelData->isVip = 1;
    }
    void open() {
        ModuleManager::openByClass<PayModule>(false);
        player.wait(0.5);
    }
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }
};

// Three payments arrive while the player is in the city. Nothing may interrupt him there; the next
// opening tells of them together, and the one after that is silent again.
TEST_F(PayTest, PaymentsWhileItIsClosedAreToldOnceAtTheNextOpening) {
    open();
    ModuleManager::closeAllModule();
    for (const int type : {0, 1, 1})
        sandbox.push(PayCmd::FINISH_PAY, Value::dictionary({{"type", type}}));
    player.wait(3);
    EXPECT_FALSE(player.sees("Continue"));
    open();
    EXPECT_TRUE(player.sees("Continue"));
    ModuleManager::closeAllModule();
    open();
    EXPECT_FALSE(player.sees("Continue"));
}

TEST_F(PayTest, TheOfferForTheFirstRechargeGoesWithIt) {
    open();
    // The purchase is started by an event at the view instead of a tap on a product.
    ModuleManager::getViewByName("pay")->dispatchEventWith("BuyRedDiamond", true, "1");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("maxPrice"));
    sandbox.push(PayCmd::FINISH_PAY, Value::dictionary({{"type", 1}}));
    player.wait(3);
    EXPECT_TRUE(player.sees("Continue"));
    EXPECT_FALSE(player.sees("maxPrice"));
}

TEST_F(PayTest, TheOfferGoesAlsoWhenTheNewsIsLostWithTheLine) {
    open();
    ModuleManager::closeAllModule();
    // Entering again tells of the payment.
    DataManager::userData->first_pay_flag->flag = 1;
    // No message was pushed here, so the opening has to read the flag from the player's data and
    // mark every product accordingly.
    open();
    const auto* const model = static_cast<PayModel*>(ModuleManager::getModelByName("pay"));
    EXPECT_FALSE(model->isFirstPayDue());
    for (const Value& product : model->payCollection()->items())
        EXPECT_EQ(product.as<PayData>()->pay_first, 1);
}

// The window has already been opened with an empty list, so its model must take up the new list
// instead of keeping the old one.
TEST_F(PayTest, AListThatComesLateIsShownAtTheNextOpening) {
    DataManager::analysisPayXML(XmlElement::parse("<Data/>"));
    open();
    EXPECT_FALSE(player.sees("Buy"));
    ModuleManager::closeAllModule();
    DataManager::analysisPayXML(XmlElement::parse("<Data><pay id='0' pay_id='a' pay_value='300' desc='$3'/>"
                                                  "<pay id='7' pay_id='b' pay_value='1280' desc='$9'/>"
                                                  "<pay id='1' pay_id='c' pay_value='60' desc='$1'/></Data>"));
    open();
    const auto* const model = static_cast<PayModel*>(ModuleManager::getModelByName("pay"));
    std::string order;
    for (const Value& product : model->payCollection()->items())
        order += product.as<PayData>()->pay_id;
    // The products are sorted by pay_value: c with 60, a with 300, b with 1280. Sorted by id they
    // would read "acb", and in the order of the list "abc".
    EXPECT_EQ(order, "cab");
}

// The flag goes from 1, when the gift is due, to 2, when it has been taken. Before the recharge
// the button offers to recharge, and the gift must not be requested.
TEST_F(PayTest, TheGiftWaitsForTheFirstRecharge) {
    ModuleManager::registerModule<SceneModule>();
    ModuleManager::openByClass<PayRewardModule>();
    player.wait(0.5);
    player.savePicture("first-gift");
    player.tap("Collect");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Recharge now to collect"));
    player.tap("Cancel");
    EXPECT_TRUE(sandbox.received(VipCmd::GET_FIRST_PAY).empty());
    ModuleManager::closeAllModule();

    // Set on the server's side while the window is closed, so the next opening has to find out
    // about it.
    sandbox.state().set("player.first_pay_flag.flag", 1);
    ModuleManager::openByClass<PayRewardModule>();
    player.wait(0.5);
    player.tap("Collect");
    player.wait(0.5);
    player.savePicture("first-gift-taken");
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("×100"));
    EXPECT_EQ(owned("player.first_pay_flag.flag"), 2);
    // With the gift taken, its button leaves the city and the window closes by itself.
    EXPECT_FALSE(player.sees(CityKeys::rechargeGift));
    EXPECT_FALSE(ModuleManager::showingWindow());
}

}
