/*
 * Plays the lottery from the open prizes through the deal to the single draws, on a server whose
 * counters and faults each test sets. Every test calls start() to deal the cards face down and
 * most then turn some with pick(). The checks compare what lies on the table with the server's
 * gold, its record of picks and the number of draw requests.
 */
#include "modules/luckyDraw/LuckyDrawModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

/// The lottery, with three free draws before the first paid one.
struct LuckyDrawTest : OnlineWorld {
    LuckyDrawTest() {
        ModuleManager::openByClass<LuckyDrawModule>();
        player.wait(0.5);
    }
    // The wait covers the whole deal, since pick() needs the cards lying face down.
    void start() {
        player.tap("Go!");
        player.wait(3.8);
    }
    void pick(int place) {
        player.tap("card" + std::to_string(place));
        player.wait(0.4);
    }
    /// The card that lies there; 0 for a back.
    int cardAt(int place) {
        // A card lying face down has no data, which is what faces() relies on when it counts ids
        // other than 0.
        const auto card = static_cast<BaseCardItemRenderer*>(player.find("card" + std::to_string(place)))->dataVO();
        return card ? card->id : 0;
    }
    int faces() {
        int faces = 0;
        for (int place = 0; place < 10; ++place)
            faces += cardAt(place) != 0;
        return faces;
    }
};

TEST_F(LuckyDrawTest, CardsAreDrawnForNothingFirst) {
    player.savePicture("luckydraw-prizes");
    EXPECT_EQ(faces(), 10);
    EXPECT_TRUE(player.sees("Free draws：3"));
    start();
    EXPECT_EQ(faces(), 0);
    player.savePicture("luckydraw-dealt");

    const int gold = sandbox.state().get("player.gold").toInt();
    // These use up the three free draws, so gold stays as it was, and the fourth pick below costs
    // 20.
    for (const int place : {7, 0, 4})
        pick(place);
    EXPECT_EQ(faces(), 3);
    EXPECT_EQ(sandbox.state().get("player.gold").toInt(), gold);
    EXPECT_TRUE(player.sees("20")) << "the next one has a price";
    player.savePicture("luckydraw-priced");
    pick(1);
    EXPECT_EQ(sandbox.state().get("player.gold").toInt(), gold - 20);
    const std::vector<Value>& picks = sandbox.state().list("lottery.picks");
    ASSERT_EQ(picks.size(), 4u);
    // The server notes place and card of each draw; every one must show at the place that was
    // tapped.
    for (const Value& one : picks)
        EXPECT_EQ(cardAt(one["pos"].toInt()), one["cid"].toInt());

    const std::size_t draws = asked(CardSetCmd::LOTTERY_PROC);
    pick(7);
    EXPECT_TRUE(player.sees("close")) << "a card that lies open is explained";
    EXPECT_EQ(asked(CardSetCmd::LOTTERY_PROC), draws);
}

TEST_F(LuckyDrawTest, NobodyPaysUnseen) {
    sandbox.state().set("lottery.free", 0);
    start();
    EXPECT_TRUE(player.sees("20")) << "the first card of a deal costs as much as the others";
}

TEST_F(LuckyDrawTest, NothingIsOfferedOnceTheDrawsAreUsedUp) {
    sandbox.state().set("lottery.free", 0);
    // With no free draws and four bought, one more is left: the first pick still opens a card, the
    // second sends no request.
    sandbox.state().set("lottery.bought", 4);
    start();
    pick(3);
    EXPECT_EQ(faces(), 1);
    EXPECT_FALSE(player.sees("20"));
    const std::size_t draws = asked(CardSetCmd::LOTTERY_PROC);
    pick(5);
    EXPECT_EQ(asked(CardSetCmd::LOTTERY_PROC), draws);
}

TEST_F(LuckyDrawTest, ACardIsSeenThoughItsAnswerWasLost) {
    start();
    sandbox.misbehave(CardSetCmd::LOTTERY_PROC, Fault::Late);
    pick(3);
    EXPECT_EQ(faces(), 0);
    // The held answer is never released here, so the card has to turn up by itself within these 21
    // seconds.
    player.wait(21);
    EXPECT_EQ(faces(), 1);
}

TEST_F(LuckyDrawTest, WithoutADealThePrizesLieOpenAgain) {
    sandbox.misbehave(CardSetCmd::BEGIN_LOTTERY, Fault::Refuse);
    start();
    EXPECT_EQ(faces(), 10);
    start();
    EXPECT_EQ(faces(), 0) << "it can be tried again";
}

TEST_F(LuckyDrawTest, ADealThatIsLateIsWaitedFor) {
    sandbox.misbehave(CardSetCmd::BEGIN_LOTTERY, Fault::Late);
    start();
    EXPECT_EQ(faces(), 0);
    // Until the held answer is handed over the cards stay face down, and only then is a card
    // picked.
    sandbox.release();
    player.wait(0.3);
    pick(3);
    EXPECT_EQ(faces(), 1);
}

}
