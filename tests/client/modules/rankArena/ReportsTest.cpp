/*
 * Covers the reports of ranked battles: what a row says, how the two logs are loaded, how a replay
 * starts and ends, and how the decks of the best are viewed. Rows are checked alone, as cells put
 * on the screen by hand, while the other tests go through the arena's view and the sandboxed
 * server. Replays and real battles share the flag isReport in BattleInfoData, so several tests
 * make sure that a replay which fails or is overtaken does not leave it set for the next battle.
 */
#include "data/FeatureLinks.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/rankArena/RankArenaModule.h"
#include "modules/rankArena/reports/RankArenaReportItemRenderer.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The reports of the ranked arena.
struct ReportsTest : BattleWorld {
    // The wish is set before the module opens, so the window goes straight to the ladder, from
    // which the reports are opened.
    ReportsTest() : BattleWorld({"modulesUI2", "modulesUI3"}) {
        ModuleManager::registerModule<CardSetModule>();
        FeatureLinks::current().rankArenaOpening = FeatureLinks::RankArenaOpening::Ladder;
        arena = ModuleManager::openByClass<RankArenaModule>(false);
        player.wait(0.8);
    }

    // Unlike a fresh start, this leaves the message record alone, so counts of requests add up
    // over several openings in a test.
    void open() {
        view().dispatchEventWith("openReports");
        player.wait(0.5);
    }
    RankArenaView& view() { return *static_cast<RankArenaView*>(arena->view()); }

    RankArenaModule* arena = nullptr;
};

/// What the row shows in its first two columns, and whether it offers revenge.
struct RowCase {
    int hasAttacked;
    int hasWon;
    int own;
    int other;
    const char* result;
    const char* change;
    bool canTakeRevenge;
};

TEST_F(ReportsTest, ARowTellsWhatTheBattleHasChanged) {
    // The change shows the difference of places only when the battle moved the player. A won
    // attack from 57 on 40 gives ↑17, but from 40 on 57 there is nothing to gain. A lost defence
    // gives ↓, even for equal places, as ↓0. Revenge is offered after the lost battles, whoever
    // began them.
    const RowCase cases[] = {{1, 1, 57, 40, "Victory", "↑17", false}, {1, 1, 40, 57, "Victory", "-", false},
                             {1, 0, 57, 40, "Defeat", "-", true},     {0, 1, 40, 57, "Fended", "-", false},
                             {0, 0, 40, 57, "Breached", "↓17", true}, {0, 0, 40, 40, "Breached", "↓0", true}};
    for (const RowCase& row : cases) {
        const auto report = make<ArenaReportVO>();
        report->battle_flag = row.hasAttacked;
        report->battle_type = row.hasWon;
        report->my_order_num = row.own;
        report->defiant_order_num = row.other;
        report->defiant_userid = 7;
        const auto cell = make<RankArenaReportItemRenderer>();
        cell->setData(report);
        CustomPopUpManager::addPopUp(cell);
        player.wait(0.1);
        EXPECT_TRUE(player.sees(row.result));
        EXPECT_TRUE(player.sees(row.change)) << row.change;
        // Stays empty when the cell sends nothing, and then both fields read as 0.
        Value revenge;
        cell->addEventListener("challengeHandler", EventCallback([&](Event&, const Value& data) { revenge = data; }));
        // The button is found in every case, also where it must not work. Tapping the middle of
        // its bounds therefore shows that a barred button sends no challenge.
        const Rectangle button = player.find("Revenge")->boundsIn(view().stage());
        player.tapAt(button.x + button.width / 2, button.y + button.height / 2);
        EXPECT_EQ(revenge["defense_userid"].toInt(), row.canTakeRevenge ? 7 : 0);
        EXPECT_EQ(revenge["revenge"].toInt(), row.canTakeRevenge ? 1 : 0);
        // The cell has to go before the next row is shown, or its texts could satisfy the next
        // checks.
        cell->removeFromParent();
    }
}

