/*
 * Checks the activities hub: which tabs it builds from the server's reply and the player's flags,
 * what its pages show and when they send requests. Tests prepare the reply to OPEN_ACTIVITY, open
 * the hub, choose a tab and look at the screen or the request counts, while tabs() writes the
 * model's list as one line of text. The model outlives the closed window and asks no more once it
 * has a good reply, so a test that needs another reply removes the module first. A small city
 * module records where the hub sends the player. The tests of the tier bar and of the award ids
 * work on plain records, without any window.
 */
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "engine/formats/Json.h"
#include "modules/Modules.h"
#include "modules/activities/ActivitiesModule.h"
#include "modules/operatingActivities/TierBar.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// The hub over a city that only hears what it is asked for.
struct ActivitiesTest : OnlineWorld {
    struct City : ModuleOf<void, View> {
        static constexpr const char* NAME = "scene";
        void initialize() override {
            ModuleOf::initialize();
            // Just the latest key is kept, so an empty string means that nobody has asked to go
            // anywhere yet.
            addEventListener(ModuleEvents::GO_TO, this, [this](const std::string& key) { asked = key; });
        }
        std::string asked;
    };

    ActivitiesTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "modulesUI4", "modulesUI5"});
        registerModules();
        city = ModuleManager::registerModule<City>();
    }

    void open() {
        ModuleManager::openByClass<ActivitiesModule>();
        player.wait(0.8);
    }
    /// Opens the hub with nothing but these operations, and the daily chest.
    void openWith(const std::vector<int>& operations) {
        std::vector<Value> list;
        for (const int id : operations)
            list.push_back(Value::dictionary({{"oper_id", id}}));
        // Has to be prepared before open(), because the hub asks while it opens. Once its tabs are
        // known it asks no more, so a second call within a test has no effect unless the module
        // was removed in between.
        sandbox.answer(ActivityCmd::OPEN_ACTIVITY,
                       Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})},
                                          {"oplist", Value::array(std::move(list))}}));
        open();
    }
    void close() {
        ModuleManager::closeAllModule();
        player.wait(0.1);
    }
    void choose(const std::string& tab) {
        player.tap(tab);
        player.wait(0.8);
    }
    /// Each tab with its picture's number, "*" for a new one and "!" where something waits.
    static std::string tabs() {
        // Tabs stand in the order of the list with one blank between them. Number 32 with the
        // module dayPayGife, new and with getState 1, becomes "32:dayPayGife*!".
        std::string all;
        const auto* const model = static_cast<ActivitiesModel*>(ModuleManager::getModelByName("activities"));
        for (const Value& item : model->listCollection()->items()) {
            const auto tab = item.as<ActivityTabData>();
            all += (all.empty() ? "" : " ") + std::to_string(tab->id) + ":" + tab->module + (tab->isNew ? "*" : "") +
                   (tab->getState == 1 ? "!" : "");
        }
        return all;
    }

    City* city = nullptr;
};

TEST_F(ActivitiesTest, TheServerDecidesWhatIsThere) {
    // The tokens go into nvshen_flag and the flags, by their position, into ext_flag. Both default
    // to nothing, so a case names them only where they matter.
    struct Case {
        const char* reply;
        const char* tabs;
        int tokens = 0;
        std::vector<Value> flags = {};
    };
    // Types 15 and 16 are sent in the third and the fourth case, but goddessRock and wishingWell
    // appear only in the fourth, which has 2 tokens and the second flag set. The fifth flag of the
    // third case puts the "!" on vipDayReward. In the last case the result is 0: type 1 brings no
    // tab, while oplist and opdetail still count and the unknown operation 99 is passed over.
    const Case cases[] = {
        {R"({"actionResult": {"result": 1}, "listVO": [], "oplist": [], "opdetail": []})", "5:vipDayReward"},
        {R"({"actionResult": {"result": 1}, "listVO": [{"type": 1}, {"type": 8}, {"type": 17}, {"type": 27}, {"type": 42}]})",
         "11:activity* 18:activity 27:activity* 31:actCumulativeRecharge* 5:vipDayReward"},
        {R"({"actionResult": {"result": 1}, "listVO": [{"type": 8}, {"type": 24, "status": 1}, {"type": 15}, {"type": 16}]})",
         "18:activity 27:tradeConversion! 5:vipDayReward!",
         0,
         {0, 0, 0, 0, 1}},
        {R"({"actionResult": {"result": 1}, "listVO": [{"type": 15}, {"type": 16}]})",
         "3:goddessRock* 4:wishingWell* 5:vipDayReward",
         2,
         {0, 1}},
        {R"({"actionResult": {"result": 0}, "listVO": [{"type": 1}], "oplist": [{"oper_id": 2}, {"oper_id": 41}, {"oper_id": 99}],
             "opdetail": [{"oper_id": 1}]})",
         "5:vipDayReward 32:serveGife* 32:dayPayGife* 37:actMiscellaneous*"},
    };
    for (const Case& given : cases) {
        // Without this the model would keep the tabs of the case before and never ask for the new
        // reply. The flags are set before open(), since the tabs are built from them.
        ModuleManager::removeModule("activities");
        close();
        DataManager::userData->nvshen_flag = given.tokens;
        DataManager::userData->ext_flag = make<Array>();
        DataManager::userData->ext_flag->items = given.flags;
        sandbox.answer(ActivityCmd::OPEN_ACTIVITY, json::parse(given.reply));
        open();
        EXPECT_EQ(tabs(), given.tabs);
    }
    // Works on the tabs the last case has left. The mark goes by the module's name and not by the
    // number, as serveGife has 32 as well and stays unmarked.
    ModuleEvents::MARK_ACTIVITY.send(Value::dictionary({{"module", "dayPayGife"}, {"status", 1}}));
    EXPECT_EQ(tabs(), "5:vipDayReward 32:serveGife* 32:dayPayGife*! 37:actMiscellaneous*");
}

