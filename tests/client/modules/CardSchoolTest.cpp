/*
 * Walks a simulated player through the academy: guides that become decks, series of cards that go
 * into a deck, and rewards for collecting them. The fixture registers the card modules and opens
 * the academy, so a test starts on the guide. Its tap() gives the screen time to follow, and
 * asked() returns the listed requests since the previous call and forgets them, so a check covers
 * the steps in between. Where a test needs certain numbers or failures, it changes the sandbox's
 * answers before the tap that asks for them.
 */
#include "data/DataManager.h"
#include "modules/cardSchool/CardSchoolModule.h"
#include "modules/cardSchool/parts/CardSchoolItemRenderer.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// Messages, each with the series that it is about.
using Asked = std::vector<std::pair<MessageType, int>>;

/// The academy of a warrior with all cards of the first series and most of the others.
struct CardSchoolTest : OnlineWorld {
    CardSchoolTest() {
        loadAtlases({"modulesUI2", "modulesUI3"});
        ModuleManager::registerModule<CardModule>();
        ModuleManager::registerModule<CardSetModule>();
        player.wait(0.3);
        open();
    }
    void open() {
        ModuleManager::openByClass<CardSchoolModule>();
        player.wait(0.5);
    }
    void tap(const char* what) {
        player.tap(what);
        player.wait(0.5);
    }
    CardSetModel& decks() { return *static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet")); }
    /// The academy's messages since the last call, with the deck's save.
    Asked asked() {
        // The result is grouped by type in the order of the list below, and follows arrival only
        // within a type. Expected lists have to be written in that order, whatever came first.
        Asked types;
        for (const MessageType type :
             {CardSetCmd::ADD_CARD_TO_KIT, CardSetCmd::GET_CARD_COLLEGE, CardSetCmd::GET_SER_LIST,
              CardSetCmd::PUT_CARD_IN, CardSetCmd::GET_COLLEGE_AWARD_INFO, CardSetCmd::GET_COLLEGE_AWARD,
              CardSetCmd::BUILD_SET_AND_PUT, CardSetCmd::NEW_CARD_SET_UP})
            for (const Value& request : sandbox.received(type))
                types.emplace_back(type, request["ser_id"].toInt());
        // Forgets everything received, even types that are not listed above.
        sandbox.forgetReceived();
        return types;
    }
    /// Lets the player own this much of the chosen series.
    void setRate(int rate) {
        // Nine cards with two of three copies make 18 of 27, about 67%. These counts stay the same
        // for any rate, so a different warning can come only from type_rate.
        std::vector<Value> cards;
        for (const int id : {208, 209, 210, 215, 225, 238, 311, 12001, 12002})
            cards.push_back(Value::dictionary({{"cid", id}, {"ser_num", 3}, {"my_num", 2}}));
        sandbox.answer(CardSetCmd::GET_SER_LIST, Value::dictionary({{"list", Value::array(std::move(cards))},
                                                                    {"type_id", 2},
                                                                    {"type_rate", rate},
                                                                    {"ser_num", 27},
                                                                    {"my_num", 18}}));
        // Choosing the series makes the client ask for its list, so the answer has to be in place
        // by now.
        tap("Cinder Market");
    }
};

TEST_F(CardSchoolTest, AGuideBecomesADeck) {
    player.savePicture("academy-guide");
    EXPECT_TRUE(player.sees("stand in a row"));
    tap("Back Hedge");
    EXPECT_TRUE(player.sees("caltrops in the lane"));
    tap("Form set");
    EXPECT_TRUE(player.sees("Go to Deck"));
    player.savePicture("academy-guide-formed");
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::GET_CARD_COLLEGE, 0}, {CardSetCmd::NEW_CARD_SET_UP, 1002}}));
    EXPECT_EQ(sandbox.state().get("decks.list").size(), 3u);
    // The offer to go to the deck has to vanish first, because its absence is checked below.
    player.wait(3);

    // The choice outlasts another tab and another opening, with the cards as they are then.
    tap("Method 1");
    tap("Guide");
    tap("close");
    open();
    EXPECT_TRUE(player.sees("caltrops in the lane"));
    tap("Form set");
    EXPECT_TRUE(player.sees("of that name already"));
    EXPECT_FALSE(player.sees("Go to Deck"));
    player.wait(3);
    // This guide's name is still free, so a deck is formed again, and the button has to lead to
    // that very deck.
    tap("Open Window");
    tap("Form set");
    player.wait(3);
    tap("Go to Deck");
    EXPECT_TRUE(player.sees("deck"));
    EXPECT_EQ(decks().currentKit()->kit_name, "Open Window");
}

