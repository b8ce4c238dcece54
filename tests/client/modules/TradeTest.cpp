/*
 * Tests the sending, speeding up and collecting of caravans, and the exchange of their points. The
 * fixture builds server states by hand, queues them for a command and opens the window. Because
 * such a state can arrive with many replies, the tests place one between a request and its reply
 * to check that rewards are asked for once and shown as they were. Requests made without the
 * window, and replies that fail or never come, are covered too.
 */
#include "modules/scene/SceneModule.h"
#include "modules/trade/TradeModule.h"
#include "modules/tradeConversion/TradeConversionModule.h"
#include "support/OnlineWorld.h"
#include "ui/rewards/RewardListTip.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The player may send three caravans; the second quality is on offer.
struct TradeTest : OnlineWorld {
    TradeTest() {
        loadAtlases({"guide", "modulesUI2", "modulesUI3"});
        ModuleManager::registerModule<SceneModule>();
    }

    void open() {
        trade = ModuleManager::openByClass<TradeModule>(false);
        player.wait(0.5);
    }
    void answer(const char* button) {
        player.wait(0.3);
        player.tap(button);
        player.wait(0.5);
    }
    // Valid only after open(), which sets the pointer it goes through.
    TradeWin& win() { return *static_cast<TradeView*>(trade->view())->tradeWin(); }
    // The tests use status 2 with no time left for a caravan that has arrived and status 1 for one
    // on its way. The awards share one kind, so their amounts can be added up.
    static Value caravan(int status, int secondsLeft, int reward) {
        const Value award = Value::dictionary({{"award_type", 1}, {"award_id", 0}, {"num", reward}});
        return Value::dictionary({{"status", status},
                                  {"car_quality", 1},
                                  {"left_time", secondsLeft},
                                  {"time_consume", 100},
                                  {"award_list", Value::array({award})}});
    }
    static Value state(int quality, std::vector<Value> caravans) {
        // Entries in braces are evaluated from left to right, so the status is read before the
        // list is moved away. With car_list placed first, empty() could look at a list already
        // moved from.
        return Value::dictionary({{"actionresult", sandbox::head(2)},
                                  {"quality", quality},
                                  {"status", caravans.empty() ? 0 : 1},
                                  {"car_list", Value::array(std::move(caravans))}});
    }

    TradeModule* trade = nullptr;
};

TEST_F(TradeTest, ACaravanGoesAndComesBack) {
    open();
    player.savePicture("trade");
    const int silver = DataManager::userData->silver;
    player.tap("Start");
    player.wait(0.3);
    player.savePicture("trade-start");
    answer("OK");
    EXPECT_TRUE(player.sees("Current escorts: 1"));
    EXPECT_TRUE(player.sees("Continue"));
    player.savePicture("trade-travelling");

    // Two impatient taps pay once.
    ASSERT_TRUE(player.sees("Finish all"));
    // The event is dispatched straight to the popup twice, so that the second press comes before
    // any reply to the first.
    win().tradePopup()->show({.event = "speedUp"});
    for (int i = 0; i < 2; ++i)
        win().tradePopup()->dispatchEventWith("speedUp");
    player.wait(1);
    EXPECT_EQ(asked(MotorcadeCmd::SPEED_UP), 1u);
    EXPECT_EQ(asked(MotorcadeCmd::GET_AWARD), 1u);
    EXPECT_TRUE(player.sees("EXP cards are stored"));
    player.savePicture("trade-rewards");
    // The silver was noted before the caravan started, so the difference covers the whole journey.
    EXPECT_EQ(DataManager::userData->silver, silver + 3000);
    player.tap("close");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("EXP cards are stored"));
    EXPECT_TRUE(player.sees("Start"));
}

TEST_F(TradeTest, WhatHasArrivedIsCollectedOnceAndShownAsItWas) {
    // Two caravans have arrived and one is still travelling, so the reward is 111 + 222 = 333, and
    // the 5 is left out.
    sandbox.answer(MotorcadeCmd::OPEN_TRADE, state(2, {caravan(2, 0, 111), caravan(1, 60, 5), caravan(2, 0, 222)}));
    sandbox.answer(MotorcadeCmd::GET_AWARD, Value::dictionary({{"actionresult", sandbox::head(2)}}));
    sandbox.misbehave(MotorcadeCmd::GET_AWARD, Fault::Late);
    open();
    EXPECT_EQ(asked(MotorcadeCmd::GET_AWARD), 1u);
    // Another state comes before the reply, and after it there is nothing left.
    sandbox.answer(MotorcadeCmd::ADD_TRADE, state(2, {caravan(2, 0, 999)}));
    // Brings in a state with an arrived caravan worth 999 while the collection is pending. It must
    // neither cause a second request nor change the amount shown later.
    win().dispatchEventWith("addTradeRequest", true);
    player.wait(0.3);
    sandbox.answer(MotorcadeCmd::OPEN_TRADE, state(2, {}));
    sandbox.release();
    player.wait(0.5);
    EXPECT_EQ(asked(MotorcadeCmd::GET_AWARD), 1u);
    EXPECT_TRUE(player.sees("333")) << "amounts of one kind are added up";
    player.tap("close");
    player.wait(0.3);

    // An opening draws the old state, and collects by the new one.
    sandbox.answer(MotorcadeCmd::OPEN_TRADE, state(2, {caravan(2, 0, 1)}));
    sandbox.misbehave(MotorcadeCmd::GET_AWARD, Fault::Refuse, 0);
    for (int i = 0; i < 2; ++i) {
        ModuleManager::closeAllModule();
        player.wait(3);
        // Counts each opening by itself: a refused collection is tried again at the next opening,
        // but only once within it.
        sandbox.forgetReceived();
        open();
        EXPECT_EQ(asked(MotorcadeCmd::GET_AWARD), 1u);
    }
}

