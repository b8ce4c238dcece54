/*
 * Plays the tower from the window through the fight to the draw of cards, with the sandbox acting
 * as the server. The fixture writes the climb into the sandbox state, opens the tower, and
 * compares the screen, the client's model and the received requests. Much of it concerns the
 * listener for the end of a battle, which has to be present exactly while a fight may still
 * finish, even when replies are late, cut or refused. Where a real fight is not needed, a canned
 * reply takes its place and the end of the battle is dispatched by hand.
 */
#include "data/ModuleEvents.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/copy/CopyModule.h"
#include "modules/scene/SceneModule.h"
#include "modules/tower/TowerModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The tower over the city. The player stands before the eighth floor, with one free attempt.
struct TowerTest : BattleWorld {
    TowerTest() : BattleWorld({"guide", "modulesUI4"}, {{"CardSet", &ModuleManager::create<CardSetModule>}}) {
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<CardSetModule>();
        ModuleManager::registerModule<CopyModule>();
        player.wait(0.5);
    }

    void open() {
        // The pointer is kept for model(), which must not be used before the tower has been
        // opened.
        tower = ModuleManager::openByClass<TowerModule>(false);
        player.wait(0.7);
    }
    /// The tower as it is for a player who comes to it like this.
    void openAt(const std::map<std::string, int>& climb) {
        // The old window goes first, so that opening asks for the state just written. Keys not
        // named in climb keep their value from earlier calls.
        ModuleManager::closeAllModule();
        for (const auto& [name, value] : climb)
            sandbox.state().set("tower." + name, value);
        open();
    }
    void answer(const char* button) {
        // The first wait lets the question appear before the tap, the second lets the reply take
        // effect.
        player.wait(0.3);
        player.tap(button);
        player.wait(0.5);
    }
    /// What the root object does once the player is back in the game.
    void resumeAndWin() {
        ModuleManager::registerModule("battle");
        ModuleEvents::RELOAD.send();
        // A fatal assertion leaves only this helper; the calling test goes on to its own checks.
        ASSERT_TRUE(player.waitFor("manualOrAuto"));
        player.wait(1);
        player.tap("manualOrAuto");
        ASSERT_TRUE(player.waitFor("Reward", 300));
        player.wait(1);
        player.tap("OK");
    }
    // Reads the state of the sandbox, so it tells what happened on the server. Use model() for
    // what the client believes.
    int climb(const char* name) { return sandbox.state().get(std::string("tower.") + name).toInt(); }
    const TowerModel& model() { return *static_cast<TowerModel*>(tower->model()); }
    /// The beaten floors of each page, from the top down.
    std::string beaten() {
        // A page has five floors, so its count fits in one digit and ten digits cover fifty
        // floors. Before floor 8 seven floors are beaten: 5 on the lowest page and 2 on the one
        // above, giving "0000000025".
        std::string counts;
        for (const Value& part : model().allTowerFloorCollection()->items())
            counts += std::to_string(part.as<TowerFloorItemData>()->floorClearNum);
        return counts;
    }
    bool isAwaitingBattle() {
        // The module may not be registered at all, which counts as not waiting.
        const Module* const battle = ModuleManager::getModuleByName("battle");
        return battle && battle->hasEventListener("BattleFinish");
    }

    TowerModule* tower = nullptr;
};