TEST_F(CardSchoolTest, ASeriesGoesIntoTheDeck) {
    tap("Method 1");
    player.savePicture("academy-series");
    EXPECT_TRUE(player.sees("Cheap, steady and never late."));
    tap("Method 2");
    player.savePicture("academy-advanced");
    EXPECT_TRUE(player.sees("Royal Letters"));
    EXPECT_EQ(
        asked(),
        (Asked{{CardSetCmd::GET_CARD_COLLEGE, 0}, {CardSetCmd::GET_SER_LIST, 1}, {CardSetCmd::GET_SER_LIST, 101}}));

    // What the player has changed meanwhile is in the deck that the server fills.
    decks().removeCardFromKit(decks().kitCardCollection()->get(0).as<CardItemData>());
    tap("school/check-detail");
    player.savePicture("academy-check");
    tap("Add to deck");
    EXPECT_TRUE(player.sees("are in your deck"));
    player.savePicture("academy-put-in");
    // The changed deck is saved with ADD_CARD_TO_KIT. As asked() lists that type first in any
    // case, the front card below is what tells that the removal was kept.
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::ADD_CARD_TO_KIT, 0}, {CardSetCmd::PUT_CARD_IN, 101}}));
    player.wait(3);
    tap("Edit");
    EXPECT_EQ(decks().currentKit()->kit_card.front()->cid, 104);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("CardSet"));
}

TEST_F(CardSchoolTest, ARefusedSeriesBecomesANewDeck) {
    tap("Method 2");
    tap("Weather Warning");
    tap("school/check-detail");
    tap("Add to deck");
    player.savePicture("academy-refused");
    EXPECT_TRUE(player.sees("is for another class"));
    tap("Form deck");
    player.tap("deckName");
    player.type("Harbour");
    tap("OK");
    EXPECT_TRUE(player.sees("Repeat card name!"));
    player.wait(3);
    // BUILD_SET_AND_PUT is missing here: the client itself turns down a name that is taken,
    // without asking the server.
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::GET_CARD_COLLEGE, 0},
                              {CardSetCmd::GET_SER_LIST, 101},
                              {CardSetCmd::GET_SER_LIST, 102},
                              {CardSetCmd::PUT_CARD_IN, 102}}));
    player.tap("deckName");
    player.type("2");
    tap("OK");
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::BUILD_SET_AND_PUT, 102}}));
    EXPECT_TRUE(player.sees("Your new deck is"));
}

TEST_F(CardSchoolTest, TooFewCardsAreWarnedOf) {
    tap("Method 1");
    struct Case {
        int rate;
        const char* warning;
    };
    // The rates lie on both sides of the limits: up to 49 is too low, 50 to 74 means missing
    // cards, and from 75 on there is no warning.
    for (const auto& [rate, warning] : {Case{49, "too low"}, {50, "missing"}, {74, "missing"}, {75, nullptr}}) {
        setRate(rate);
        // Throws away the request that setRate() caused, so that the checks below see just what
        // the button sends.
        asked();
        tap("school/check-detail");
        player.savePicture("academy-check-many");
        tap("Add to deck");
        if (warning) {
            EXPECT_TRUE(player.sees(warning)) << rate;
            player.savePicture("academy-warning");
            // The warning holds the request back until the second tap confirms it. At 75 the first
            // tap sends it already.
            EXPECT_EQ(asked(), (Asked{}));
            tap("Add to deck");
        }
        EXPECT_EQ(asked(), (Asked{{CardSetCmd::PUT_CARD_IN, 2}})) << rate;
        player.wait(3);
        tap("close");
    }
}