TEST_F(ActivitiesTest, AsksUntilTheServerHasToldAll) {
    // The fault strikes one request and is used up, so the second opening gets a proper reply. A
    // failed request does not count as an answer, which is why the hub asks twice here, but not a
    // third time.
    sandbox.misbehave(ActivityCmd::OPEN_ACTIVITY, sandbox::Fault::Status);
    open();
    close();
    open();
    EXPECT_EQ(asked(ActivityCmd::OPEN_ACTIVITY), 2u);
    EXPECT_TRUE(player.sees("vipDayReward") || player.sees("activity"));
    close();
    open();
    EXPECT_EQ(asked(ActivityCmd::OPEN_ACTIVITY), 2u) << "it is known by now";
}

TEST_F(ActivitiesTest, NothingCoversTheHubWhileItsTabsAreOnTheWay) {
    // The request is sent and counted but never answered, so the hub stays in the state of waiting
    // while the screen is checked.
    sandbox.misbehave(ActivityCmd::OPEN_ACTIVITY, sandbox::Fault::Silent);
    open();
    EXPECT_EQ(asked(ActivityCmd::OPEN_ACTIVITY), 1u);
    EXPECT_FALSE(player.sees("Connecting"));
}

TEST_F(ActivitiesTest, TabsThatCameWhileTheHubWasClosedAreThereWhenItOpens) {
    // Late holds the reply back until release(), which comes after close(). The model has to take
    // the tabs while there is no window to show them, and the single request shows that it does
    // not ask anew on opening.
    sandbox.misbehave(ActivityCmd::OPEN_ACTIVITY, sandbox::Fault::Late);
    openWith({2});
    close();
    sandbox.release();
    player.wait(0.5);
    open();
    player.savePicture("activities-late");
    EXPECT_TRUE(player.sees("serveGife"));
    EXPECT_TRUE(player.sees("You can get 4000"));
    EXPECT_EQ(asked(ActivityCmd::OPEN_ACTIVITY), 1u);
}

TEST_F(ActivitiesTest, APageAsksWheneverItIsShown) {
    openWith({2, 40});
    choose("serveGife");
    EXPECT_EQ(asked(OperatingActivitiesCmd::GET_OPEN_AC), 1u);
    choose("dayConsumeGife");
    choose("serveGife");
    EXPECT_EQ(asked(OperatingActivitiesCmd::GET_OPEN_AC), 2u);
    // The chosen tab survives the closing, so serveGife is shown and asks for the third time. The
    // page of dayConsumeGife has been shown once and stays at one request.
    close();
    open();
    EXPECT_EQ(asked(OperatingActivitiesCmd::GET_OPEN_AC), 3u);
    EXPECT_EQ(asked(OperatingActivitiesCmd::GET_ACC_DAYCONSUME_GOLD), 1u);
    EXPECT_TRUE(player.sees("Cumulative Recharge:")) << "the tab was chosen last";
}

TEST_F(ActivitiesTest, EveryOperationHasItsPage) {
    struct Case {
        int operation;
        const char* tab;
        const char* line;
    };
    const Case cases[] = {
        {2, "serveGife", "Cumulative Recharge:"},
        {41, "dayPayGife", "Cumulative Recharge:"},
        {40, "dayConsumeGife", "Cumulative Spending:"},
        {23, "firstPay", "View Daily Gift Pack"},
        {37, "arenaGift", "Victories won today:0/10"},
        {29, "rankArenaGift", "Victories won today:0/3"},
        {20, "AmassRecharge", "Recharged so far: "},
        {22, "AmassConsumeTomorrow", "Spent so far: "},
        {9, "actDailyCopyPass", "Clear the Lvl. 30 dungeon Hammerfall Shaft to receive:"},
    };
    for (const Case& page : cases) {
        // The hub would otherwise keep the operation of the page before, and the tab to be chosen
        // would not be there.
        ModuleManager::removeModule("activities");
        openWith({page.operation});
        choose(page.tab);
        player.savePicture(std::string("activity-") + page.tab);
        EXPECT_TRUE(player.sees(page.line)) << page.tab;
        close();
    }
}

