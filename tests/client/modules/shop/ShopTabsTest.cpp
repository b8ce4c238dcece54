#include "modules/cards/CardModule.h"
#include "modules/shop/ShopModule.h"
#include "support/OnlineWorld.h"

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

TEST_F(ShopTabsTest, SapphiresBuyItemsAndCards) {
    sandbox.answer(
        "4-29",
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
    EXPECT_EQ(last("4-30")["shop_type"], Value(1));
    sandbox.behave();
}

}
