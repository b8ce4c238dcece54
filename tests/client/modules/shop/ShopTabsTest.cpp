/*
 * Taps through the shop as a player would, then compares the texts on the screen with the player's
 * stock and with the requests that reached the sandbox server. The fixture opens the shop before a
 * test body runs, and choose() switches tabs with a pause for loading and drawing. Price labels
 * serve as tap targets too, so a wrongly rounded price breaks the purchase that follows.
 */
#include "core/SoundManager.h"
#include "modules/cards/CardModule.h"
#include "modules/shop/ShopModule.h"
#include "support/OnlineWorld.h"
#include "support/RunLoop.h"

#include <SDL_mixer.h>

using namespace game;
using sandbox::Fault;

namespace {

struct ShopTabsTest : OnlineWorld {
    ShopTabsTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "modulesUI5", "effect"});
        ModuleManager::registerModule<CardModule>();
        shop = ModuleManager::openByClass<ShopModule>();
        player.wait(0.3);
    }
    void choose(const char* tab) {
        player.tap(tab);
        player.wait(1.5);
    }
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }

    ShopModule* shop = nullptr;
};

TEST_F(ShopTabsTest, ItemsAreSoldAtADiscount) {
    choose("Items");
    player.savePicture("shop-items");
    EXPECT_TRUE(player.sees("1 / 2"));
    EXPECT_TRUE(player.sees("208")) << "80 % of 260";
    const int garnets = owned("player.gold");
    player.tap("102");
    player.wait(0.3);
    player.tap("Max");
    player.tap("OK");
    player.tapAt(500, 400);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Quantity:"));
    EXPECT_EQ(asked(SmithyCmd::BUY_ITEM), 1u);
    // Max buys as many as the garnets allow, by integer division. With 1000 garnets that is 9
    // pieces for 918, and 82 remain.
    EXPECT_EQ(owned("player.gold"), garnets - garnets / 102 * 102) << "102 and not 103";
    EXPECT_EQ(asked(SmithyCmd::GET_ITEM_LIST), 1u);
    player.wait(3);
    choose("Packs");
    choose("Items");
    EXPECT_EQ(asked(SmithyCmd::GET_ITEM_LIST), 2u);
}

TEST_F(ShopTabsTest, SapphiresBuyItemsAndCards) {
    // The two kinds round differently: 99.2 of type 2 is shown as 100, 98.8 of type 1 as 98. The
    // tap on 98 must therefore send shop_type 1.
    sandbox.answer(
        CardSetCmd::BLUE_OPEN_SHOP,
        Value::dictionary(
            {{"shopListVO",
              Value::array(
                  {Value::dictionary({{"shop_type", 2}, {"item_id", 1111060}, {"need_money", 99.2}, {"need_lv", 99}}),
                   Value::dictionary({{"shop_type", 1}, {"item_id", 27}, {"need_money", 98.8}, {"need_lv", 99}})})}}));
    choose("Sapphire");
    EXPECT_TRUE(player.sees("100"));
    player.tap("98");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.3);
    EXPECT_EQ(last(CardSetCmd::BLUE_BUY_SHOP)["shop_type"], Value(1));
    sandbox.behave();
}

TEST_F(ShopTabsTest, TheMachineGivesACardForPoints) {
    sandbox.misbehave(CardSetCmd::CHANGE_CARD_LIST, Fault::Late);
    choose("Lotto");
    EXPECT_TRUE(player.sees("0 points/draw"));
    sandbox.release();
    player.wait(0.3);
    player.savePicture("shop-machine");
    EXPECT_TRUE(player.sees("8 points/draw"));
    player.tapAt(670, 340);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("8 points/draw"));
    EXPECT_TRUE(player.sees("16")) << "the points are gone at once";
    player.wait(4);
    player.savePicture("shop-machine-running");
    // With the waits above, this is 11.3 seconds after the tap, when the drawn card has to be
    // visible.
    player.wait(6.8);
    player.savePicture("shop-machine-card");
    EXPECT_TRUE(player.sees("Ability"));
    EXPECT_EQ(asked(CardSetCmd::CHANGE_CARD), 1u);
    player.tapAt(5, 5);
    player.wait(0.3);
    EXPECT_TRUE(player.sees("8 points/draw"));

    for (const Fault fault : {Fault::Refuse, Fault::Silent}) {
        sandbox.misbehave(CardSetCmd::CHANGE_CARD, fault);
        player.tapAt(670, 340);
        // A refusal shows at once, but silence has to outlast the client's patience before the
        // machine offers a draw again.
        player.wait(fault == Fault::Silent ? 21 : 3);
        EXPECT_TRUE(player.sees("8 points/draw"));
    }
    ResourceManager::instance().enqueue(GameConfig::soundUrl + std::string("tearPackage.mp3"));
    loadQueue();
    SoundManager::init(0, 1);
    player.tapAt(670, 340);
    player.wait(1);
    // Mix_Playing(-1) counts the channels in use on the whole mixer, so 1 is the machine's sound
    // alone.
    EXPECT_EQ(Mix_Playing(-1), 1);
    player.wait(2);
    choose("Items");
    EXPECT_TRUE(runLoopUntil([] { return Mix_Playing(-1) == 0; }, std::chrono::seconds(2))) << "nor is it heard";
    SoundManager::reset();
    // At least 13.5 seconds have passed since the tap, more than the 11.3 a card needed above, so
    // a card still to come would be noticed.
    player.wait(9);
    EXPECT_FALSE(player.sees("Ability"));
    EXPECT_TRUE(player.sees("You have received")) << "he is told what he has drawn";
    player.tapAt(5, 5);
    choose("Lotto");
    EXPECT_TRUE(player.sees("8 points/draw"));
}

}
