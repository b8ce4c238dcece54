/*
 * Covers the alchemy window with its two tabs, dissolving cards into experience and evolving a
 * card, and the card lock window that returns to it. The fixture opens the window at once; tests
 * then tap or drag at the places of the cards and read slots and counts from the models. Faults of
 * the sandbox refuse, delay or withhold an answer, to show that slots, boxes and buttons recover.
 * The models outlive the window and follow the cards the server pushes while it is closed. Several
 * numbers rest on a pool of 600 EXP that the player starts with.
 */
#include "data/DataManager.h"
#include "modules/alchemy/AlchemyModule.h"
#include "modules/alchemy/cardProtect/CardProtectModule.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

struct AlchemyTest : OnlineWorld {
    AlchemyTest() {
        loadAtlases({"effect", "rooms"});
        ModuleManager::registerModule<CardModule>();
        alchemy = ModuleManager::openByClass<AlchemyModule>();
        player.wait(0.8);
    }
    AlchemyView& view() { return *static_cast<AlchemyView*>(alchemy->view()); }
    AlchemyModel& model() { return *static_cast<AlchemyModel*>(alchemy->model()); }
    EvolutionMainCardCanvas& mainCard() { return *view().evolutionView->evolutionWin()->evolutionMainCardCanvas(); }

    /// The middle of a card in the first row. The new-player guide points at these places.
    Point card(int index) { return view().localToGlobal({582.0 + 124 * index, 196}); }
    // Tapping puts a card into a slot of the dissolving tab, while the evolving tab takes cards by
    // dropCard().
    void tapCard(int index) {
        player.tapAt(card(index).x, card(index).y);
        player.wait(0.5);
    }
    void dropCard(int index) {
        // The target is given in the window's own coordinates and converted, so the drag meets the
        // box wherever the window lies on the stage.
        player.swipe(card(index), view().localToGlobal({200, 260}));
        player.wait(0.5);
    }
    /// The slots as they would be sent.
    std::string slots() { return model().decomposeModel->getMateralString(); }
    // Reads the field from the latest request of this type. "nothing" tells that no request was
    // sent, which an empty field could not.
    std::string sent(MessageType type, const char* field) {
        const auto requests = sandbox.received(type);
        return requests.empty() ? "nothing" : requests.back()[field].toText();
    }

    AlchemyModule* alchemy = nullptr;
};

TEST_F(AlchemyTest, CardsBecomeExperience) {
    tapCard(0);
    tapCard(0);
    tapCard(2);
    // Each slot is written as card id and number, with a bar between slots: two copies of card 1
    // and one of card 3.
    EXPECT_EQ(slots(), "1,2|3,1");
    EXPECT_TRUE(player.sees("EXP: +110"));
    player.savePicture("alchemy-dissolve");

    sandbox.misbehave(CardSetCmd::CARD_EXP_DISPEL, Fault::Refuse);
    player.tap("Confirm dissolve");
    player.wait(3);
    EXPECT_EQ(slots(), "1,2|3,1") << "the player can try again";

    // The waiting box goes with any other answer, so there can be a second tap.
    sandbox.misbehave(CardSetCmd::CARD_EXP_DISPEL, Fault::Late);
    for (int i = 0; i < 2; ++i)
        view().decomposeView->decomposeWin()->decomposeCardsCanvas()->dispatchEventWith("CardExpDecompose", true);
    player.wait(0.3);
    sandbox.release();
    EXPECT_TRUE(player.waitFor("Gained 110 card EXP!"));
    player.savePicture("alchemy-dissolved");
    // The refused request is one of these two. The two events above therefore sent just one
    // between them, and the second found the first still waiting.
    EXPECT_EQ(sandbox.received(CardSetCmd::CARD_EXP_DISPEL).size(), 2);
    EXPECT_EQ(slots(), "");
    // The pool had 600 EXP and gained 110.
    EXPECT_TRUE(player.sees("710"));
    // The player had five copies of card 1 and has dissolved two.
    EXPECT_EQ(model().decomposeModel->getPickItemDataByID(1)->num, 3);
}

