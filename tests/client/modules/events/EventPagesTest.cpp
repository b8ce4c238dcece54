/*
 * Opens the page of one event at a time and plays it through against the local server. The fixture
 * has the hub list a single entry, whose type decides the page; taps then send commands, and the
 * rewards come back as a list that covers the page until it is taken away. Balances are read from
 * the server's state before and after, while the texts and buttons show what the client made of
 * it. A few tests call the pages' calculations directly.
 */
#include "modules/Modules.h"
#include "modules/activities/ActivitiesModule.h"
#include "modules/explore/ExploreModule.h"
#include "modules/midasTouch/MidasTouchModule.h"
#include "modules/midasTouch/MidasTouchRewardPopup.h"
#include "modules/wishingWell/WishingWellModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

/// A hub with one event, whose page is open.
struct EventPagesTest : OnlineWorld {
    EventPagesTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "modulesUI4", "modulesUI5", "effect"});
        registerModules();
    }
    void open(int event, const char* time = "Monday - Sunday") {
        const Value entry = Value::dictionary({{"type", event}, {"time_str", time}});
        // Sets the hub's answer beforehand, as it is needed when the module opens. With one entry
        // in the list, its page shows without a further tap.
        sandbox.answer(ActivityCmd::OPEN_ACTIVITY,
                       Value::dictionary(
                           {{"actionResult", Value::dictionary({{"result", 1}})}, {"listVO", Value::array({entry})}}));
        ModuleManager::openByClass<ActivitiesModule>();
        player.wait(0.8);
    }
    void tap(const char* what) {
        player.tap(what);
        player.wait(0.5);
    }
    /// Takes the list of rewards away.
    void takeRewards() {
        EXPECT_TRUE(player.sees("You have received"));
        // A tap near the corner, away from the rewards, closes the list; buttons below it can be
        // used again afterwards.
        player.tapAt(20, 20);
        player.wait(0.3);
    }
    // Reads the server's state and not the client's copy in userData, so it proves what was really
    // booked.
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }
};

TEST_F(EventPagesTest, LettersAreOpenedAsLongAsThereAreSome) {
    open(26);
    player.savePicture("event-letters");
    EXPECT_TRUE(player.sees("Letters: "));
    tap("Open 5");
    player.savePicture("event-letters-opened");
    takeRewards();
    EXPECT_EQ(owned("love_letter.letters"), 2);
    // Two letters are left and five are wanted. The client offers the recharge by itself, so the
    // count of commands stays at one.
    tap("Open 5");
    EXPECT_TRUE(player.sees("Recharge")) << "three more have to be earned";
    EXPECT_EQ(asked(AdventureCmd::GIVE_LOVE_LETTER_GIRL), 1u);
}

TEST_F(EventPagesTest, AnEventThatIsOverHasNoDuration) {
    // Both ends of the period are empty here, which the page has to show as an event that has
    // ended.
    open(26, " - ");
    player.savePicture("event-letters-over");
    EXPECT_TRUE(player.sees("Event ended"));
    EXPECT_FALSE(player.sees("Duration:"));
}

TEST_F(EventPagesTest, AWishTakesAStakeAndBringsMore) {
    open(16);
    player.wait(2);
    player.savePicture("event-well");
    const int gold = owned("player.gold");
    // A refused wish must leave the button usable, or the player couldn't try again.
    sandbox.misbehave(WishingCmd::BEGIN_WISH, Fault::Refuse);
    tap("wish");
    EXPECT_TRUE(isEnabled("wish"));
    player.wait(2);
    tap("wish");
    player.savePicture("event-well-wish");
    EXPECT_TRUE(player.sees("×10"));
    EXPECT_TRUE(player.sees("×13"));
    takeRewards();
    // The stake of 10 is paid and 13 come back, so the balance grows by 3.
    EXPECT_EQ(owned("player.gold"), gold + 3);
    EXPECT_TRUE(isEnabled("wish"));
    sandbox.state().set("wishing_well.made", 5);
    tap("wish");
    takeRewards();
    EXPECT_FALSE(isEnabled("wish")) << "that was the last one";

    // Shows the two largest units and drops the rest: 3725 seconds are 1 hour, 2 minutes and 5
    // seconds, and the 5 are left out. 90000 are 86400 and 3600, hence 1 day and 1 hour.
    EXPECT_EQ(WishingWellView::formatChinaTime(125), "2 mins 5 secs ");
    EXPECT_EQ(WishingWellView::formatChinaTime(3725), "1 hours 2 mins ");
    EXPECT_EQ(WishingWellView::formatChinaTime(90000), "1 days 1 hours ");
    EXPECT_EQ(WishingWellView::formatChinaTime(0), "Event ended");
}

