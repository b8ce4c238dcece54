/*
 * Plays the luck shop against a sandbox server and checks the hand game in which a player haggles
 * over an offer. The fixture opens the shop; the tests then choose how the server answers, with a
 * prepared reply, a refusal, silence or a reply held back until release, and tap their way
 * through. Checks read the screen, the requests the server received, or the server's own state, so
 * client and server can be compared.
 */
#include "core/LayerManager.h"
#include "data/DataManager.h"
#include "modules/alchemy/AlchemyModule.h"
#include "modules/alchemy/smelting/SmeltFingerGuessing.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;
using sandbox::Fault;

namespace {

/// A player in the luck shop, of whose five places four are open.
struct LuckShopTest : OnlineWorld {
    // The level is set on both sides, client and server, before the shop opens. A fatal ASSERT
    // cannot be used in a constructor, so a shop that fails to open is merely recorded here.
    LuckShopTest() {
        loadAtlases({"modulesUI3", "effect"});
        DataManager::userData->level = 50;
        sandbox.state().set("player.level", 50);
        ModuleManager::registerModule<CardModule>();
        alchemy = static_cast<AlchemyModel*>(ModuleManager::openByClass<AlchemyModule>()->model());
        EXPECT_TRUE(player.waitFor("Luck Shop"));
        player.tap("Luck Shop");
        player.wait(0.5);
    }
    // Returns right after the hand is tapped, so the caller decides how long to wait for the
    // answer and the result.
    void haggle(int place, const char* hand) {
        player.tap("haggle" + std::to_string(place));
        player.wait(0.3);
        player.tap(hand);
    }
    /// As the back key does.
    static void leaveGame() {
        // Walks over a copy of the list, whose references keep the pop-ups alive, because leaving
        // a game may change the children of the layer.
        for (const Ref<DisplayObject>& popUp : std::vector(LayerManager::window()->children()))
            if (auto* const game = dynamic_cast<SmeltFingerGuessing*>(popUp.get()))
                game->leave();
    }
    /// Any answer takes the waiting box away.
    void stopWaiting() {
        alchemy->decomposeModel->request("openDecompose");
        player.wait(0.5);
    }
    // Reads what the server holds and not the client's copy of it.
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }

    AlchemyModel* alchemy = nullptr;
};

TEST_F(LuckShopTest, TheGameDecidesWhatIsPaidAndWhetherThereIsACard) {
    player.savePicture("luckshop");
    struct Case {
        int flag;
        const char* words;
        // Half of 25 is 12.5 and shows as 13, for a win as for a loss; a draw costs the full 25.
        // Only the loss brings no card.
        const char* paid;
        bool hasCard;
    };
    // The price that counts is that of the tapped offer, 25 garnets, and not that of the one that follows it.
    const auto offer = [](int price) {
        return Value::dictionary({{"cid", 225}, {"pos", 0}, {"price", price}, {"btype", 1}});
    };
    const auto success = Value::dictionary({{"result", 2}, {"msg", ""}});
    sandbox.answer(
        SmeltingCmd::MELTING_FLASH,
        Value::dictionary({{"actionResult", success},
                           {"meltingCardInfo",
                            Value::dictionary({{"etime", 0}, {"count_time", 12}, {"list", Value::array({offer(25)})}})},
                           {"itemMeltingVO", Value::array()}}));
    for (const Case& each : {Case{0, "You're pretty lucky!", "13", true}, Case{1, "A draw!", "25", true},
                             Case{2, "Hahahaha, I win!", "13", false}}) {
        SCOPED_TRACE(each.words);
        // Puts the offer for 25 back in place 0, as the round before has left the one for 999
        // there.
        player.tap("Refresh");
        // The question does not come up in every round, so it is answered only if it is there.
        if (player.sees("Are you sure"))
            player.tap("OK");
        player.wait(0.5);
        sandbox.answer(SmeltingCmd::MELTING_CARD, Value::dictionary({{"actionResult", success},
                                                                     {"flag", each.flag},
                                                                     {"meltingVO", offer(999)},
                                                                     {"itemMeltingVO", Value::array()}}));
        haggle(0, "fingerGuess_1");
        player.wait(0.4);
        // The answer already carries the next offer, but it must stay hidden until the result has
        // been closed.
        EXPECT_FALSE(player.sees("999"));
        // The draw is left halfway through, to show that the result still appears when the game
        // itself is gone.
        if (each.flag == 1)
            leaveGame();
        player.wait(1.4);
        player.savePicture("luckshop-hands-" + std::to_string(each.flag));
        EXPECT_TRUE(player.waitFor(each.words));
        player.wait(0.2);
        player.savePicture("luckshop-result-" + std::to_string(each.flag));
        EXPECT_TRUE(player.sees(each.paid));
        EXPECT_EQ(player.sees(", you won"), each.hasCard);
        player.tap("OK");
        player.wait(0.2);
        EXPECT_TRUE(player.sees("999"));
    }
}

TEST_F(LuckShopTest, AScrollMakesTheSellerLose) {
    const int silver = owned("player.silver");
    // A reference into the live state of the server, so the same entry read at the end shows the
    // scroll used up. The number held before has to be copied for the comparison.
    const Dictionary& scrolls = *sandbox.state().find("bag", "item_id", 1111064);
    const int held = scrolls.get("num").toInt();
    player.tap("haggle0");
    player.wait(0.3);
    player.savePicture("luckshop-choice");
    player.tap("Use Gamblers Scroll");
    player.tap("fingerGuess_2");
    EXPECT_TRUE(player.waitFor("You're pretty lucky!"));
    EXPECT_EQ(sandbox.received(SmeltingCmd::MELTING_CARD).back()["is_full"].toInt(), 1);
    EXPECT_EQ(owned("player.silver"), silver - 900);
    EXPECT_EQ(scrolls.get("num").toInt(), held - 1);
}

