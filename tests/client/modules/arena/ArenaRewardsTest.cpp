/*
 * Tests the arena's shop and rewards at two depths. One fixture opens the whole arena module and
 * taps through it, with the award list and shop offers set in the sandbox; the other puts single
 * popups on the stage and sends requests straight to a reward model. In both, a prepared answer
 * takes the place of the local server's own and must be set before the request that fetches it.
 * Where a test sets none, the local server's figures are shown.
 */
#include "data/FeatureLinks.h"
#include "modules/arena/ArenaModule.h"
#include "modules/arena/rewards/ArenaPersonalGoals.h"
#include "modules/arena/rewards/ArenaPointPopup.h"
#include "modules/rank/RankModule.h"
#include "support/OnlineWorld.h"
#include "ui/shop/TowerShopItemData.h"

using namespace game;

namespace {

Value success(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    const Value reply = Value::dictionary(fields);
    // The dictionary is completed after it was built, because the fields come as a list that
    // cannot be added to; reply being const does not stop this.
    reply.asDictionary()->set("actionResult", Value::dictionary({{"result", 1}, {"msg", ""}}));
    return reply;
}

Value award(const char* title, int silver, int garnets, int medals, const char* item = "") {
    return Value::dictionary(
        {{"awardD", title}, {"awardS", silver}, {"awardG", garnets}, {"awardM", medals}, {"awardE", item}});
}

// open is the state as the server tells it; the model may raise a 0 to 2, as
// TheRowOfTheLastOfferIsRevealed shows.
Value offer(int type, int id, int price, int open, int level = 0) {
    return Value::dictionary(
        {{"shop_type", type}, {"item_id", id}, {"need_money", price}, {"open", open}, {"need_lv", level}});
}

/// The encounter arena's hall, whose server pays and sells what the test wants.
struct ArenaRewardsTest : OnlineWorld {
    ArenaRewardsTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "hero"});
        // Without this the arena has no hall, and the texts that the tests look for there, such as
        // Quick Join, would not appear.
        DataManager::isMultiuser = 1;
        module = ModuleManager::registerModule<ArenaModule>();
        model = static_cast<ArenaModel*>(module->model())->rewards;
        sandbox.answer(ArenaCmd::ARENA_OPEN_HALL, Value::dictionary({{"roomList", Value::array()}}));
        const Value week = Value::dictionary({{"type_id", 2},
                                              {"award_1", award("Rank 1", 0, 300, 500, "1111082,1")},
                                              {"award_2", award("Rank 2", 20000, 200, 400, "1111081,1")},
                                              {"award_3", award("Rank 3-10", 0, 100, 300, "999,1")},
                                              {"award_4", award("Rank 11-50", 10000, 50, 200)},
                                              {"award_5", award("Rank 51-200", 5000, 0, 100)},
                                              {"award_6", award("Rank 201-1000", 500, 0, 20)}});
        sandbox.answer(ArenaCmd::SPORT_AWARD, success({{"awardListVO", Value::array({week})}}));
        // With one offer told as open, the first row of three shows its prices, while 30000, the
        // fourth, stays hidden.
        sell({offer(1, 225, 999, 1), offer(1, 238, 1500, 0), offer(1, 311, 25000, 0), offer(1, 417, 30000, 0),
              offer(2, 1111082, 1234, 0, 50)},
             2600);
    }
    void sell(std::vector<Value> offers, int medals) {
        sandbox.answer(ArenaCmd::OPEN_MEDAL_SHOP,
                       success({{"medal", medals}, {"shopListVO", Value::array(std::move(offers))}}));
    }
    void open() {
        ModuleManager::openByView(module->view(), false);
        player.wait(0.5);
    }

    ArenaModule* module = nullptr;
    Ref<ArenaRewardModel> model;
};

