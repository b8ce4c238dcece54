/*
 * Plays the deck editor and the deck chooser as a player does, with taps, drags and typed names,
 * against a sandbox server. The fixture prepares the player and the decks before it registers the
 * modules, because registering already sends requests. A test opens the editor, acts on what it
 * finds by its text or name, and then checks the screen, the model, the server's state and the
 * list of requests. That list is emptied whenever it is read, so a second look covers just what
 * came after the first.
 */
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "engine/formats/Json.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cardSet/EditorCardSetKitListPopup.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using Asked = std::vector<MessageType>;

/// The deck editor of a player of level 25 with two decks: 25 cards in "Harbour", which fights, and 5 in "Drizzle".
struct CardSetTest : OnlineWorld {
    // The level and the card numbers have to be in place before CardSetModule is registered, since
    // it asks for the deck at once. The wait lets those answers arrive.
    CardSetTest() {
        setPlayer({{"level", 25}});
        // One copy each of these four brings "Harbour" to its 25 cards, which the tests below
        // count from.
        for (const auto& [card, copies] : {std::pair(2, 1), {6, 1}, {7, 1}, {8, 1}})
            sandbox.state().set("decks.list.0.kit_card." + std::to_string(card) + ".num", copies);
        ModuleManager::registerModule<CardModule>();
        editor = ModuleManager::registerModule<CardSetModule>();
        player.wait(0.3);
    }
    void open() {
        ModuleManager::openByClass<CardSetModule>();
        player.wait(0.5);
    }
    CardSetModel& model() { return *static_cast<CardSetModel*>(editor->model()); }
    /// What the server was asked since the last call.
    Asked asked() {
        // The result is grouped by type in the order of this list, not in the order of sending. An
        // expected list must follow the same order: ADD_CARD_TO_KIT stands before CHANGE_KIT and
        // SET_STATUS comes last, whenever they were sent.
        Asked types;
        for (const MessageType type :
             {CardSetCmd::OPEN_CARD, CardSetCmd::OPEN_KIT_LIST, CardSetCmd::CREATE_NEW_KIT, CardSetCmd::ADD_CARD_TO_KIT,
              CardSetCmd::CHANGE_KIT, CardSetCmd::DELETE_KIT, CardSetCmd::AUTO_CHOOSE_CARD, CardSetCmd::SET_STATUS})
            types.insert(types.end(), sandbox.received(type).size(), type);
        sandbox.forgetReceived();
        return types;
    }
    // Counts copies in the server's state, so it tells what has been saved. The model's kitCardNum
    // also includes edits that have not been sent.
    int deckSize(int index) {
        int size = 0;
        for (const Value& card : sandbox.state().get("decks.list")[index]["kit_card"].asArray()->items)
            size += card["num"].toInt();
        return size;
    }

    // A plain pointer to the registered module. A test that removes the module must set it again.
    CardSetModule* editor = nullptr;
};

TEST_F(CardSetTest, CardsAreDraggedIntoTheDeckAndOutAgain) {
    open();
    std::string heard;
    editor->view()->addEventListener("Close", EventCallback([&] { heard += "Close "; }));
    // Notes "early " if a window is still showing when the deck is saved, so the expected text
    // proves both the order of the two events and that the window had gone.
    editor->view()->addEventListener(
        "SaveCard", EventCallback([&] { heard += ModuleManager::showingWindow() ? "early " : "SaveCard "; }));
    // Two copies leave the deck one by one: 25 becomes 23.
    player.drag("Return I", "owned");
    player.drag("Return I", "owned");
    EXPECT_EQ(model().kitCardNum(), 23);
    // The topmost is the one among the owned cards.
    player.drag("Rally II", "deck");
    EXPECT_EQ(model().kitCardNum(), 24);
    player.wait(1);
    EXPECT_TRUE(player.sees(">24<"));
    player.savePicture("deck");

    // No copies are left, but the card can still be looked at.
    const Ref<CardItemData> used = model().getPickItemDataByID(31);
    // Marks the card as new by hand. Looking at it must set the status back to 0 and tell the
    // server, which is the SET_STATUS expected below.
    used->status = 1;
    player.drag("Rush II", "deck");
    EXPECT_EQ(model().kitCardNum(), 24);
    player.tap("Rush II");
    EXPECT_TRUE(player.waitFor("Unpaid Knight"));
    EXPECT_EQ(used->status, 0);
    player.wait(0.3);
    player.tap("close");
    player.wait(0.3);

    // The first "close" shut the card's tip; this one shuts the editor, and with that the deck is
    // saved.
    player.tap("close");
    player.wait(0.5);
    EXPECT_EQ(heard, "SaveCard Close ");
    EXPECT_EQ(deckSize(0), 24);
    // The first OPEN_CARD comes from registering the module, the second from opening the window.
    // The three drags that changed the deck led to a single save.
    EXPECT_EQ(asked(), (Asked{CardSetCmd::OPEN_CARD, CardSetCmd::OPEN_CARD, CardSetCmd::OPEN_KIT_LIST,
                              CardSetCmd::ADD_CARD_TO_KIT, CardSetCmd::SET_STATUS}));
    // A short deck is warned of.
    player.wait(2);
    open();
    player.tap("close");
    player.wait(0.5);
    // Nothing was edited this time, so there is no ADD_CARD_TO_KIT. The list of decks is not
    // fetched a second time either.
    EXPECT_EQ(asked(), (Asked{CardSetCmd::OPEN_CARD, CardSetCmd::SET_STATUS}));
}

