/*
 * Plays the awakening and restoring of cards by dragging them from a list into boxes, with a
 * sandbox server behind the screen. A card in the main box makes the client ask for an offer
 * (GET_CARD_WAKE or CARD_REDUCTION), and the button sends the deed itself (CARD_WAKE or
 * CARD_REDUCTION_PRO). Tests pick a tab with open() before they drag with put(). Several of them
 * spoil or delay one of the replies and check that cards, offers and requests stay in step.
 */
#include "data/DataManager.h"
#include "modules/alchemy/AlchemyModule.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

/// A player who awakens cards and restores them.
struct AwakeningTest : OnlineWorld {
    AwakeningTest() {
        loadAtlases({"modulesUI3", "effect"});
        DataManager::userData->level = 50;
        ModuleManager::registerModule<CardModule>();
        alchemy = static_cast<AlchemyModel*>(ModuleManager::openByClass<AlchemyModule>()->model());
        player.wait(0.8);
    }
    void open(const char* tab) {
        player.tap(tab);
        player.wait(0.3);
    }
    /// Drags a listed card of the first row.
    void put(int index, Point where) {
        // The cards of the row lie 124 apart, so index 2 is picked up at x = 861.
        player.swipe({613.0 + 124 * index, 260}, where);
        player.wait(0.3);
    }
    /// Any answer takes the waiting box away.
    void stopWaiting() {
        // This request has nothing to do with awakening. Its reply frees the screen while the one
        // that a test holds back is still missing.
        alchemy->decomposeModel->request("openDecompose");
        player.wait(0.5);
    }
    // Reads the client's own collection, where a card may have no entry; that counts as none.
    int owned(int cardId) {
        const auto& cards = DataManager::ownedCards.cardMap();
        return cards.contains(cardId) ? cards.at(cardId)->num : 0;
    }

    AlchemyModel* alchemy = nullptr;
    static constexpr Point mainBox{158, 238};
    static constexpr Point materialBox{404, 238};
};

TEST_F(AwakeningTest, AHeroAwakensWithTheHelpOfAnother) {
    open("Awaken");
    player.savePicture("awaken");
    // The first card goes into the first box, wherever it is dropped.
    put(0, materialBox);
    player.savePicture("awaken-card");
    EXPECT_TRUE(player.sees("Cost(First time FREE)"));
    put(1, materialBox);
    EXPECT_TRUE(player.sees("80%"));
    player.savePicture("awaken-material");
    const int before = owned(17001);
    player.tap("Awaken");
    player.wait(1);
    player.savePicture("awaken-done");
    // 104 and 311 are the cards from the two boxes. Both are spent for one 17001.
    EXPECT_EQ(owned(104), 0);
    EXPECT_EQ(owned(311), 0);
    EXPECT_EQ(owned(17001), before + 1);
}

TEST_F(AwakeningTest, AFailureTakesTheMaterialOutOfItsBox) {
    open("Awaken");
    put(0, materialBox);
    put(1, materialBox);
    // Every fifth one goes wrong.
    sandbox.state().set("alchemy.awakenings", 4);
    player.tap("Awaken");
    ASSERT_TRUE(player.waitFor("It blinked"));
    player.wait(3);
    EXPECT_EQ(owned(311), 0);
    EXPECT_FALSE(player.sees("80%"));
    // The material box is empty now, so the button sends nothing and the count stays at the one
    // failed attempt.
    player.tap("Awaken");
    player.wait(0.3);
    EXPECT_EQ(asked(CardSetCmd::CARD_WAKE), 1u);
    put(1, materialBox);
    EXPECT_TRUE(player.sees("80%")) << "the other card still waits";
}

TEST_F(AwakeningTest, AnAwakenedCardIsRestored) {
    open("Restore");
    player.savePicture("restore");
    put(0, mainBox);
    player.savePicture("restore-card");
    player.tap("Restore");
    player.wait(1);
    player.savePicture("restore-done");
    EXPECT_EQ(owned(104), 2);
    EXPECT_EQ(owned(17001), 0);
}