TEST_F(ActivitiesTest, AGiftBoxTellsWhatIsInIt) {
    openWith({2});
    choose("serveGife");
    // Twice, because a box that was dismissed has to open again. The tap at the lower edge serves
    // to dismiss it.
    for (int i = 0; i < 2; ++i) {
        player.tap("1000");
        player.wait(0.4);
        EXPECT_TRUE(player.sees("x10"));
        player.savePicture("activity-box");
        player.tapAt(500, 740);
        player.wait(0.3);
        EXPECT_FALSE(player.sees("x10"));
    }
    // Opened a third time and left open, so that the hub closes while the contents are still
    // showing.
    player.tap("1000");
    player.wait(0.4);
    close();
    player.wait(0.2);
    EXPECT_FALSE(player.sees("x10")) << "it leaves with its page";
    open();
    // The name belongs to a button here and not to a tab. It opens nothing itself but tells the
    // city to go to the recharge.
    choose("rechargeButton");
    EXPECT_EQ(city->asked, CityKeys::recharge);
}

TEST(TierBarTest, FollowsTheTiersThatWereSent) {
    struct Case {
        std::vector<int> status;
        int amount;
        double value;
    };
    // The thresholds are 100, 300 and 600. With the first tier reached, 100 stands at 85 and 200
    // at 143. An amount of 500 with no tier reached stops at 85 too: the status that was sent
    // decides how far the bar may go, not the amount. Nothing paid gives -25, and without tiers
    // the value is 0 whatever was paid.
    const Case cases[] = {{{1, 0, 0}, 200, 143}, {{1, 1, 1}, 700, 518}, {{0, 0, 0}, 0, -25},
                          {{1, 0, 0}, 100, 85},  {{0, 0, 0}, 500, 85},  {{}, 500, 0}};
    for (const Case& given : cases) {
        const auto activity = make<DayAcclumateVO>();
        activity->pay_gold = given.amount;
        for (std::size_t i = 0; i < given.status.size(); ++i) {
            activity->reward.push_back(make<DayAcclumateRewardVO>());
            // Three thresholds are laid down here, so a case may list at most three statuses.
            activity->reward.back()->gold = std::array{100, 300, 600}[i];
            activity->reward.back()->status = given.status[i];
        }
        EXPECT_EQ(tierBarValue(*activity), given.value) << given.amount;
    }
}

TEST(TierAwardTest, IsIdentifiedByItsTypeOrByWhatIsThere) {
    struct Case {
        const char* award;
        int byType;
        int given;
    };
    // ByType takes the id that the type names: 7 for the card, 5 for the item, 3 for the pet, and
    // 0 for "S", which has none. Given ignores the type and takes what is there. In the first case
    // pet_id 3 goes before cid 7; in the second pet_id is 0, which counts as absent, and cid 7
    // goes before item_id 5.
    const Case cases[] = {{R"({"type": "card", "cid": 7, "item_id": 5, "pet_id": 3})", 7, 3},
                          {R"({"type": "item", "cid": 7, "item_id": 5, "pet_id": 0})", 5, 7},
                          {R"({"type": "PET", "pet_id": 3})", 3, 3},
                          {R"({"type": "S", "num": 4})", 0, 0}};
    for (const Case& one : cases) {
        const auto award = toRecord<TierAwardData>(json::parse(one.award));
        award->identify(TierAwardData::IdRule::ByType);
        EXPECT_EQ(award->id, one.byType) << one.award;
        // The same record is identified a second time, so the rule has to replace the id found
        // before: 7 becomes 3 in the first case.
        award->identify(TierAwardData::IdRule::Given);
        EXPECT_EQ(award->id, one.given) << one.award;
    }
}