TEST_F(CardSetTest, FiltersChangeTheCardsOnce) {
    open();
    // The topmost turns the owned cards. Their last page is gone with the next filter.
    player.hold("pageDown", 3);
    EXPECT_TRUE(player.sees("7\n/\n7"));
    // Counts how often the list is rebuilt. A choice that set the kind and the class one after the
    // other could rebuild it twice.
    int changes = 0;
    model().pickCardCollection()->addEventListener("reset", EventCallback([&] { ++changes; }));
    const auto choose = [&](const char* picker, const char* entry) {
        player.tap(picker);
        player.wait(0.4);
        player.tap(entry);
        player.wait(0.4);
        // Returns the count and sets it to 0, so that a choice is judged on its own.
        return std::exchange(changes, 0);
    };
    EXPECT_EQ(choose("Soldier", "Skill"), 1);
    EXPECT_TRUE(player.sees("Warrior"));
    EXPECT_TRUE(player.sees("1\n/\n1"));
    player.savePicture("deck-skills");
    EXPECT_EQ(choose("Skill", "Awoken"), 1);
    EXPECT_EQ(choose("Awoken", "Soldier"), 1);
    EXPECT_TRUE(player.sees("1\n/\n7"));

    player.tap("pageDown");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("2\n/\n7"));
    // From page 2 of 7 to page 1 of 2: page 2 exists here as well, so the return to the first page
    // is a rule of its own and not a result of too few pages.
    choose("All", "Human");
    EXPECT_TRUE(player.sees("1\n/\n2")) << "other cards begin on their first page";
}

TEST_F(CardSetTest, SkillsAreThoseOfThePlayersClassNow) {
    open();
    player.tap("Soldier");
    player.wait(0.4);
    player.tap("Skill");
    player.wait(0.4);
    EXPECT_TRUE(player.sees("Warrior"));
    player.tap("close");
    // The filter stays on the skills while the window is closed. Opening again must take the class
    // anew, or the skills of class 51 would still be shown.
    DataManager::userData->career_id = 52;
    open();
    EXPECT_FALSE(player.sees("Warrior"));
    EXPECT_EQ(model().pickFilter().career, 52);
}

TEST_F(CardSetTest, DecksAreMadeChosenAndDeleted) {
    // Makes the editor open with the list of decks in front. The last lines show that a later
    // opening does not do so again.
    FeatureLinks::current().isDeckListOpening = true;
    open();
    EXPECT_TRUE(player.sees("Drizzle"));
    player.savePicture("deck-list");
    const auto name = [&](const char* text) {
        player.tap("deckName");
        player.type(text);
        player.tap("OK");
        player.wait(0.3);
    };
    player.tap("New");
    player.wait(0.3);
    player.savePicture("deck-name");
    // The name is still empty, which is the first of three refusals: empty, already used, and of a
    // length that is not allowed. The waits of 3 seconds keep the message of one case from being
    // taken for that of the next.
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("valid name"));
    player.wait(3);
    name("Drizzle");
    EXPECT_TRUE(player.sees("Repeat card name!"));
    player.wait(3);
    name("rs");
    EXPECT_TRUE(player.sees("Keep name within"));
    player.wait(3);
    player.tap("Cancel");
    player.tap("New");
    // The field takes the text without a tap first, and Enter does the same as OK.
    player.type("Soup");
    Keyboard::key(Keyboard::Key::Enter);
    player.wait(0.3);
    EXPECT_TRUE(player.sees(">0<"));
    player.savePicture("deck-new");
    EXPECT_EQ(model().currentKit()->kit_name, "Soup");

    player.tap("Auto deck");
    player.wait(0.3);
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("Assemble complete"));
    EXPECT_EQ(model().kitCardNum(), 25);
    player.wait(3);
    // "Soup" comes last, when it is the only deck left, so its deletion is refused and one deck
    // remains on the server.
    for (const char* deck : {"Drizzle", "Harbour", "Soup"}) {
        // The button that opens the list bears the name of the current deck. It has to be read
        // anew each time, because a deletion can change which deck is current.
        player.tap(model().currentKit()->kit_name);
        player.wait(0.3);
        player.tap(deck);
        player.tap("Delete");
        player.wait(0.3);
        player.savePicture("deck-delete");
        player.tap("OK");
        player.wait(0.3);
        EXPECT_EQ(player.sees("Save at least one deck!"), std::string(deck) == "Soup");
        player.wait(2);
        player.tap("close");
    }
    EXPECT_EQ(sandbox.state().get("decks.list").size(), 1u);

    player.tap("Soup");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Delete"));
    // As a lost line does.
    ModuleManager::closeAllModule();
    player.wait(2);
    // The list was in front when the windows were closed from outside. It must not still be there
    // when the editor comes back.
    open();
    EXPECT_FALSE(player.sees("Delete"));
}

