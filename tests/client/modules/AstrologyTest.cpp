/*
 * Drives the divination screen through a simulated player against a sandbox server, and checks
 * both what is shown and which requests arrived. A test calls open() first, since that sets the
 * pointer through which board() reaches the window. divine() presses a button and lets the replies
 * come; results() and asked() then tell what the server holds and what it was sent. One test goes
 * round the server and hands replies straight to the window.
 */
#include "modules/astrology/AstrologyModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The player stands under the first star, and nothing waits to be collected.
struct AstrologyTest : OnlineWorld {
    AstrologyTest() { loadAtlases({"modulesUI2", "modulesUI3", "modulesUI4"}); }

    void open() {
        divination = ModuleManager::openByClass<AstrologyModule>(false);
        player.wait(0.7);
    }
    // Needs open() before it: until then the pointer is null. The cast is unchecked and holds only
    // for an AstrologyView.
    AstrologyWin& board() { return *static_cast<AstrologyView*>(divination->view())->astrologyWin(); }
    // Anything but 1 presses the button for ten, so the number chooses a button and is not a count
    // of taps.
    void divine(int times) {
        player.tap(times == 1 ? "divine" : "divine10");
        player.wait(0.3);
    }
    // Counts what the server still keeps for collection, not what the screen shows.
    int results() { return static_cast<int>(sandbox.state().list("stars.results").size()); }

    AstrologyModule* divination = nullptr;
};

TEST_F(AstrologyTest, ResultsPileUpUntilTheyAreCollected) {
    open();
    EXPECT_EQ(asked(AstrologyCmd::OPEN_DIVINE_LIST), 1u);
    player.savePicture("astrology");
    player.tap("Collect all");
    EXPECT_TRUE(player.waitFor("Nothing to collect", 1));
    EXPECT_EQ(asked(AstrologyCmd::GET_DIVINE_AWARD), 0u);
    player.wait(3);

    divine(10);
    player.savePicture("astrology-series");
    // The tap falls into the running series, which still sends its ten requests. Two of the ten
    // results are silver, so eight remain to be collected.
    player.tapAt(500, 700);
    player.wait(8);
    EXPECT_EQ(asked(AstrologyCmd::DIVINE_DEAL), 10u);
    EXPECT_EQ(results(), 8) << "silver is paid at once";
    player.savePicture("astrology-results");
    EXPECT_TRUE(player.sees("Dusk Chip"));

    player.tap("Collect all");
    EXPECT_TRUE(player.waitFor("Success", 1));
    player.wait(3);
    EXPECT_FALSE(player.sees("Dusk Chip"));
    EXPECT_EQ(results(), 0);
    EXPECT_EQ(asked(AstrologyCmd::OPEN_DIVINE_LIST), 2u);
}

TEST_F(AstrologyTest, ASeriesEndsWhenAnythingGoesWrong) {
    struct Case {
        Fault fault;
        double patience;
    };
    // A refusal and a bad status are replies, so a short wait will do. Silence has to last until
    // the client gives up, hence 22.
    for (const Case& at : {Case{Fault::Refuse, 3}, {Fault::Status, 3}, {Fault::Silent, 22}}) {
        open();
        sandbox.forgetReceived();
        divine(10);
        player.wait(1);
        sandbox.misbehave(AstrologyCmd::DIVINE_DEAL, at.fault);
        player.wait(at.patience);
        const std::size_t requests = asked(AstrologyCmd::DIVINE_DEAL);
        EXPECT_LT(requests, 5u);
        divine(1);
        player.wait(1);
        // One more request, exactly: a series that still ran would add others, and a locked screen
        // none.
        EXPECT_EQ(asked(AstrologyCmd::DIVINE_DEAL), requests + 1) << "the screen can be touched again";
        ModuleManager::closeAllModule();
    }

    // A success that tells nothing ends it, too, and so does whatever closes the window.
    open();
    sandbox.answer(AstrologyCmd::DIVINE_DEAL, Value::dictionary({{"actionResult", sandbox::head(2)}, {"cur_star", 3}}));
    sandbox.forgetReceived();
    divine(10);
    player.wait(2);
    EXPECT_EQ(asked(AstrologyCmd::DIVINE_DEAL), 1u);
    sandbox.answer(AstrologyCmd::DIVINE_DEAL,
                   Value::dictionary({{"actionResult", sandbox::head(2)},
                                      {"cur_star", 3},
                                      {"resultVO", Value::dictionary({{"type", "piece1"}, {"num", 1}})}}));
    // This reply carries a result, so the series would go on. Forgetting the requests after the
    // closing leaves just those that a closed window would still send.
    divine(10);
    ModuleManager::closeAllModule();
    sandbox.forgetReceived();
    player.wait(2);
    EXPECT_EQ(asked(AstrologyCmd::DIVINE_DEAL), 0u);
}

TEST_F(AstrologyTest, OnlySilverMakesRoomForTheNextResult) {
    open();
    // Hands the window a reply that it never asked for. Nothing waits in here, so calls in a row
    // fall into the same frame.
    const auto receive = [this](const char* type, int id) {
        const auto result = make<DivineData>();
        result->cur_star = 2;
        result->resultVO = make<DivineAwardData>();
        result->resultVO->type = type;
        result->resultVO->id = id;
        result->resultVO->num = 5;
        board().setData(result);
    };
    // Two replies in one frame lose nothing.
    receive("piece1", 0);
    receive("piece2", 0);
    receive("S", 0);
    player.wait(0.2);
    EXPECT_TRUE(player.sees("+5"));
    player.wait(1);
    receive("item", 1111169);
    player.wait(0.5);
    for (const char* result : {"Dusk Chip", "Moon Chip", "×5"})
        EXPECT_TRUE(player.sees(result)) << result;
    player.savePicture("astrology-kinds");
}

TEST_F(AstrologyTest, TheShopTakesTheChipsThatAnOfferNames) {
    open();
    player.tap("Shop");
    player.wait(1);
    player.savePicture("astrology-shop");
    EXPECT_EQ(asked(AstrologyCmd::GET_SKILL_STORE), 1u);
    // The first offer, which costs three.
    player.tapAt(240, 267);
    player.wait(0.4);
    player.tap("Max");
    player.savePicture("astrology-shop-count");
    player.tap("OK");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("The stars approve."));
    EXPECT_FALSE(player.sees("Quantity:"));
    // Twelve chips at three apiece buy four, which is what Max chooses, and none remain.
    EXPECT_EQ(sandbox.state().number("stars.chips.piece1"), 0) << "four for twelve chips";
    EXPECT_EQ(asked(AstrologyCmd::GET_SKILL_STORE), 2u);
}

}