TEST_F(ActivitiesTest, TheDailyChestIsOpenedOnce) {
    openWith({});
    player.savePicture("activity-chest");
    // Read beforehand, so that the check below is about the 4000 gained and not about what the
    // player starts with.
    const int silver = sandbox.state().get("player.silver").toInt();
    EXPECT_TRUE(player.sees("You can get 4000"));
    EXPECT_NE(tabs().find("!"), std::string::npos);
    // The answer is held back so that the second request comes while the first is still open. The
    // model has to swallow it, and the server is asked once.
    sandbox.misbehave(VipCmd::GET_DAY_REWARD, sandbox::Fault::Late);
    player.tap("chest");
    // Its waiting box is no lock.
    ModuleManager::getModelByName("vipDayReward")->request("getDayReward");
    sandbox.release();
    player.wait(0.6);
    player.savePicture("activity-chest-open");
    EXPECT_EQ(asked(VipCmd::GET_DAY_REWARD), 1u);
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_EQ(sandbox.state().get("player.silver").toInt(), silver + 4000);
    // Dismisses the reward. The page then says that it was collected, and the tab has lost its
    // "!".
    player.tapAt(500, 740);
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Daily Reward collect"));
    EXPECT_EQ(tabs(), "5:vipDayReward");
}

TEST_F(ActivitiesTest, WithoutVipTheChestLeadsToTheRecharge) {
    sandbox.state().set("player.vip_lv", 0);
    openWith({});
    // Cancel has to come first: the city keeps the last key it heard, so the empty string could
    // not be checked after a recharge.
    for (const char* const answer : {"Cancel", "Recharge"}) {
        player.tap("chest");
        player.wait(0.3);
        player.tap(answer);
        player.wait(0.3);
        // One side is made a std::string because comparing two char pointers would compare
        // addresses and not the words.
        EXPECT_EQ(city->asked, answer == std::string("Cancel") ? "" : CityKeys::recharge);
    }
    EXPECT_EQ(asked(VipCmd::GET_DAY_REWARD), 0u);
}

TEST_F(ActivitiesTest, EventsWithoutAFeatureOfTheirOwnShareAPage) {
    open();
    EXPECT_TRUE(player.sees("Exchange Code:"));
    player.savePicture("activity-code");
    player.tap("Exchange");
    player.wait(0.2);
    EXPECT_EQ(asked(ActivityCmd::EXCHANGE_ACTIVENUM), 0u) << "there is nothing to exchange";
    player.wait(2.5);
    player.tap("exchangeCode");
    player.type("LANTERN");
    player.tap("Exchange");
    player.wait(0.5);
    EXPECT_EQ(asked(ActivityCmd::EXCHANGE_ACTIVENUM), 1u);
    EXPECT_EQ(last(ActivityCmd::EXCHANGE_ACTIVENUM)["activeNum"].toText(), "LANTERN");
    EXPECT_TRUE(player.sees("The code fits! Look into your mailbox."));

    // Tabs of one name: the second is the next event.
    const auto chooseAt = [this](int index) {
        // A tap by name cannot tell tabs of equal name apart. The cell that is found serves only
        // to reach its list, where index 1 is the tab after the first.
        auto* const tab = dynamic_cast<ListCell*>(player.find("activity"));
        tab->owner()->setSelectedIndex(index);
        player.wait(0.5);
    };
    chooseAt(1);
    player.savePicture("activity-narrow");
    EXPECT_FALSE(player.sees("Exchange Code:"));
    EXPECT_TRUE(player.sees("2nd to 10th place")) << "without what follows the slash";
    chooseAt(2);
    player.savePicture("activity-wide");
    EXPECT_TRUE(player.sees("Own 60 different cards"));
    chooseAt(3);
    player.savePicture("activity-race");
    EXPECT_TRUE(player.sees("Recharged so far: 1500"));
}

TEST_F(ActivitiesTest, ANoticeLeadsToWhereItTakesPlace) {
    sandbox.answer(ActivityCmd::OPEN_ACTIVITY, json::parse(R"({"actionResult": {"result": 1}, "opdetail": [
        {"oper_id": 4, "aname": "Nowhere", "stime": "Monday", "etime": "Sunday"},
        {"oper_id": 5, "aname": "Medals"}, {"oper_id": 1, "aname": "Smithy"}]})"));
    open();
    choose("actMiscellaneous");
    player.savePicture("activity-notices");
    EXPECT_TRUE(player.sees("1 / 3"));
    EXPECT_TRUE(player.sees("Monday - Sunday"));
    EXPECT_FALSE(player.sees("To Smithy"));
    // From page 1 the steps lead to 2 and 3, and the third leaves it at 3: the pages do not start
    // over at the end.
    for (int i = 0; i < 3; ++i) {
        player.tap("pageRight");
        player.wait(0.5);
    }
    EXPECT_TRUE(player.sees("3 / 3"));
    player.tap("To Smithy");
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("smithy"));
    // The notice chooses a tab as well as a window. A window opened without such a choice could
    // pass the check above but not this one.
    EXPECT_EQ(static_cast<game::Window*>(ModuleManager::showingWindow())->tabIndex(), 1);
}

}