TEST_F(TowerTest, ShowsWhereThePlayerStands) {
    open();
    player.savePicture("tower");
    EXPECT_TRUE(player.sees("approaching the 8 level"));
    EXPECT_TRUE(player.sees("Harbour"));
    EXPECT_TRUE(player.sees("Floor 7\nCleared"));
    EXPECT_TRUE(player.sees("BOSS\nFloor 10"));
    EXPECT_EQ(beaten(), "0000000025");
    player.tap("Tithe");
    player.wait(0.3);
    player.savePicture("tower-enemy");
    EXPECT_TRUE(player.sees("Ability"));
    player.tap("close");
    player.swipe({740, 200}, {740, 420});
    player.wait(1);
    EXPECT_TRUE(player.sees("Floor 12")) << "the player can look further up";

    player.tap("Select material");
    player.wait(0.4);
    player.savePicture("tower-decks");
    player.tap("Drizzle");
    answer("OK");
    // The name of the chosen deck must take the place of Harbour, which was shown on opening.
    EXPECT_TRUE(player.sees("Drizzle"));
    EXPECT_FALSE(player.sees("Harbour"));

    struct Case {
        std::map<std::string, int> climb;
        const char* line;
        const char* beaten;
        const char* floor;
        bool canReset;
    };
    // The order matters because isTop stays in the sandbox: the second case sets it to 1, the
    // third puts it back to 0, and the last relies on that. At floor 23 there are 22 beaten
    // floors, four full pages and 2 more. At the top floor 50 itself counts too, so all pages show
    // 5.
    const Case cases[] = {
        {{{"floor", 23}}, "the 23 level", "0000025555", "Floor 22\nCleared", true},
        {{{"floor", 50}, {"isTop", 1}}, "at the top", "5555555555", "BOSS\nFloor 50\nCleared", true},
        {{{"floor", 1}, {"isTop", 0}}, "the 1 level", "0000000000", "Floor 1", false},
        {{{"floor", 6}}, "the 6 level", "0000000005", "Floor 6", true},
    };
    for (const Case& at : cases) {
        openAt(at.climb);
        player.savePicture("tower-" + std::to_string(climb("floor")));
        EXPECT_TRUE(player.sees(at.line));
        EXPECT_TRUE(player.sees(at.floor));
        EXPECT_EQ(beaten(), at.beaten);
        // There is nothing to reset on floor 1, and nothing left to fight at the top.
        EXPECT_EQ(isEnabled("Payment reset"), at.canReset);
        EXPECT_EQ(isEnabled("Begin"), climb("isTop") == 0);
    }
}

TEST_F(TowerTest, AClimbIsFoughtFloorByFloor) {
    // Starting at 9 takes the climb over one ordinary floor and then the boss on floor 10.
    openAt({{"floor", 9}});
    for (int floor = 9; floor < 11; ++floor) {
        player.tap("Begin");
        // The helper's own fatal failure would end only the helper, so the macro stops the test
        // here.
        ASSERT_NO_FATAL_FAILURE(waitForFight());
        player.savePicture("tower-fight");
        player.tap("manualOrAuto");
        ASSERT_TRUE(player.waitFor("Reward", 300));
        player.wait(1);
        player.savePicture("tower-won");
        player.tap("OK");
        player.wait(1);
        EXPECT_TRUE(player.sees(floor == 10 ? "Free draws:   3" : "Free draws:   1")) << "a boss leaves everything";
        player.wait(11);
        player.tapAt(100, 350);
        player.wait(25);
        player.savePicture("tower-draw");
        player.tap("close");
        player.wait(0.3);
        EXPECT_TRUE(player.sees("the " + std::to_string(floor + 1) + " level"));
    }
    // Both fights are covered by the single free attempt, spent on the first of them.
    EXPECT_EQ(climb("attempts"), 0) << "the climb goes on without another";
    EXPECT_EQ(sandbox.received(TowerCmd::FIGHT_TOWER_NPC).size(), 2u);
    ASSERT_EQ(sandbox.received(CopyCmd::COPY_OPEN_FREE_CARD).size(), 2u);
    // The draw is requested with room 0, since a tower fight takes place outside any room.
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_OPEN_FREE_CARD).back()["room_id"].toInt(), 0);
    EXPECT_TRUE(sandbox.received(CopyCmd::COPY_LEFT_ROOM).empty()) << "there is no room to leave";
}