TEST_F(ArenaRewardsTest, ShowsWhatIsPaidAndSold) {
    open();
    player.tap("Arena Shop");
    player.wait(0.5);
    EXPECT_EQ(asked(ArenaCmd::OPEN_MEDAL_SHOP), 1u);
    player.savePicture("arena-shop");
    for (const char* const text : {"Moss Druid", "999", "1.5k", "25k", "???", "Heron Wings"})
        EXPECT_TRUE(player.sees(text)) << text;
    EXPECT_FALSE(player.sees("30k")) << "not revealed yet";
    // Left of its price.
    const Point secret = player.find("???")->localToGlobal({});
    player.tapAt(secret.x - 60, secret.y);
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Exit")) << "no tip tells what it is";

    player.tap("Rewards");
    player.wait(0.3);
    player.savePicture("arena-rewards");
    EXPECT_TRUE(player.sees("Heron Wings"));
    EXPECT_TRUE(player.sees("x20000"));
    // A part of an award that is 0 is left out rather than shown as x0.
    EXPECT_FALSE(player.sees("x0"));
    player.tap("close");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Quick Join"));
    // Still one: going from the shop to the rewards did not fetch the offers again.
    EXPECT_EQ(asked(ArenaCmd::OPEN_MEDAL_SHOP), 1u);
}

TEST_F(ArenaRewardsTest, APurchaseBringsTheNextOffer) {
    sell({offer(1, 225, 999, 1)}, 2600);
    open();
    player.tap("Arena Shop");
    player.wait(0.5);
    const auto buy = [this] {
        player.tap("Exchange");
        player.wait(0.3);
        player.tap("Max");
        player.tap("OK");
        player.wait(0.5);
    };
    sandbox.answer(ArenaCmd::BUY_MEDAL_ITEM, Value::dictionary({{"result", 0}, {"msg", "Sold out."}}));
    buy();
    EXPECT_TRUE(player.sees("Sold out."));
    // A refused purchase leaves the offers as they are, so the shop is not asked for again.
    EXPECT_EQ(asked(ArenaCmd::OPEN_MEDAL_SHOP), 1u);
    player.wait(3);

    sandbox.answer(ArenaCmd::BUY_MEDAL_ITEM, Value::dictionary({{"result", 1}, {"msg", "It is yours."}}));
    // Max takes as many as the medals pay for: 2600 / 999 gives 2, which costs 1998 and leaves the
    // 602 told here.
    sell({offer(1, 225, 999, 2), offer(1, 238, 1500, 1)}, 602);
    buy();
    player.savePicture("arena-shop-bought");
    EXPECT_EQ(last(ArenaCmd::BUY_MEDAL_ITEM)["item_id"].toInt(), 225);
    EXPECT_EQ(last(ArenaCmd::BUY_MEDAL_ITEM)["num"].toInt(), 2);
    EXPECT_TRUE(player.sees("It is yours."));
    EXPECT_TRUE(player.waitFor("602"));
    EXPECT_EQ(asked(ArenaCmd::OPEN_MEDAL_SHOP), 2u);
}

// Offers stand in rows of three. The last one told as 1 decides the row, and the zeros up to the
// end of that row become 2: with 1, 0, 0, 0, 0, 0 the second and third change, and with a fourth 1
// the fifth and sixth do. A full row reveals nothing of the next, a short row ends with the list,
// and without a 1 nothing changes.
TEST_F(ArenaRewardsTest, TheRowOfTheLastOfferIsRevealed) {
    struct Case {
        std::vector<int> told;
        std::vector<int> shown;
    };
    for (const Case& each :
         {Case{{1, 0, 0, 0, 0, 0}, {1, 2, 2, 0, 0, 0}}, Case{{1, 1, 1, 0, 0, 0}, {1, 1, 1, 0, 0, 0}},
          Case{{1, 1, 1, 1, 0, 0}, {1, 1, 1, 1, 2, 2}}, Case{{1, 0}, {1, 2}}, Case{{0, 0}, {0, 0}}}) {
        std::vector<Value> offers;
        for (const int state : each.told)
            offers.push_back(offer(1, 225, 10, state));
        sell(std::move(offers), 5);
        model->request("openMedalShop");
        player.wait(0.3);
        std::vector<int> shown;
        for (const Value& good : model->allShopItemCollection()->items())
            shown.push_back(good.as<TowerShopItemData>()->open);
        EXPECT_EQ(shown, each.shown);
    }
}