TEST_F(CardSetTest, WithoutADeckNothingCanBeEdited) {
    // Two refusals, one for the reload and one for the opening, so that the editor stays without a
    // deck.
    sandbox.misbehave(CardSetCmd::OPEN_CARD, sandbox::Fault::Refuse, 2);
    model().reload();
    open();
    EXPECT_TRUE(player.sees("Deck Name"));
    player.savePicture("deck-none");
    player.drag("Rally II", "deck");
    player.tap("Auto deck");
    player.wait(0.3);
    player.tap("OK");
    player.wait(0.3);
    player.tap("close");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("empty slots"));
    // The first OPEN_CARD was sent by the fixture, the other two are the refused ones. Neither the
    // drag nor "Auto deck" has asked for anything, and closing has saved nothing.
    EXPECT_EQ(asked(), (Asked{CardSetCmd::OPEN_CARD, CardSetCmd::OPEN_CARD, CardSetCmd::OPEN_CARD,
                              CardSetCmd::OPEN_KIT_LIST, CardSetCmd::SET_STATUS}));
}

TEST_F(CardSetTest, ADeckIsChosenBeforeAFight) {
    EditorCardSetKitListPopup& chooser = EditorCardSetKitListPopup::instance();
    std::string heard;
    for (const char* event : {"change_kit_success", "openCardSetWin", "closeCardSetWin"})
        chooser.addEventListener(event, EventCallback([&](Event& happened, const Value& name) {
                                     heard += happened.type + name.toText() + ' ';
                                 }));
    const auto open = [&] {
        // Opened twice on purpose: a second call while the chooser is opening must not fetch the
        // list again, so one OPEN_KIT_LIST is expected.
        chooser.open();
        chooser.open();
        player.wait(0.5);
    };
    // Throws away the requests that the fixture caused.
    asked();
    open();
    player.savePicture("deck-chooser");
    player.tap("OK");
    player.wait(0.3);
    // OK on the deck that is already current sends no CHANGE_KIT.
    EXPECT_EQ(asked(), (Asked{CardSetCmd::OPEN_KIT_LIST}));
    open();
    player.tap("Drizzle");
    player.tap("OK");
    player.wait(0.3);
    EXPECT_EQ(asked(), (Asked{CardSetCmd::OPEN_KIT_LIST, CardSetCmd::CHANGE_KIT}));
    EXPECT_EQ(chooser.currentKit()->kit_name, "Drizzle");
    // The event carries the name of the deck and is also sent while that remains "Harbour", so a
    // listener cannot take it for a change.
    EXPECT_EQ(std::exchange(heard, {}),
              "change_kit_successHarbour change_kit_successHarbour change_kit_successDrizzle ");

    open();
    // Opening has been heard already. Emptied here, the text begins with what "Edit" causes.
    heard.clear();
    player.tap("Edit");
    player.wait(0.5);
    player.tap("close");
    player.wait(0.3);
    EXPECT_TRUE(heard.starts_with("openCardSetWin ")) << heard;
    EXPECT_TRUE(heard.ends_with("closeCardSetWin ")) << heard;
}

/// The guide moves a card from there into the deck.
TEST_F(CardSetTest, ANewPlayersFreshCardIsWhereTheGuidePoints) {
    // Lends its state of a new player. The world under test keeps its own sandbox and connection
    // and takes over just these three parts.
    sandbox::Sandbox newWorld({.isNewPlayer = true});
    for (const char* part : {"cards", "decks", "player.level"})
        sandbox.state().set(part, newWorld.state().get(part));
    // He has just won it.
    sandbox.state().list("cards").push_back(
        Value::dictionary({{"cid", 16002}, {"tid", 16002}, {"num", 1}, {"status", 1}}));
    // The module has already loaded the old decks. It is registered again after the cards and the
    // level are replaced, so that it starts from the new ones.
    ModuleManager::removeModule(CardSetModule::NAME);
    DataManager::ownedCards.load(sandbox.state().get("cards"));
    DataManager::userData->level = 1;
    editor = ModuleManager::registerModule<CardSetModule>();
    open();
    player.savePicture("deck-new-player");
    const auto* const owned = dynamic_cast<List*>(player.find("owned"));
    ASSERT_EQ(owned->cells().size(), 4u);
    const ListCell& fresh = *owned->cells().back();
    EXPECT_EQ(fresh.data().as<CardItemData>()->id, 16002);
    // Measured within the editor's view. The guide points at a fixed place, so a change in the
    // layout or in the order of the cards would make it point beside the fresh card.
    const Rectangle place = fresh.boundsIn(editor->view());
    EXPECT_EQ(place.x, 524);
    EXPECT_EQ(place.y, 280);
    model().addCardToKit(fresh.data().as<CardItemData>());
    // The deck of a new player had 7 cards.
    EXPECT_EQ(model().kitCardNum(), 8);
}

}
