/*
 * Checks the shops and the card packs against a simulated world that runs without a client. Each
 * test sets balances directly in the world's state, sends a request through answer(), and compares
 * the reply with what the state holds afterwards. The purchases run from a table, with a new world
 * for each row, so that no sale can affect the next.
 */
#include "engine/base/Strings.h"
#include "engine/formats/Json.h"
#include "sandbox/Home.h"
#include "sandbox/World.h"

#include <gtest/gtest.h>

using namespace engine;
using namespace game;

namespace {

struct Case {
    // Printed when a check of this row fails, since all the rows share the same loop.
    const char* what;
    MessageType type;
    const char* request;
    /// What is left of 1000; all of it after a refusal.
    int left;
};

constexpr const char* balances[] = {"player.medal", "player.sum_score", "tower.tokens"};

TEST(ShopTest, NothingIsSoldForLessThanItsPrice) {
    // The price of one follows from what is left: two of 1068 cost 120, so 60 each, and 17 of them
    // would cost 1020, just over 1000. The last row asks for 14316558 at 300 each, which is
    // 4294967400; cut to 32 bits that would be 104, a sum the player could pay.
    constexpr Case cases[] = {
        {"a card for medals", ArenaCmd::BUY_MEDAL_ITEM, R"({"item_id": 1068, "num": 2, "shop_type": 1})", 880},
        {"an item for medals", ArenaCmd::BUY_MEDAL_ITEM, R"({"item_id": 1111328, "num": 1, "shop_type": 2})", 960},
        {"a card for honour", RankArenaCmd::ATHLETICS_BUY_SHOP, R"({"item_id": 830, "num": 2, "shop_type": 1})", 700},
        {"an item for honour", RankArenaCmd::ATHLETICS_BUY_SHOP, R"({"item_id": 1111058, "num": 3, "shop_type": 2})",
         820},
        {"a card for tokens", TowerCmd::BUY_SHOP_ITEM, R"({"item_id": 846, "num": 1})", 700},
        {"an item for tokens", TowerCmd::BUY_SHOP_ITEM, R"({"item_id": 1111059, "num": 2})", 760},
        {"not open yet", ArenaCmd::BUY_MEDAL_ITEM, R"({"item_id": 877, "num": 1, "shop_type": 1})", 1000},
        {"a level too high", RankArenaCmd::ATHLETICS_BUY_SHOP, R"({"item_id": 1111090, "num": 1, "shop_type": 2})",
         1000},
        {"unknown", RankArenaCmd::ATHLETICS_BUY_SHOP, R"({"item_id": 1, "num": 1})", 1000},
        {"less than nothing", RankArenaCmd::ATHLETICS_BUY_SHOP, R"({"item_id": 830, "num": -1})", 1000},
        {"too many", ArenaCmd::BUY_MEDAL_ITEM, R"({"item_id": 1068, "num": 17, "shop_type": 1})", 1000},
        {"so many that the price has no room in a number", TowerCmd::BUY_SHOP_ITEM,
         R"({"item_id": 846, "num": 14316558})", 1000},
    };
    for (const Case& one : cases) {
        sandbox::World world{{.application = sandbox::home().parent_path()}};
        for (const char* const balance : balances)
            world.state.set(balance, 1000);
        const Value request = json::parse(one.request);
        // Looks the item up anew at each call, first among the cards and then in the bag, because
        // a sale may add the entry; an item in neither place counts as 0.
        const auto held = [&] {
            const Dictionary* const card = world.state.find("cards", "cid", request["item_id"]);
            const Dictionary* const item = world.state.find("bag", "item_id", request["item_id"]);
            return card ? card->get("num").toInt() : item ? item->get("num").toInt() : 0;
        };
        const int before = held();
        const bool isSold = world.answer(one.type, request)["result"].toInt() == 1;
        EXPECT_EQ(isSold, one.left < 1000) << one.what;
        EXPECT_EQ(held() - before, isSold ? request["num"].toInt() : 0) << one.what;
        int left = 0;
        for (const char* const balance : balances)
            left += world.state.number(balance);
        // The three balances begin at 3000 together, so a sale for 120 must leave 2880, which is
        // 2000 + 880.
        EXPECT_EQ(left, 2000 + one.left) << one.what;
    }
}

TEST(ShopTest, TheFirstPackOfAKindHasOneOfItsBestCards) {
    constexpr int topStars = 6;
    sandbox::World world{{.application = sandbox::home().parent_path()}};
    world.state.set("player.gold", 100000);
    // Tears one pack and looks up each card id of the comma-separated reply in the card table; one
    // with lv 6 is enough.
    const auto hasTopCard = [&world] {
        const Value torn =
            world.answer(CardSetCmd::TEAR_PACKAGE, json::parse(R"({"p_id": 5, "b_type": 2, "is_ten": 0})"));
        const std::vector<std::string> cards = split(torn["cardStrInfoVO"].text(), ",");
        return std::ranges::any_of(cards, [&world](const std::string& id) {
            return world.row("card", Value(id).toInt()).wholeInt("lv") == topStars;
        });
    };
    int later = 0;
    for (int i = 0; i < 10; ++i) {
        // With "has" back at 0 the next pack counts as the first of its kind, so it must hold a
        // top card. The second one in the same round gets no such reset.
        world.state.find("packs.shop", "id", 5)->set("has", 0);
        EXPECT_TRUE(hasTopCard());
        later += hasTopCard();
    }
    // At least one of the ten later packs must lack a top card, or the promise would not be
    // limited to the first.
    EXPECT_LT(later, 10);
}

}