TEST_F(AlchemyTest, SlotsTakeSixKindsOfCards) {
    // With this switched on, one tap takes all copies of a card, here five. The same button is
    // tapped below to switch it off again.
    player.tap("batch");
    tapCard(0);
    EXPECT_EQ(slots(), "1,5");
    tapCard(0);
    EXPECT_EQ(slots(), "1,5") << "no copy is left";
    player.tap("batch");
    player.tap("slots");
    // The slot that was filled by hand keeps its place, and the five others are filled after it. A
    // further kind of card is then turned away.
    player.tap("One-tap Add");
    player.wait(1);
    EXPECT_EQ(slots(), "1,5|20001,12|20002,7|20003,3|20025,1|17,5") << "EXP cards first, then those with few stars";
    player.savePicture("alchemy-full");
    tapCard(1);
    EXPECT_TRUE(player.sees("Dissolve materials full"));
    player.wait(3);

    // An emptied slot is the next to be filled.
    model().decomposeModel->removeMaterialCard(0);
    // Narrows the cards to this quality, so that the next tap at the first place takes card 31. It
    // goes into the first slot, which card 1 has just left, and as one copy, since batch is off.
    view().decomposeView->decomposeWin()->resetPick(5);
    player.wait(0.3);
    tapCard(0);
    EXPECT_EQ(slots().substr(0, 11), "31,1|20001,");
    player.tap("Confirm dissolve");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("high quality cards"));
    player.savePicture("alchemy-question");
    player.tap("Cancel");
    player.wait(0.3);
    EXPECT_EQ(sent(CardSetCmd::CARD_EXP_DISPEL, "card_str"), "nothing");

    // Leaving the tab gives up the slots. Card 31, which lay in one of them, has to be free to
    // pick again.
    player.tap("Evolve");
    player.wait(0.3);
    EXPECT_EQ(slots(), "") << "what was not dissolved goes back";
    EXPECT_TRUE(model().decomposeModel->getPickItemDataByID(31)->enabled);
}

TEST_F(AlchemyTest, TheDeckKeepsItsCards) {
    player.tap("One-tap Add");
    player.wait(1);
    // Remembered instead of written out, because it only matters that the slots stay the same.
    const std::string added = slots();
    player.tap("Confirm dissolve");
    EXPECT_TRUE(player.waitFor("Your deck needs"));
    player.savePicture("alchemy-deck-needs");
    EXPECT_EQ(slots(), added) << "the player can take them out again";
}

TEST_F(AlchemyTest, ACardEvolves) {
    player.tap("Evolve");
    player.wait(0.3);
    player.savePicture("alchemy-evolve");
    dropCard(0);
    EXPECT_TRUE(player.sees("40 / 40"));
    EXPECT_TRUE(player.sees("Total cost:100"));
    // Evolving takes 40 of the 600 EXP in the pool, which is 6.67%. The closing bracket is a
    // full-width character and has to match the shown text exactly.
    EXPECT_TRUE(player.sees("- 40(Accounts for 6.67%）"));
    player.savePicture("alchemy-evolve-card");

    // Without an answer the button stays disabled until the waiting is given up, which has
    // happened by the time 21 seconds are over. The second try is answered, as the fault is used
    // up.
    sandbox.misbehave(CardSetCmd::CARD_EVOLUTION, Fault::Silent);
    player.tap("Begin");
    EXPECT_FALSE(mainCard().btnEvolution()->isEnabled());
    player.wait(21);
    EXPECT_TRUE(mainCard().btnEvolution()->isEnabled());

    bool hasSeenCard = false;
    // Added before the second try, so that the event cannot be missed. It is checked after the
    // card that was gained has been closed.
    view().evolutionView->evolutionWin()->addEventListener("CloseEvolutionSucc",
                                                           EventCallback([&] { hasSeenCard = true; }));
    player.tap("Begin");
    player.wait(0.3);
    player.savePicture("alchemy-evolving");
    EXPECT_TRUE(player.waitFor("Lamp Sergeant"));
    player.wait(0.5);
    player.savePicture("alchemy-evolved");
    player.wait(1);
    player.tap("close");
    player.wait(0.3);
    EXPECT_TRUE(hasSeenCard);
    // The 40 EXP came from the pool, which falls from 600 to 560, and the cost of 100 was paid in
    // silver.
    EXPECT_TRUE(player.sees("560"));
    EXPECT_TRUE(player.sees("Drag cards to evolve")) << "the boxes are empty";
    EXPECT_FALSE(mainCard().btnEvolution()->isEnabled());
    EXPECT_EQ(model().evolutionModel->getPickItemDataByID(2)->num, 5);
    EXPECT_EQ(sandbox.state().get("player.silver").toInt(), 249900);
}