TEST_F(TowerTest, AFightThatWasInterruptedEndsWithTheDrawAllTheSame) {
    openAt({{"floor", 9}});
    player.tap("Begin");
    // The fight has to be under way before it is broken off, otherwise there would be nothing to
    // resume.
    ASSERT_TRUE(player.waitFor("manualOrAuto"));
    ModuleEvents::CLOSE_BATTLE.send();
    ModuleManager::closeAllModule();
    player.wait(1);
    resumeAndWin();
    // The draw has to follow although the window that started the fight was closed in the
    // meantime.
    EXPECT_TRUE(player.waitFor("Free draws:   1", 2));
}

TEST_F(TowerTest, AFightWhoseBeginningWasLostIsNotPaidInVain) {
    openAt({{"floor", 9}});
    // The server begins the fight but the client never gets the reply. It must not be left
    // listening, and learns of the fight only after reconnecting.
    sandbox.misbehave(TowerCmd::FIGHT_TOWER_NPC, Fault::Cut);
    player.tap("Begin");
    ASSERT_TRUE(player.waitFor("Reconnect"));
    EXPECT_FALSE(isAwaitingBattle());
    player.tap("Reconnect");
    // The flag in the user data tells the client that a fight is still open on the server, so
    // resuming before it is set would be too early.
    ASSERT_TRUE(waitUntil([] { return DataManager::userData->fight_flag != 0; }));
    resumeAndWin();
    EXPECT_TRUE(player.waitFor("Free draws:   1", 2));
}

TEST_F(TowerTest, WithoutFreeAttemptsATicketLetsThePlayerIn) {
    openAt({{"attempts", 0}, {"tickets", 0}});
    EXPECT_TRUE(player.sees("Free attempts used up"));
    player.tap("Begin");
    EXPECT_TRUE(player.waitFor("Not enough tickets", 1));
    player.wait(3);
    player.tap("Buy Ticket");
    player.wait(0.3);
    player.savePicture("tower-buy-ticket");
    answer("Cancel");
    // Cancelling the purchase must leave the server's count untouched.
    EXPECT_EQ(climb("tickets"), 0);
    player.tap("Buy Ticket");
    answer("OK");
    EXPECT_TRUE(player.sees("Success"));
    // The client's copy has to follow the purchase as well, since Begin is pressed next without
    // reopening the window.
    EXPECT_EQ(model().babelTowerInfoVO().challenge_ticket, 1);
    player.wait(3);

    // A bare success keeps a real battle from starting, so the window stays and the requests can
    // be counted.
    sandbox.answer(TowerCmd::FIGHT_TOWER_NPC, sandbox::head(1));
    player.tap("Begin");
    answer("Cancel");
    EXPECT_TRUE(sandbox.received(TowerCmd::FIGHT_TOWER_NPC).empty());
    player.tap("Begin");
    answer("OK");
    ASSERT_EQ(sandbox.received(TowerCmd::FIGHT_TOWER_NPC).size(), 1u);
    // No floor was given to openAt, so the player still stands before the eighth.
    EXPECT_EQ(sandbox.received(TowerCmd::FIGHT_TOWER_NPC).back()["floor_id"].toInt(), 8);
}

TEST_F(TowerTest, ARefusedFightLeavesTheNextBattleAlone) {
    open();
    struct Case {
        Value reply;
        bool isExplained;
    };
    // Result 0 brings its message to the screen and result 2 keeps it back, but neither may leave
    // a listener behind.
    const Case cases[] = {{sandbox::head(0, "The stairs are wet."), true},
                          {sandbox::head(2, "The stairs are wet."), false}};
    for (const Case& refused : cases) {
        sandbox.answer(TowerCmd::FIGHT_TOWER_NPC, refused.reply);
        player.tap("Begin");
        EXPECT_EQ(player.waitFor("The stairs are wet.", 1), refused.isExplained);
        EXPECT_FALSE(isAwaitingBattle());
        // Both cases carry the same text, so the first message must be gone before the second case
        // checks that none appears.
        player.wait(3);
    }

    // The battle comes although its reply was long overdue.
    sandbox.answer(TowerCmd::FIGHT_TOWER_NPC, sandbox::head(1));
    sandbox.misbehave(TowerCmd::FIGHT_TOWER_NPC, Fault::Late);
    player.tap("Begin");
    player.wait(0.3);
    // The listener is in place as soon as the request is sent, because the battle may begin before
    // the reply.
    EXPECT_TRUE(isAwaitingBattle());
    // Long enough for the client to give up on the reply. With no battle begun, it drops the
    // listener and offers Begin again.
    player.wait(21);
    EXPECT_FALSE(isAwaitingBattle());
    EXPECT_TRUE(player.sees("Begin"));
    sandbox.release();
    player.wait(0.3);
    // The overdue reply still means a fight was granted, so the listener has to return.
    EXPECT_TRUE(isAwaitingBattle());
}