TEST_F(AwakeningTest, TheOldMaterialLeavesWithTheOldCard) {
    open("Awaken");
    put(0, mainBox);
    put(1, materialBox);
    // A new main card drives out the first one and its material too, so the chance disappears.
    put(2, mainBox);
    EXPECT_FALSE(player.sees("80%"));
    player.savePicture("awaken-replaced");
    // Both cards can be taken again.
    put(1, mainBox);
    put(0, materialBox);
    EXPECT_TRUE(player.sees("80%"));
}

TEST_F(AwakeningTest, AHeroTakesNoElite) {
    open("Awaken");
    put(0, mainBox);
    // Switches the list from heroes to elites, so that its first place holds a card that does not
    // suit the hero in the main box.
    player.tap("Hero");
    player.wait(0.3);
    player.tap("Elite");
    player.wait(0.5);
    put(0, materialBox);
    EXPECT_TRUE(player.sees("Wrong material"));
    EXPECT_FALSE(player.sees("80%"));
}

TEST_F(AwakeningTest, ARefusedCardGoesBack) {
    open("Awaken");
    for (const Fault fault : {Fault::Refuse, Fault::Status, Fault::Silent}) {
        // A fault spoils a single reply, so the second drag of the round is answered. Two requests
        // show that the card could be taken again.
        sandbox.misbehave(CardSetCmd::GET_CARD_WAKE, fault);
        sandbox.forgetReceived();
        put(0, mainBox);
        player.wait(fault == Fault::Silent ? 22 : 3);
        // It can be dragged again.
        put(0, mainBox);
        EXPECT_EQ(sandbox.received(CardSetCmd::GET_CARD_WAKE).size(), 2);
        // Empties the box for the next round.
        player.tapAt(mainBox.x, mainBox.y);
        player.wait(0.3);
    }
}

TEST_F(AwakeningTest, NothingIsAskedTwiceWhileTheServerIsSilent) {
    open("Awaken");
    put(0, mainBox);
    put(1, materialBox);
    sandbox.misbehave(CardSetCmd::CARD_WAKE, Fault::Late);
    player.tap("Awaken");
    stopWaiting();
    player.tap("Awaken");
    player.wait(0.3);
    EXPECT_EQ(sandbox.received(CardSetCmd::CARD_WAKE).size(), 1);
    sandbox.release();
    EXPECT_TRUE(player.waitFor("Oda, Unwritten"));
}

TEST_F(AwakeningTest, NobodyPaysAPriceThatHeDoesNotKnow) {
    open("Awaken");
    sandbox.misbehave(CardSetCmd::GET_CARD_WAKE, Fault::Late);
    put(0, mainBox);
    stopWaiting();
    put(1, materialBox);
    // The reply to GET_CARD_WAKE is held back, so no price is known and the button sends nothing.
    // After release() the same tap goes through.
    player.tap("Awaken");
    player.wait(0.3);
    EXPECT_TRUE(sandbox.received(CardSetCmd::CARD_WAKE).empty());
    sandbox.release();
    player.wait(0.3);
    player.tap("Awaken");
    player.wait(0.3);
    EXPECT_EQ(sandbox.received(CardSetCmd::CARD_WAKE).size(), 1);
}

TEST_F(AwakeningTest, AnOfferThatNeverComesLeavesTheNextCardAlone) {
    open("Awaken");
    sandbox.misbehave(CardSetCmd::GET_CARD_WAKE, Fault::Silent);
    put(0, mainBox);
    stopWaiting();
    put(2, mainBox);
    put(0, materialBox);
    EXPECT_TRUE(player.sees("80%"));
    // Long enough for the first card's request to be given up. That must not disturb the third
    // card, whose offer has come meanwhile.
    player.wait(21);
    EXPECT_TRUE(player.sees("80%"));
}

TEST_F(AwakeningTest, WithoutAnOfferNothingIsRestored) {
    open("Restore");
    put(0, mainBox);
    sandbox.misbehave(CardSetCmd::CARD_REDUCTION, Fault::Refuse);
    put(1, mainBox);
    player.wait(3);
    player.savePicture("restore-refused");
    // The first card's offer does not hold for the second.
    EXPECT_FALSE(player.sees("100%"));
    player.tap("Restore");
    player.wait(0.3);
    EXPECT_TRUE(sandbox.received(CardSetCmd::CARD_REDUCTION_PRO).empty());
}

}