TEST_F(AlchemyTest, NothingOfOneCardIsSaidOfTheNext) {
    player.tap("Evolve");
    player.wait(0.3);
    dropCard(0);
    // The request for the second card fails. The figures of the first must not stay in its place,
    // or the player could begin with numbers that belong to another card.
    sandbox.misbehave(CardSetCmd::GET_CARD_EVOLUTION, Fault::Refuse);
    dropCard(1);
    player.wait(3);
    EXPECT_FALSE(player.sees("40 / 40"));
    EXPECT_FALSE(mainCard().btnEvolution()->isEnabled());

    // The answer finds that the player has taken the card out again.
    sandbox.misbehave(CardSetCmd::GET_CARD_EVOLUTION, Fault::Late);
    dropCard(0);
    // Empties the box by hand before the answer is released. The order matters: the answer has to
    // arrive for a card that is no longer there.
    mainCard().dispatchEventWith("CleanMainCard", true);
    mainCard().cleanCardBoxData();
    sandbox.release();
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Drag cards to evolve"));

    // Counted before the refusals, which the client decides by itself: a card of the highest
    // quality and an EXP card must not cause a request.
    const std::size_t asked = sandbox.received(CardSetCmd::GET_CARD_EVOLUTION).size();
    for (const auto& [quality, type, refusal] : {std::tuple{6, 0, "quality maxed"}, {1, 2, "EXP card can only"}}) {
        view().evolutionView->evolutionWin()->resetPick(quality, 0, type);
        player.wait(0.3);
        dropCard(0);
        EXPECT_TRUE(player.sees(refusal)) << refusal;
        player.wait(3);
    }
    EXPECT_EQ(sandbox.received(CardSetCmd::GET_CARD_EVOLUTION).size(), asked);
}

TEST_F(AlchemyTest, TheBarShowsHowFarThePoolGoes) {
    player.tap("Evolve");
    player.wait(0.3);
    struct Case {
        int exp, maxExp;
        const char* share;
        const char* sum;
        bool isEnough;
    };
    // The pool's 600 is added to what the card has, so 300 of 1000 becomes 900. Shares are
    // rounded, as 600 of 900 gives 66.67%, but not up to the full: 29999 of 30000 would round to
    // 100.00% and shows 99.99%, for it is not enough. Exactly 1000 of 1000 is enough, and a need
    // of 0 counts as full.
    for (const Case& each : {Case{300, 1000, "90.00%", "900 / 1000", false},
                             {0, 900, "66.67%", "600 / 900", false},
                             {29399, 30000, "99.99%", "29999 / 30000", false},
                             {400, 1000, "100.00%", "1000 / 1000", true},
                             {0, 0, "100.00%", "0 / 0", true}}) {
        sandbox.answer(
            CardSetCmd::GET_CARD_EVOLUTION,
            Value::dictionary(
                {{"result", 1},
                 {"evolutionInfoVO", Value::dictionary({{"cid", 1}, {"exp", each.exp}, {"max_exp", each.maxExp}})}}));
        dropCard(0);
        EXPECT_TRUE(player.sees(each.share));
        EXPECT_TRUE(player.sees(each.sum));
        EXPECT_EQ(mainCard().btnEvolution()->isEnabled(), each.isEnough);
        player.savePicture("alchemy-bar-" + std::to_string(each.exp));
    }
}

TEST_F(AlchemyTest, AnEffectMayOutliveItsTab) {
    player.tap("Evolve");
    player.wait(0.3);
    dropCard(0);
    // The window is closed while the effect is running. The evolution itself has taken place, as
    // the 560 shows later, but the card it brought must no longer appear.
    player.tap("Begin");
    player.wait(0.2);
    ModuleManager::closeAllModule();
    player.wait(2);
    EXPECT_FALSE(player.sees("Lamp Sergeant")) << "nothing lies over the city";
    ModuleManager::openByClass<AlchemyModule>();
    player.wait(0.5);
    EXPECT_TRUE(player.sees("560")) << "the tab is still the chosen one";
    dropCard(0);
    EXPECT_TRUE(mainCard().btnEvolution()->isEnabled());
}

TEST_F(AlchemyTest, CardsThatComeAndGoAreFollowed) {
    // Holds the model on its own, because the window is closed before the cards change.
    const Ref<OwnedCardsModel> cards = model().evolutionModel;
    const auto shown = [&] { return cards->pickCardCollection()->length(); };
    ModuleManager::closeAllModule();
    const int before = shown();
    // One kind of card comes and two go, since a num of 0 takes a card away: that makes one fewer.
    // Applying the filter afterwards drops the new card as well, which makes two fewer.
    sandbox.push(CardPushCmd::UPDATE_CARD,
                 Value::dictionary({{"cid", 20004}, {"tid", 20004}, {"num", 2}, {"status", 1}}));
    sandbox.push(CardPushCmd::UPDATE_CARD, Value::dictionary({{"cid", 1}, {"tid", 1}, {"num", 0}, {"status", 0}}));
    sandbox.push(CardPushCmd::UPDATE_CARD, Value::dictionary({{"cid", 17}, {"tid", 17}, {"num", 0}, {"status", 0}}));
    player.wait(0.3);
    EXPECT_EQ(shown(), before - 1) << "a new card is shown whatever the filter";
    cards->pickCardSet({});
    EXPECT_EQ(shown(), before - 2);
    EXPECT_EQ(cards->getPickItemDataByID(1), nullptr);

    // After a lost line all cards come anew.
    DataManager::ownedCards.load(Value::array({Value::dictionary({{"cid", 1}, {"tid", 1}, {"num", 7}})}));
    // Sent after the new cards have been loaded, so that the model finds them when this event
    // makes it build its list again.
    ModuleManager::getModuleByName("main")->dispatchEventWith("InitCardComplete");
    EXPECT_EQ(shown(), 1);
    EXPECT_EQ(cards->getPickItemDataByID(1)->num, 7);
}