TEST_F(TradeTest, TheLightStopsAtTheNewestCaravan) {
    sandbox.answer(MotorcadeCmd::OPEN_TRADE, state(2, {}));
    open();
    // The light is sent towards quality 5, and the state with quality 4 arrives while it is still
    // running. The newer state has to win, which shows as L4.
    sandbox.answer(MotorcadeCmd::REFRESH_QUALITY, state(5, {}));
    player.tap("Refresh");
    player.wait(0.4);
    player.tap("Call");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Summon")) << "the best one may be here already";
    sandbox.answer(MotorcadeCmd::BEGIN_TRADE, state(4, {caravan(1, 90, 1)}));
    win().dispatchEventWith("beginTradeRequest", true);
    player.wait(2);
    EXPECT_TRUE(player.sees("Quality: L4"));
    EXPECT_TRUE(player.sees("Current escorts: 1")) << "a caravan that was just sent stays";

    sandbox.misbehave(MotorcadeCmd::REFRESH_QUALITY, Fault::Refuse);
    player.tap("Refresh");
    player.wait(3);
    player.tap("Refresh");
    player.wait(2);
    // One refresh was answered, one refused and one tried again. The refusal must not block the
    // button.
    EXPECT_EQ(asked(MotorcadeCmd::REFRESH_QUALITY), 3u);
    EXPECT_TRUE(player.sees("Quality: L5"));
    // A passing light needs a timer again and again at short intervals. Twenty samples 0.05 apart
    // look for one long stretch with nothing due, which exists only once the light has stopped.
    double longestSleep = 0;
    for (int i = 0; i < 20; ++i) {
        player.wait(0.05);
        longestSleep = std::max(longestSleep, Timer::nextDue() - Timer::now());
    }
    EXPECT_GT(longestSleep, 75) << "a light still passes";
}

TEST_F(TradeTest, WithoutAnAnswerTheWindowCanBeClosed) {
    sandbox.misbehave(MotorcadeCmd::OPEN_TRADE, Fault::Silent, 0);
    open();
    player.savePicture("trade-unknown");
    EXPECT_TRUE(player.sees("Start"));
    player.wait(21);
    // The state never arrived, so Start must send nothing, while close still has to work.
    player.tap("Start");
    player.tap("close");
    player.wait(0.3);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    EXPECT_EQ(asked(MotorcadeCmd::BEGIN_TRADE), 0u);
}

TEST_F(TradeTest, BeforeItIsOpenedItOnlyWaitsForTheCaravans) {
    struct Case {
        int status;
        int secondsLeft;
        std::size_t requests;
    };
    // A caravan on its way is asked about at registration and again when its time is up, which
    // makes 2. The second reply names 2 seconds once more and must not lead to a third request.
    // With no time left or no caravan out, the first request is the only one.
    for (const Case& at : {Case{1, 2, 2}, {1, 0, 1}, {0, 2, 1}}) {
        const Value reply = state(1, {});
        // The set reaches the dictionary held by the value, so the reply changes although it is
        // const.
        reply.asDictionary()->set("status", at.status);
        reply.asDictionary()->set("left_time", at.secondsLeft);
        sandbox.answer(MotorcadeCmd::OPEN_TRADE, reply);
        sandbox.forgetReceived();
        // The first request is made on registration, so the module has to be removed and
        // registered anew for each case.
        ModuleManager::removeModule<TradeModule>();
        ModuleManager::registerModule<TradeModule>();
        player.wait(4.5);
        EXPECT_EQ(asked(MotorcadeCmd::OPEN_TRADE), at.requests) << at.status << ", " << at.secondsLeft;
    }
    // An award pushed by the server is announced even though the window was never opened.
    sandbox.push(MotorcadeCmd::PUSH_AWARD, Value::dictionary({{"award_type", 2}, {"award_id", 20002}, {"num", 3}}));
    EXPECT_TRUE(player.waitFor("You have received", 1));
}

TEST_F(TradeTest, PointsAreTradedForTheCardOncePerPress) {
    sandbox.state().set("caravans.points", 450);
    const auto exchange = ModuleManager::registerModule<TradeConversionModule>();
    // The view is added to the layer by hand, because registering a module alone does not show it.
    LayerManager::window()->addChild(exchange->view());
    player.wait(0.5);
    EXPECT_TRUE(player.sees("My Caravan Points:450"));
    EXPECT_TRUE(player.sees("Requires 200"));
    // With 450 points at 200 each, two exchanges could be paid for. Only the pending request holds
    // back the second press, and 250 points remain instead of 50.
    for (int i = 0; i < 2; ++i)
        exchange->view()->dispatchEventWith("getPointAwardRequest");
    player.wait(0.5);
    EXPECT_EQ(asked(MotorcadeCmd::GET_POINT_AWARD), 1u);
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("My Caravan Points:250"));
}

}