TEST_F(CardSchoolTest, GiftsAreCollectedInTurn) {
    tap("Method 1");
    asked();
    tap("collect/reward-box");
    player.savePicture("academy-gifts");
    EXPECT_TRUE(player.sees("Harbour Watch reward"));
    EXPECT_TRUE(player.sees("×5000"));
    tap("Collect");
    // The rewards are asked for when the box opens and again after the collecting, which brings up
    // the next tier. The two stand together here because asked() groups by type.
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::GET_COLLEGE_AWARD_INFO, 1},
                              {CardSetCmd::GET_COLLEGE_AWARD_INFO, 1},
                              {CardSetCmd::GET_COLLEGE_AWARD, 1}}));
    EXPECT_TRUE(player.sees("×20000"));
    player.wait(3);
    tap("Collect");
    player.wait(3);
    player.savePicture("academy-gifts-collected");
    EXPECT_TRUE(player.sees("Collected"));
    tap("Collected");
    // This pair belongs to the second Collect. The tap on Collected adds nothing to it.
    EXPECT_EQ(asked(), (Asked{{CardSetCmd::GET_COLLEGE_AWARD_INFO, 1}, {CardSetCmd::GET_COLLEGE_AWARD, 1}}));
    tap("close");

    // The stone names no amount, and its label is looked for as ×1 below.
    const Value stone = Value::dictionary({{"award_type", 3}, {"award_id", 1111057}});
    const Value tier = Value::dictionary({{"award_list", Value::array({stone})}, {"can_get", 1}});
    sandbox.answer(CardSetCmd::GET_COLLEGE_AWARD_INFO, Value::array({tier, tier}));
    tap("collect/reward-box");
    // The label's own origin, turned into screen coordinates. The tap goes 50 above it to reach
    // the award itself, whose details are then closed with Exit.
    const Point count = player.find("×1")->localToGlobal({});
    player.tapAt(count.x, count.y - 50);
    player.wait(0.3);
    tap("Exit");
    EXPECT_FALSE(player.sees("Exit"));
    tap("close");

    // With another series, nothing is left of the last one's.
    tap("Orchard Patrol");
    // With the reply refused, the box has nothing of its own to show, so amounts left from the
    // series before would be seen here.
    sandbox.misbehave(CardSetCmd::GET_COLLEGE_AWARD_INFO, sandbox::Fault::Refuse);
    tap("collect/reward-box");
    player.savePicture("academy-gifts-refused");
    EXPECT_FALSE(player.sees("×20000"));
    EXPECT_TRUE(player.sees("Collection Reward"));
}

TEST_F(CardSchoolTest, WhatIsNotAnsweredCanBeAskedAgain) {
    tap("close");
    sandbox.misbehave(CardSetCmd::GET_CARD_COLLEGE, sandbox::Fault::Silent);
    open();
    // Longer than the client waits for a reply, so the screen can be used again. The series must
    // open even though the academy's own request was never answered.
    player.wait(25);
    tap("Method 1");
    EXPECT_TRUE(player.sees("Cheap, steady and never late."));
    sandbox.misbehave(CardSetCmd::GET_SER_LIST, sandbox::Fault::Silent);
    tap("Orchard Patrol");
    player.wait(25);
    player.savePicture("academy-unanswered");
    // The old series stays on the screen until the new one's list arrives. The second tap has to
    // ask again, although this series was tapped before.
    EXPECT_TRUE(player.sees("Cheap, steady and never late."));
    tap("Orchard Patrol");
    EXPECT_TRUE(player.sees("Poison and sharp eyes"));

    // The rewards of a series that the player has left do not mix with those of the next one.
    sandbox.misbehave(CardSetCmd::GET_COLLEGE_AWARD_INFO, sandbox::Fault::Late);
    tap("collect/reward-box");
    player.wait(25);
    tap("close");
    tap("Cinder Market");
    sandbox.misbehave(CardSetCmd::GET_COLLEGE_AWARD_INFO, sandbox::Fault::Silent);
    tap("collect/reward-box");
    // Delivers the rewards of Orchard Patrol while the box of Cinder Market waits for a reply that
    // never comes. They must not be taken for its own.
    sandbox.release();
    player.wait(25);
    EXPECT_TRUE(player.sees("Collection Reward"));
}

/// The way in which another feature shows the cards of its own decks.
struct DeckCheck : CardSchoolCheckPopup {
    DeckCheck() {
        // Makes the popup a mere display: the button that adds the cards to a deck is absent, as
        // the test below checks.
        _isForDeck = false;
        setSize(900, 305);
    }
    // Takes the place of the base's version, which is not called, so commitCards() has to be
    // called here for the cards to appear.
    void commitData() override {
        _clbSerName->setText(_data["name"].toText());
        commitCards();
    }
    // Chooses the renderer's form for the cards in the list, so this popup can differ from the
    // academy's without a renderer of its own.
    Ref<ListCell> serCardSchoolRendererFactory() const override {
        return make<CardSchoolItemRenderer>(CardSchoolItemRenderer::ARMY_GROUP_WAR_CARD);
    }
};

TEST_F(CardSchoolTest, AnotherFeatureChecksItsOwnDecks) {
    const auto check = make<DeckCheck>();
    LayerManager::window()->addChild(check);
    // The first value describes the deck, and the collection holds its cards. The my_num of 2
    // comes back in the text checked below, whose unit is looked up by key so that the check does
    // not depend on the wording.
    check->setData(Value::dictionary({{"name", "Rearguard"}, {"my_num", 2}, {"ser_num", 3}}),
                   make<Collection>(std::vector{Value::dictionary({{"cid", 1}, {"my_num", 2}})}));
    player.wait(0.5);
    player.savePicture("academy-check-other");
    EXPECT_TRUE(player.sees("Rearguard"));
    EXPECT_TRUE(player.sees("2 " + ResourceManager::getLanguage("zhang")));
    EXPECT_FALSE(player.sees("Add to deck"));
}

}