TEST_F(ReportsTest, EachLookLoadsThemAnew) {
    open();
    player.savePicture("reports-attack");
    EXPECT_EQ(asked(RankArenaCmd::BATTLEFIEID_SEE), 1u);
    EXPECT_TRUE(player.sees("Attack Log: "));
    EXPECT_TRUE(player.sees("Victory"));
    // Changing the tab asks the server again, which makes the second request, and replaces the
    // rows of the attack log.
    player.tap("DEF Log");
    player.wait(0.5);
    player.savePicture("reports-defence");
    EXPECT_EQ(asked(RankArenaCmd::BATTLEFIEID_SEE), 2u);
    EXPECT_TRUE(player.sees("Fended"));
    EXPECT_FALSE(player.sees("Victory"));

    std::string heard;
    view().addEventListener("openRankArenaRequest", EventCallback([&] { heard += "ladder"; }));
    player.tap("close");
    EXPECT_EQ(heard, "ladder");
    // After a refusal the rows of the last look must not stay, although the page itself opens.
    sandbox.misbehave(RankArenaCmd::BATTLEFIEID_SEE, Fault::Refuse);
    open();
    EXPECT_EQ(asked(RankArenaCmd::BATTLEFIEID_SEE), 3u);
    EXPECT_FALSE(player.sees("Fended"));
    EXPECT_TRUE(player.sees("Attacker")) << "the tab is still selected";
}

/// The only report is that of a visitor, who comes when the ladder is opened anew.
struct ReplayTest : ReportsTest {
    // The base has already opened the ladder, so the stored reports and visits are emptied first
    // and the ladder is asked for again afterwards. In the other order the visitor's report would
    // be wiped out.
    ReplayTest() {
        sandbox.state().set("ladder.reports", Value::array());
        sandbox.state().set("ladder.visits", 0);
        arena->model()->request("openRankArena");
        player.wait(0.5);
        open();
        player.tap("DEF Log");
        player.wait(0.5);
    }
};

TEST_F(ReplayTest, AReplayEndsBackAtTheReports) {
    player.tap("Replay");
    ASSERT_TRUE(player.waitFor("Finish", 20));
    player.wait(2);
    player.savePicture("reports-replay");
    EXPECT_FALSE(player.sees("DEF Log"));
    player.tap("Finish");
    player.wait(1);
    EXPECT_TRUE(player.sees("DEF Log"));

    // The same when the player watches it to its end.
    player.tap("Replay");
    ASSERT_TRUE(player.waitFor("OK", 600));
    player.tap("OK");
    player.wait(1);
    EXPECT_TRUE(player.sees("DEF Log"));
    EXPECT_FALSE(ModuleManager::getModuleByName("battle"));
    EXPECT_FALSE(BattleInfoData::current().isReport);
}

TEST_F(ReplayTest, ARefusedReplayLeavesTheNextBattleAlone) {
    // After a failed replay the flag must be down and the row still offer its replay, since the
    // next round taps it again.
    for (const Fault fault : {Fault::Refuse, Fault::Status, Fault::Silent}) {
        sandbox.misbehave(RankArenaCmd::READ_REPORT, fault);
        player.tap("Replay");
        player.wait(fault == Fault::Silent ? 21 : 0.5);
        EXPECT_FALSE(BattleInfoData::current().isReport);
        EXPECT_TRUE(player.sees("Replay"));
    }
    // A battle begun by the server after three failed replays must be a real one, with the
    // player's controls and without the replay's "Finish".
    sandbox.startBattle("toll-bridge");
    ASSERT_TRUE(player.waitFor("manualOrAuto", 20));
    EXPECT_FALSE(player.sees("Finish"));
}

TEST_F(ReplayTest, AChallengeInsteadOfAReplayIsThePlayersOwn) {
    // The replay gets no answer at all, and the challenge is sent while it is still pending. The
    // battle that follows must not be taken for the replay.
    sandbox.misbehave(RankArenaCmd::READ_REPORT, Fault::Silent);
    player.tap("Replay");
    // Any other answer takes the waiting box away.
    view().dispatchEventWith("challengeHandler", Value::dictionary({{"defense_userid", 71166}}));
    ASSERT_TRUE(player.waitFor("manualOrAuto", 20));
    EXPECT_FALSE(player.sees("Finish"));
}

TEST_F(ReplayTest, AnOverdueReplayIsStillOne) {
    sandbox.misbehave(RankArenaCmd::READ_REPORT, Fault::Late);
    player.tap("Replay");
    // By now the waiting has been given up, but the released report must still be played as a
    // replay and not as the player's own battle.
    player.wait(21);
    sandbox.release();
    EXPECT_TRUE(player.waitFor("Finish", 20));
}

TEST_F(ReportsTest, TheBestShowTheirDecks) {
    player.swipe({500, 250}, {500, 600});
    player.wait(1);
    player.tap("View");
    player.wait(0.5);
    player.savePicture("reports-deck");
    EXPECT_TRUE(player.sees("s DEF set"));
    player.tap("Hide I");
    player.wait(0.5);
    player.savePicture("reports-deck-card");
}

}