TEST_F(EventPagesTest, AMinerComesBackWithMoreThanHisWage) {
    open(25);
    player.wait(1);
    player.savePicture("event-mine");
    const int gold = owned("player.gold");
    // One less than the wage of 20, and only on the client. It has to turn the player away itself,
    // without asking the server.
    DataManager::userData->gold = 19;
    tap("Hire");
    EXPECT_TRUE(player.sees("Insufficient"));
    EXPECT_EQ(asked(AdventureCmd::HIRE_LORD), 0u);
    tap("Cancel");
    DataManager::userData->gold = gold;
    tap("Hire");
    EXPECT_FALSE(isEnabled("Collect"));
    // Puts the miner's return far into the past; the heartbeat that follows brings the news to the
    // page.
    sandbox.state().set("gem_mine.until", 1);
    beat();
    EXPECT_TRUE(isEnabled("Collect")) << "nobody has to ask for him";
    player.savePicture("event-mine-back");
    tap("Collect");
    takeRewards();
    // The wage of 20 is paid and 26 come back.
    EXPECT_EQ(owned("player.gold"), gold - 20 + 26);
    EXPECT_TRUE(isEnabled("Hire"));
}

TEST_F(EventPagesTest, TheMineOpensAgainInTheNextWeek) {
    const auto lasts = [this](int seconds) {
        sandbox.answer(
            AdventureCmd::OPEN_LORD_MINE,
            Value::dictionary({{"actionResult", sandbox::head(1)}, {"act_left_time", seconds}, {"lord_time", 8}}));
    };
    // Two seconds are left, so the event runs out while its page is open. The answer must be set
    // before the page asks for it.
    lasts(2);
    open(25);
    EXPECT_TRUE(player.sees("Monday - Sunday"));
    player.wait(2);
    EXPECT_TRUE(player.sees("Event ended"));
    // The new time counts only when the page is opened again, and it must replace the ended state
    // of the first visit.
    lasts(1000);
    ModuleManager::closeAllModule();
    ModuleManager::openByClass<ActivitiesModule>();
    player.wait(0.8);
    EXPECT_TRUE(player.sees("Monday - Sunday"));
}

TEST_F(EventPagesTest, MiningBringsPacks) {
    open(21);
    player.savePicture("event-race");
    EXPECT_TRUE(player.sees("You have 2"));
    tap("Open");
    player.savePicture("event-race-packs");
    EXPECT_TRUE(player.sees("×8000")) << "the silver of two packs";
    takeRewards();
    EXPECT_TRUE(player.sees("You have 0"));
    tap("Mine");
    EXPECT_TRUE(player.sees("Mine 10x"));
}