TEST_F(TowerTest, ABattleCountsAlsoWhenItsReplyIsLost) {
    open();
    sandbox.misbehave(TowerCmd::FIGHT_TOWER_NPC, Fault::Late);
    player.tap("Begin");
    ASSERT_TRUE(player.waitFor("manualOrAuto"));
    // The same time runs out as for a late reply without a battle, but here the fight is already
    // running and must go on counting.
    player.wait(21);
    EXPECT_TRUE(BattleInfoData::current().isInBattle);
    // Clears the request made on opening, so that the later count covers only what the end of the
    // battle causes.
    sandbox.forgetReceived();
    ModuleManager::getModuleByName("battle")->dispatchEventWith("BattleFinish", "win");
    ModuleManager::removeModule("battle");
    player.wait(0.5);
    EXPECT_EQ(sandbox.received(TowerCmd::OPEN_BABELTOWER).size(), 1u);
    sandbox.release();
    player.wait(0.3);
    // The reply now belongs to a finished fight and must not set up the waiting again.
    EXPECT_FALSE(isAwaitingBattle());
}

TEST_F(TowerTest, WithoutAVictoryThereIsNothingToDraw) {
    open();
    // The canned success starts no real battle, which lets the loop end each fight with a result
    // of its choice.
    sandbox.answer(TowerCmd::FIGHT_TOWER_NPC, sandbox::head(1));
    // A lost line ends a battle without a result, and would carry no question.
    for (const auto& [result, questions] : {std::pair(Value("lose"), 1u), {Value(), 0u}}) {
        player.tap("Begin");
        player.wait(0.3);
        sandbox.forgetReceived();
        ModuleManager::getModuleByName("battle")->dispatchEventWith("BattleFinish", result);
        ModuleManager::removeModule("battle");
        player.wait(0.3);
        // A defeat asks for the tower once to bring it up to date; an end without a result asks
        // for nothing.
        EXPECT_EQ(sandbox.received(TowerCmd::OPEN_BABELTOWER).size(), questions);
        EXPECT_FALSE(player.sees("Free draws"));
    }
}

TEST_F(TowerTest, ANewClimbAndOtherEnemiesHaveTheirPrice) {
    open();
    // Both values are taken before the refresh, because the checks compare against them: other
    // enemies, and exactly one garnet less.
    const int enemies = climb("enemies");
    const int garnets = DataManager::userData->gold;
    player.tap("Force refresh");
    EXPECT_TRUE(player.waitFor("Resetting NPC requires 1 Garnet", 1));
    answer("OK");
    EXPECT_TRUE(player.sees("Others have come"));
    EXPECT_NE(climb("enemies"), enemies);
    EXPECT_EQ(DataManager::userData->gold, garnets - 1);
    player.wait(3);

    player.tap("Payment reset");
    EXPECT_TRUE(player.waitFor("Use Reset Scroll", 1));
    answer("Cancel");
    // The same button asks for a scroll while there is one and for 70 Garnets once there is none,
    // so the count is emptied between the two taps.
    sandbox.state().set("tower.scrolls", 0);
    player.tap("Payment reset");
    EXPECT_TRUE(player.waitFor("Spend 70 Garnets", 1));
    answer("OK");
    EXPECT_TRUE(player.sees("the 1 level"));
    EXPECT_EQ(beaten(), "0000000000");
    player.wait(3);

    // A reply of type 2 must not lead to a question. The request goes through the model directly,
    // and a missing Cancel button shows that no box was opened.
    sandbox.answer(TowerCmd::PRE_RESET_TOWER_FLOOR, Value::dictionary({{"type", 2}}));
    tower->model()->request("preResetTowerFloor");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Cancel"));
}