TEST_F(AlchemyTest, ACardThatCameMeanwhileStandsWhereTheFilterSays) {
    // The tab of the evolution has been seen, too.
    player.tap("Evolve");
    player.wait(0.5);
    for (const Ref<OwnedCardsModel>& cards :
         {Ref<OwnedCardsModel>(model().evolutionModel), Ref<OwnedCardsModel>(model().decomposeModel)}) {
        const auto shown = [&] { return cards->pickCardCollection()->length(); };
        const int before = shown();
        ModuleManager::closeAllModule();
        // Each round needs a card of its own, for the one pushed in the first round is no longer
        // new in the second.
        const int exp = cards == model().evolutionModel ? 20004 : 20005;
        sandbox.push(CardPushCmd::UPDATE_CARD,
                     Value::dictionary({{"cid", exp}, {"tid", exp}, {"num", 2}, {"status", 1}}));
        player.wait(0.3);
        ModuleManager::openByClass<AlchemyModule>();
        player.wait(0.5);
        // The push came while the window was closed. On opening the filter is applied again and
        // hides the card, so the number is what it was before.
        EXPECT_EQ(shown(), before);
        // The next round looks at the model of this tab, so its tab has to be the one that opens
        // again.
        player.tap("Dissolve");
        player.wait(0.5);
    }
}

TEST_F(AlchemyTest, TheServerTellsWhetherThereIsALuckShop) {
    // The window asks each time it opens, so the answer is set before it is closed and opened
    // again.
    const auto reopen = [&](int result, int status) {
        sandbox.answer(SmeltingCmd::OPEN_MELTING_LIST, Value::dictionary({{"result", result}, {"status", status}}));
        ModuleManager::closeAllModule();
        ModuleManager::openByClass<AlchemyModule>();
        player.wait(0.5);
    };
    // Chooses the tab with index 1, so that a return to the first tab can be told from a window
    // that kept its tab.
    player.tap("Evolve");
    reopen(2, 0);
    EXPECT_TRUE(DataManager::userData->hasLuckShop());
    EXPECT_EQ(view().tabIndex(), 1);
    reopen(0, 0);
    EXPECT_TRUE(DataManager::userData->hasLuckShop()) << "that says nothing of it";
    // A status of 999 with result 0 takes the shop away, while the status 0 before it left things
    // as they were. The window then stands on its first tab.
    reopen(0, 999);
    EXPECT_FALSE(DataManager::userData->hasLuckShop());
    EXPECT_EQ(view().tabIndex(), 0);
}

// The inherited constructor has already opened the alchemy window, so the lock window opens from
// there and leads back to it.
struct CardLockTest : AlchemyTest {
    void open() {
        ModuleManager::openByClass<CardProtectModule>();
        player.wait(0.5);
    }
};

TEST_F(CardLockTest, LocksBeginWithThoseOfTheServer) {
    open();
    player.savePicture("card-lock");
    player.swipe(card(0), view().localToGlobal({100, 200}));
    player.wait(0.3);
    player.swipe(card(0), view().localToGlobal({100, 200}));
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Card locked"));
    player.wait(3);
    // The first one is unlocked again.
    player.swipe(view().localToGlobal({100, 200}), card(1));
    player.wait(0.3);
    player.tap("back");
    player.wait(0.5);
    // The locks are sent as one list of ids joined by commas, not as single changes.
    EXPECT_EQ(sent(CardSetCmd::LOCK_CARD, "str"), "311,1");
    EXPECT_EQ(ModuleManager::showingWindow(), alchemy->view());
}

TEST_F(CardLockTest, WithoutThemNothingIsSent) {
    // In none of these cases has the list of locks arrived. A list sent then would lack the locks
    // the server holds, so the dragged card must not be reported when the window closes.
    for (const Fault fault : {Fault::Refuse, Fault::Silent, Fault::Status}) {
        sandbox.misbehave(CardSetCmd::GET_LOCK_CARD, fault);
        open();
        player.swipe(card(0), view().localToGlobal({100, 200}));
        ModuleManager::closeAllModule();
        player.wait(3);
    }
    EXPECT_EQ(sent(CardSetCmd::LOCK_CARD, "str"), "nothing");
}

}