TEST_F(EventPagesTest, HuntsBringTreasuresAndOpenBoxes) {
    open(22);
    player.wait(0.5);
    player.savePicture("event-hunt");
    EXPECT_FALSE(isEnabled("Hunt 10x")) << "the hunts for silver come one by one";
    const int silver = owned("player.silver");
    // Taps without the longer pause of the fixture's own tap, so that the picture and the check
    // fall into the swing.
    player.tap("Hunt 1x");
    player.wait(0.8);
    player.savePicture("event-hunt-swing");
    EXPECT_FALSE(isEnabled("Hunt 1x"));
    player.wait(2.5);
    takeRewards();
    // One hunt costs 2000 silver and finds 6000.
    EXPECT_EQ(owned("player.silver"), silver - 2000 + 6000);

    // With no hunts for silver left, ten at once become possible, though only after one more
    // single hunt has brought the new state.
    sandbox.state().set("treasure_hunt.forSilver", 0);
    tap("box1");
    EXPECT_TRUE(player.sees("Explore 20 times for:"));
    tap("OK");
    player.tap("Hunt 1x");
    player.wait(4);
    takeRewards();
    ASSERT_TRUE(isEnabled("Hunt 10x"));
    player.tap("Hunt 10x");
    player.wait(1.6);
    player.savePicture("event-hunt-hits");
    player.wait(2.5);
    player.savePicture("event-hunt-ten");
    EXPECT_TRUE(player.sees("You have received"));
    tap("OK");
    const int garnets = owned("player.gold");
    // Gives the first box a known content, so that the sum at the end can be foretold. The server
    // counts boxes from 0, so box1 on the screen is entry 0 here.
    sandbox.state().list("treasure_hunt.boxes")[0] = Value::dictionary({{"type", "G"}, {"id", 0}, {"num", 200}});
    tap("box1");
    player.savePicture("event-hunt-box");
    EXPECT_TRUE(player.sees("Congrats! My Hunts: 20"));
    EXPECT_EQ(owned("treasure_hunt.emptied.0"), 1);
    tap("Collect");
    EXPECT_TRUE(player.sees(std::to_string(garnets + 200)));
}

TEST_F(EventPagesTest, NobodyHuntsBeforeHeKnowsThePrice) {
    open(22);
    player.wait(0.5);
    // Set after the page has opened, so it holds back the next answer about the hunts and not the
    // first one.
    sandbox.misbehave(ExploreCmd::OPEN_DISCOVERY, Fault::Late);
    player.tap("Hunt 1x");
    player.wait(4);
    takeRewards();
    // Taps the place of the button and not its name, so the touch is sent whatever state the
    // button is in. The count must still show a single hunt.
    const Point button = player.find("Hunt 1x")->localToGlobal({10, 10});
    player.tapAt(button.x, button.y);
    player.wait(0.5);
    EXPECT_EQ(asked(ExploreCmd::DISCOVERY_PROC), 1u);
}

TEST_F(EventPagesTest, ATreasureIsToldAfterThePageWasLeft) {
    open(22);
    player.wait(0.5);
    sandbox.misbehave(ExploreCmd::DISCOVERY_PROC, Fault::Late);
    player.tap("Hunt 1x");
    player.wait(21);
    // The page is gone before the answer arrives. The treasure has been granted all the same, so
    // the list of rewards must not depend on the page.
    ModuleManager::closeAllModule();
    sandbox.release();
    EXPECT_TRUE(player.waitFor("You have received", 3));
}

TEST_F(EventPagesTest, TheHuntsBarStandsAtItsBoxes) {
    struct Case {
        std::vector<std::int32_t> thresholds;
        std::int32_t hunts;
        double width;
    };
    // Reaching the three boxes fills 80, 475 and 875. Between them the bar grows evenly: 10 of 20
    // hunts give 40, half of 80. Hunts beyond the last box stay at 875, two boxes at the same
    // threshold are reached together, a threshold of 0 is reached at once, and without boxes the
    // width is 0.
    for (const Case& one : {Case{{20, 60, 120}, 0, 0},
                            {{20, 60, 120}, 10, 40},
                            {{20, 60, 120}, 20, 80},
                            {{20, 60, 120}, 60, 475},
                            {{20, 60, 120}, 90, 677.5},
                            {{20, 60, 120}, 500, 875},
                            {{20, 20, 120}, 20, 475},
                            {{0, 60, 120}, 0, 80},
                            {{}, 5, 0}}) {
        const auto hunt = make<DisInfoVO>();
        hunt->payscore = one.thresholds;
        hunt->distime = one.hunts;
        EXPECT_DOUBLE_EQ(ExploreFloorCanvas::fillWidth(*hunt), one.width) << one.hunts;
    }
}