TEST_F(LuckShopTest, ARefusedHaggleCanBeTriedAgain) {
    sandbox.misbehave(SmeltingCmd::MELTING_CARD, Fault::Refuse);
    haggle(0, "fingerGuess_0");
    player.wait(3);
    // After a refusal the hands do not come back in the open window; the player closes it and
    // haggles afresh.
    EXPECT_FALSE(player.sees("fingerGuess_0"));
    player.savePicture("luckshop-refused");
    player.tap("close");
    player.wait(0.2);
    haggle(0, "fingerGuess_0");
    EXPECT_TRUE(player.waitFor("another round?"));
}

TEST_F(LuckShopTest, NobodyHagglesForAnOfferThatMayBeSold) {
    // The haggle gets no answer and the list is held back, so the client cannot tell whether the
    // offer is gone. Until the list arrives, the place must not open a game.
    sandbox.misbehave(SmeltingCmd::MELTING_CARD, Fault::Silent);
    sandbox.misbehave(SmeltingCmd::OPEN_MELTING_LIST, Fault::Late);
    haggle(0, "fingerGuess_0");
    player.wait(21);
    LoadServiceBar::instance().hide();
    player.tap("close");
    player.wait(0.2);
    player.tap("haggle0");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("fingerGuess_0"));
    sandbox.release();
    player.wait(0.3);
    player.tap("haggle0");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("fingerGuess_0"));
}

TEST_F(LuckShopTest, AGameThatIsLeftDoesNotEndTheNextOne) {
    haggle(0, "fingerGuess_0");
    player.wait(1.5);
    player.tapAt(5, 5);
    ModuleManager::closeAllModule();
    ModuleManager::openByClass<AlchemyModule>();
    player.wait(0.5);
    // The reopened module may or may not show the shop at once, so the tab is tapped only when the
    // places are missing.
    if (!player.sees("haggle1"))
        player.tap("Luck Shop");
    player.wait(0.3);
    haggle(1, "fingerGuess_0");
    player.wait(2);
    // The second game is two seconds old here and the first would be about 4.6, so an ending left
    // over from the first would show up now.
    EXPECT_FALSE(player.sees("another round?")) << "its hands are still shown";
    EXPECT_TRUE(player.waitFor("another round?"));
}

TEST_F(LuckShopTest, TheGameIsShownAlsoToWhoHasStoppedWaiting) {
    sandbox.misbehave(SmeltingCmd::MELTING_CARD, Fault::Late);
    haggle(0, "fingerGuess_0");
    // The answer to the haggle is still held back; another request gets its answer and clears the
    // box, so that the window can be closed.
    stopWaiting();
    player.tap("close");
    player.wait(0.2);
    EXPECT_TRUE(player.sees("haggle0"));
    sandbox.release();
    EXPECT_TRUE(player.waitFor("another round?"));
}

TEST_F(LuckShopTest, NobodyGivesUpPreciousCardsByMistake) {
    player.tap("Refresh");
    player.wait(0.3);
    player.savePicture("luckshop-question");
    player.tap("Cancel");
    player.wait(0.3);
    // Cancelling must not reach the server at all.
    EXPECT_EQ(asked(SmeltingCmd::MELTING_FLASH), 0);
    player.tap("Refresh");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(asked(SmeltingCmd::MELTING_FLASH), 1);
    EXPECT_TRUE(player.sees("4 / 12"));

    const int garnets = owned("player.gold");
    player.tap("Force refresh");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.5);
    // Forcing a refresh costs 60 garnets, read from the server, where they are kept as gold.
    EXPECT_EQ(owned("player.gold"), garnets - 60);
}

TEST_F(LuckShopTest, WhoCannotPayIsToldSo) {
    // Only the client's silver is lowered, below the 900 that this place costs. The server would
    // still accept, so the refusal has to come from the client before a game opens.
    DataManager::userData->silver = 100;
    player.tap("haggle0");
    player.wait(0.2);
    EXPECT_TRUE(player.sees("Insufficient Silver"));
    EXPECT_FALSE(player.sees("fingerGuess_0"));
}

TEST_F(LuckShopTest, TheShopIsAskedOnceWhenTheTimeIsUp) {
    sandbox.answer(
        SmeltingCmd::MELTING_FLASH,
        Value::dictionary(
            {{"actionResult", Value::dictionary({{"result", 1}, {"msg", ""}})},
             {"meltingCardInfo", Value::dictionary({{"etime", 2}, {"count_time", 3}, {"list", Value::array()}})}}));
    player.tap("Refresh");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.3);
    sandbox.misbehave(SmeltingCmd::OPEN_MELTING_LIST, Fault::Refuse, 0);
    // Forgets the request made when the shop was opened, so the count below starts from here.
    sandbox.forgetReceived();
    // The time runs out within this wait. The refused request must not be repeated for as long as
    // the shop stays empty.
    player.wait(6);
    EXPECT_EQ(asked(SmeltingCmd::OPEN_MELTING_LIST), 1);
}

TEST_F(LuckShopTest, TimesLeaveOutOnlyWhatNothingStandsBefore) {
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds, written without padding. Zeros in front
    // are dropped, but one after a larger unit stays, as in "1:0:5" for 3605; zero seconds give an
    // empty text.
    const std::pair<int, const char*> cases[] = {{3725, "1:2:5"}, {3605, "1:0:5"}, {3600, "1:0:0"}, {65, "1:5"},
                                                 {60, "1:0"},     {5, "5"},        {0, ""}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(formatRefreshTime(seconds), text);
}

}
