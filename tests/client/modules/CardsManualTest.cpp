/*
 * Opens the manual of cards against a sandbox server and checks which categories are asked for,
 * what is shown when an answer fails, and where the window leads. Two pickers together decide the
 * category, whose number goes out as "rid". A choice takes effect with its answer, so tests
 * compare the recorded numbers with what is on screen. A bare module stands in for the city, which
 * receives the wish to go to the academy.
 */
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "modules/cardsManual/CardsManualModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct CardsManualTest : OnlineWorld {
    // Has no model and an empty view; it is there to be found under "scene" and to receive events.
    struct City : ModuleOf<void, View> {};

    CardsManualTest() {
        loadAtlases({"modulesUI5"});
        ModuleManager::setFactories({{"scene", &ModuleManager::create<City>}});
    }
    // The factories belong to ModuleManager and not to the fixture, so they are cleared for the
    // tests that follow.
    ~CardsManualTest() override { ModuleManager::setFactories({}); }
    void open() {
        ModuleManager::openByClass<CardsManualModule>();
        player.wait(0.5);
    }
    // The picker is found by the entry it shows now, so the caller has to know the present choice.
    // The waits let the list open, come to rest and close.
    void choose(const char* picker, const char* entry) {
        player.tap(picker);
        player.wait(0.4);
        // The last categories come into view when the list is pulled up.
        player.swipe({400, 600}, {400, 400});
        player.wait(1);
        player.tap(entry);
        player.wait(0.5);
    }
    /// The categories that the server was asked for since the last call.
    std::string asked() {
        std::string categories;
        // Keeps the order of sending, with refused and unanswered requests included.
        for (const Value& request : sandbox.received(CardSetCmd::OPEN_COLLECTION_CARD))
            categories += request["rid"].toText() + ' ';
        sandbox.forgetReceived();
        return categories;
    }
};

TEST_F(CardsManualTest, CategoriesAreChosenAndRemembered) {
    open();
    player.savePicture("manual");
    EXPECT_TRUE(player.sees("Category completion:100%"));
    EXPECT_EQ(asked(), "1 ");
    choose("Soldier", "Skill");
    player.savePicture("manual-skills");
    // 51 is the class of the player, so the skills are asked for by class. Going back to "Soldier"
    // asks for 1 again.
    EXPECT_EQ(asked(), "51 ");
    choose("Skill", "Soldier");
    EXPECT_EQ(asked(), "1 ");
    choose("Human", "Special");
    player.savePicture("manual-special");
    choose("Special", "Awaken Elite");
    choose("Awaken Elite", "Awaken Hero");
    EXPECT_EQ(asked(), "27 29 30 ");
    player.tap("close");
    open();
    // The last choice outlives the window: opening again asks for 30 at once and not for 1.
    EXPECT_EQ(asked(), "30 ");
    EXPECT_TRUE(player.sees("Awaken Hero"));

    // Whatever goes wrong, what is chosen is what can be seen.
    asked();
    for (const sandbox::Fault fault : {sandbox::Fault::Refuse, sandbox::Fault::Silent}) {
        sandbox.misbehave(CardSetCmd::OPEN_COLLECTION_CARD, fault);
        choose("Awaken Hero", "Elf");
        // Outlasts the time limit of the silent request. The refused one needs no such wait.
        player.wait(21);
        EXPECT_TRUE(player.sees("Category completion:100%"));
        EXPECT_TRUE(player.sees("Awaken Hero"));
    }
    sandbox.misbehave(CardSetCmd::OPEN_COLLECTION_CARD, sandbox::Fault::Refuse);
    choose("Soldier", "Skill");
    EXPECT_TRUE(player.sees("Soldier"));
    EXPECT_TRUE(player.sees("Awaken Hero"));
    // One 2 for the refusal and one for the silence: unlike the save of a deck, a request without
    // an answer is not repeated here.
    EXPECT_EQ(asked(), "2 2 51 ");
}

TEST_F(CardsManualTest, EachCategoryBeginsAtItsTop) {
    std::vector<Value> rows;
    // Nine rows of one card are more than fit on the screen. Just the first has flag 0 and shows
    // "?", which makes it a mark for the top of the list.
    for (int row = 0; row < 9; ++row)
        rows.push_back(Value::array({Value::dictionary({{"cid", row + 1}, {"flag", row == 0 ? 0 : 1}})}));
    sandbox.answer(
        CardSetCmd::OPEN_COLLECTION_CARD,
        Value::dictionary(
            {{"actionResult", sandbox::head(1)}, {"total", "88"}, {"cardListVO", Value::array(std::move(rows))}}));
    open();
    player.swipe({400, 600}, {400, 200});
    player.wait(2);
    EXPECT_FALSE(player.sees("?"));
    // The same answer is used for this category too. The "?" can therefore return only if the list
    // has gone back to its top.
    choose("Human", "Elf");
    EXPECT_TRUE(player.sees("?")) << "the first card is missing";
}

TEST_F(CardsManualTest, LeadsToTheAcademyFromTheLevelOn) {
    std::string key;
    // Creates the City stub through the factory of the fixture. It must exist before the button is
    // tapped, as it is the one that hears GO_TO.
    ModuleManager::registerModule("scene")->addEventListener(
        ModuleEvents::GO_TO, EventCallback([&](Event&, const Value& data) { key = data.toText(); }));
    // One below the level, then the level itself: at 19 there is no button, at 20 there is.
    DataManager::userData->level = 19;
    open();
    EXPECT_FALSE(player.sees("Academy"));
    player.tap("close");
    DataManager::userData->level = 20;
    open();
    player.tap("Academy");
    EXPECT_EQ(key, CityKeys::academy);
}

TEST_F(CardsManualTest, AMissingCardKeepsItsSecrets) {
    open();
    choose("Human", "Awaken Elite");
    EXPECT_TRUE(player.sees("Category completion:66%"));
    player.savePicture("manual-missing");
    player.tap("?");
    player.wait(0.5);
    player.savePicture("manual-tip-missing");
    EXPECT_TRUE(player.sees("Did not obtain card"));
    player.tap("close");
    player.wait(0.3);
    // A card that the player has is hit by its place on the screen, to compare its tip with that
    // of the missing one.
    player.tapAt(595, 200);
    player.wait(0.5);
    player.savePicture("manual-tip");
    EXPECT_FALSE(player.sees("Did not obtain card"));
}

}