TEST_F(TowerTest, TheShopTakesTokens) {
    open();
    player.tap("Spire Shop");
    player.wait(1.5);
    player.savePicture("tower-shop");
    EXPECT_TRUE(player.sees("650"));
    player.tap("90");
    player.wait(0.3);
    // With 650 tokens at 90 each, Max stops at 7: that costs 630, while 8 would need 720. The
    // purchase leaves 20.
    player.tap("Max");
    player.savePicture("tower-shop-count");
    answer("OK");
    EXPECT_EQ(climb("tokens"), 650 - 7 * 90);
    EXPECT_TRUE(player.sees("Well spent."));
    player.wait(3);
    EXPECT_FALSE(player.sees("630")) << "that many cannot be paid a second time";
    player.tap("Exit");
    EXPECT_TRUE(player.sees("20"));

    // Whoever is led away comes back to the tower itself.
    player.tap("90");
    player.wait(0.3);
    // The tower is closed while the box for the quantity is open. The box must not survive into
    // the next opening.
    openAt({{"tokens", 500}});
    EXPECT_FALSE(player.sees("Quantity:"));
    player.tap("Spire Shop");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("500"));
    // The shop has been opened twice by now, and its items must not have been added up.
    EXPECT_EQ(model().allShopItemCollection()->length(), 8);
}

TEST_F(TowerTest, ThePreviewFollowsTheClimb) {
    open();
    // The certain reward belongs to the next boss floor above the player: 3 leads to 5, 8 to 10
    // and 47 to 50.
    for (const auto& [floor, lines] :
         std::map<int, std::vector<const char*>>{{3, {"Certain on floor 5", "floors 1 to 4", "Dull Sigil"}},
                                                 {8, {"Certain on floor 10", "floors 5 to 9", "Bright Sigil"}},
                                                 {47, {"Certain on floor 50", "floors 44 to 49", "Heart of Amber"}}}) {
        openAt({{"floor", floor}});
        player.tap("Preview rewards");
        player.wait(0.3);
        player.savePicture("tower-rewards");
        for (const char* line : lines)
            EXPECT_TRUE(player.sees(line)) << line;
    }
}

TEST_F(TowerTest, WithoutAnAnswerTheTowerStaysUsable) {
    for (const Fault fault : {Fault::Refuse, Fault::Status, Fault::Silent}) {
        sandbox.misbehave(TowerCmd::OPEN_BABELTOWER, fault);
        sandbox.misbehave(TowerCmd::OPEN_TOWER_SHOP, fault);
        open();
        // A silent server is noticed only when the client stops waiting, which takes far longer
        // than a refusal or a bad status.
        player.wait(fault == Fault::Silent ? 21 : 3);
        player.savePicture("tower-unknown");
        EXPECT_TRUE(player.sees("Free challenges:1 times"));
        player.tap("Preview rewards");
        player.tap("Begin");
        // Without a known state the client must not start a fight, and Begin answers with the
        // message about tickets.
        EXPECT_TRUE(player.waitFor("Not enough tickets", 1));
        player.wait(3);
        ModuleManager::closeAllModule();
    }
    // Floor 60 lies above the ten pages of five floors, and the window still has to open and name
    // it.
    openAt({{"floor", 60}, {"enemies", 7}});
    EXPECT_TRUE(player.sees("the 60 level"));
    // Opening the tower while it is already showing must leave it on screen.
    open();
    EXPECT_EQ(ModuleManager::showingWindow(), tower->view());
}

}