TEST_F(ArenaRewardsTest, WhoComesForTheRewardsGoesBackToTheSkyCity) {
    // Any other feature will do as the city.
    ModuleManager::setFactories({{"skyCity", &ModuleManager::create<RankModule>}});
    sandbox.answer(NoticeBoardCmd::GET_RANK_INFO, Value::dictionary());
    // Has its effect when the arena opens, so it is set before; closing the rewards clears it
    // again.
    FeatureLinks::current().isArenaOpeningRewards = true;
    open();
    EXPECT_TRUE(player.sees("Moss Druid"));
    EXPECT_EQ(asked(ArenaCmd::ARENA_OPEN_HALL), 0u);
    EXPECT_EQ(asked(ArenaCmd::OPEN_MEDAL_SHOP), 1u);
    player.tap("close");
    player.wait(0.5);
    // A text of the rank window, which is registered under the city's name.
    EXPECT_TRUE(player.sees("Daily refresh"));
    EXPECT_FALSE(FeatureLinks::current().isArenaOpeningRewards);
}

/// What no screen shows yet, against the rewards that the local server pays.
struct ArenaGoalsTest : OnlineWorld {
    ArenaGoalsTest() {
        loadAtlases({"modulesUI2"});
        model->initialize();
    }
    // Runs before the base class is torn down, so the model is disposed of while the world still
    // exists.
    ~ArenaGoalsTest() override { model->dispose(); }
    void show(const Ref<Control>& view, const char* service) {
        // The view is on the stage before the request goes out, so it has to follow the model when
        // the answer comes.
        CustomPopUpManager::addDimmed(view);
        model->request(service);
        player.wait(0.5);
    }

    const Ref<ArenaRewardModel> model = make<ArenaRewardModel>();
};

TEST_F(ArenaGoalsTest, ListsWhatEachPeriodPays) {
    show(make<ArenaPointPopup>(model), "ArenaRankAward");
    player.savePicture("arena-points");
    EXPECT_TRUE(player.sees("the week is paid"));
    EXPECT_TRUE(player.sees("Places 31 to 100"));
}

TEST_F(ArenaGoalsTest, ShowsWhatMorePointsWouldEarn) {
    const auto goals = make<ArenaPersonalGoals>(model);
    show(goals, "GET_RANK_AWARD");
    player.savePicture("arena-goals");
    EXPECT_TRUE(player.sees("Beat a score of"));
    EXPECT_FALSE(player.sees("light1"));

    // Each digit of light names one light: "13" shows light1 and light3 but not light2.
    const auto tell = [&](int score, int rank, const char* light) {
        sandbox.answer(ArenaCmd::GET_RANK_AWARD,
                       success({{"awardListVO", Value::dictionary({{"score", score},
                                                                   {"myRank", rank},
                                                                   {"light", light},
                                                                   {"next_mon", award("", 0, 2500, 0)}})}}));
        model->request("GET_RANK_AWARD");
        player.wait(0.3);
    };
    tell(0, 900, "13");
    player.savePicture("arena-goals-light");
    EXPECT_TRUE(player.sees("×2.50k"));
    EXPECT_TRUE(player.sees(">1<")) << "there is no score of 0 to beat";
    EXPECT_TRUE(player.sees("light1") && !player.sees("light2") && player.sees("light3"));
    tell(5000, 1, "");
    player.savePicture("arena-goals-best");
    EXPECT_TRUE(player.sees("You are number one!"));
    EXPECT_FALSE(player.sees("Beat a score of"));

    // A refusal takes the earlier goals away, and its message is not shown.
    sandbox.answer(ArenaCmd::GET_RANK_AWARD,
                   Value::dictionary({{"actionResult", Value::dictionary({{"result", 0}, {"msg", "No."}})}}));
    model->request("GET_RANK_AWARD");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("You receive no rewards"));
    EXPECT_FALSE(player.sees("No."));
}

}