TEST_F(EventPagesTest, APlaceInATallyIsClaimedWhereItStands) {
    open(15);
    player.wait(0.5);
    player.savePicture("event-tokens");
    EXPECT_EQ(asked(GoddessRockCmd::OPEN_RULE), 1u) << "the first rewards are there before anybody looks";
    tap("collect12");
    player.wait(0.5);
    player.savePicture("event-tokens-rules");
    EXPECT_EQ(asked(GoddessRockCmd::OPEN_RULE), 2u);
    EXPECT_TRUE(player.sees("#3"));
    EXPECT_TRUE(player.sees("+44%"));

    // The rewards of an hour that is no longer on show are left aside.
    sandbox.misbehave(GoddessRockCmd::OPEN_RULE, Fault::Late);
    player.tap("21:00");
    player.wait(0.2);
    // Sends another request while the answer for 21:00 is still held back, so that the late one
    // arrives out of turn.
    ModuleManager::getModelByName("goddessRock")->request("openRanking");
    player.wait(0.5);
    sandbox.release();
    player.tap("close");
    player.wait(0.3);
    tap("collect12");
    player.wait(0.5);
    const int gold = owned("player.gold");
    tap("claim3");
    // The claim must name hour 12, which is on show, and not 21, whose rewards came late.
    EXPECT_EQ(last(GoddessRockCmd::GET_REWARD)["cur_time"].toInt(), 12);
    EXPECT_EQ(owned("player.gold"), gold + 211);
    EXPECT_TRUE(player.sees("Collected"));
    player.wait(2);
    player.tap("close");
    player.wait(0.2);
    tap("Ranking");
    player.savePicture("event-tokens-ranking");
    EXPECT_TRUE(player.sees("My Blessed Token：240"));
}

TEST_F(EventPagesTest, RewardsThatNeverCameAreAskedForAgain) {
    sandbox.misbehave(GoddessRockCmd::OPEN_RULE, Fault::Status);
    open(15);
    // The first request failed when the page opened, so opening the rules has to ask anew instead
    // of showing an empty list.
    tap("Rules");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("#3"));
}

TEST_F(EventPagesTest, ElixirTurnsIntoCardsAndGarnets) {
    open(23);
    player.savePicture("event-elixir");
    const auto claimable = [this] { return isEnabled("Collect"); };
    // The second box can be looked at but not collected yet, unlike the first one.
    tap("box2");
    EXPECT_FALSE(claimable());
    tap("close");
    tap("box1");
    player.savePicture("event-elixir-box");
    ASSERT_TRUE(claimable());
    tap("Collect");
    EXPECT_EQ(sandbox.state().find("cards", "cid", 20022)->get("num").toInt() >= 10, true);
    player.wait(2);
    ModuleManager::closeAllModule();

    // Switches the event from cards to garnets. The page is closed at this moment and takes up the
    // change when it opens.
    sandbox.state().set("elixir.mtype", 0);
    open(23);
    player.savePicture("event-elixir-garnets");
    sandbox.misbehave(MidasTouchCmd::AWARD_MIDAS_TOUCH, Fault::Refuse);
    tap("collect");
    EXPECT_TRUE(isEnabled("collect"));
    player.wait(2);
    tap("collect");
    EXPECT_TRUE(player.sees("×250"));
    takeRewards();
    EXPECT_FALSE(isEnabled("collect"));

    // The height isn't simply one per hundred drops: 12000 give 120, but 8500 give 90 and 60000
    // give 300. A negative number counts as none.
    for (const auto& [drops, height] : std::map<int, double>{{-5, 0}, {0, 0}, {8500, 90}, {12000, 120}, {60000, 300}})
        EXPECT_DOUBLE_EQ(MidasTouchView::fillHeight(drops), height);
}

TEST_F(EventPagesTest, ABoxWithAWrongNumberOfCardsOpensAllTheSame) {
    const auto award = make<MidasTouchAward>();
    award->card_id = 17;
    // A number far beyond any real box: the list has to stay below 100 entries instead of making
    // one for each card.
    award->card_num = 30000;
    const auto popup = make<MidasTouchRewardPopup>();
    popup->setData(award);
    LayerManager::window()->addChild(popup);
    player.wait(0.1);
    const auto& parts = popup->children();
    // The popup gives no access to its list, so it is looked up by type among the direct children.
    // The assertion guards the dereference below, and the type found here makes the static cast
    // valid.
    const auto list = std::ranges::find_if(parts, [](const auto& part) { return dynamic_cast<List*>(part.get()); });
    ASSERT_NE(list, parts.end());
    EXPECT_LT(static_cast<List&>(**list).dataProvider()->length(), 100);
}

}
