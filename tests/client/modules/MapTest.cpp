/*
 * Plays the campaign map as a player would, with taps and swipes, against a sandbox server whose
 * answers can be replaced, held back, refused or left out. A test sets the server's state, leaves
 * a hint in FeatureLinks, opens the map, and then walks from the world to a chapter, a stage and a
 * fight. Results are read from the screen, from the requests that the sandbox received and from
 * the player's data. The client's data and the sandbox's state are two separate copies, and
 * several tests depend on the moment at which one catches up with the other.
 */
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/map/MapModule.h"
#include "modules/scene/SceneModule.h"
#include "support/BattleWorld.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;

namespace {

using Opening = FeatureLinks::MapOpening;
using sandbox::Fault;

/// The city and the campaign. The player has come to the fifth stage of the second chapter.
struct MapTest : BattleWorld {
    // The level is set before the modules are registered, so that they start with a player of
    // level 25. The wait at the end lets the first answers arrive.
    MapTest()
        : BattleWorld({"guide", "worldMap", "worldMap2", "modulesUI2", "modulesUI3"},
                      {{"CardSet", &ModuleManager::create<CardSetModule>}}) {
        setPlayer({{"level", 25}});
        ModuleManager::registerModule<SceneModule>();
        map = ModuleManager::registerModule<MapModule>();
        player.wait(0.5);
    }

    // The hint has to be in place before the view opens, because it decides whether the world, a
    // chapter or a stage comes up.
    void open(Opening opening) {
        FeatureLinks::current().mapOpening = opening;
        ModuleManager::openByView(map->view());
        player.wait(0.7);
    }
    /// The player has beaten all stages up to this one, at the simple difficulty.
    void setProgress(int lastStage) {
        // Stage ids run on from 162001, so 162005 gives five beaten stages, and a number below
        // 162001 gives none. The list goes to the server's state only; the client learns of it
        // through the request for the world map that follows.
        std::vector<Value> beaten;
        for (int stage = 162001; stage <= lastStage; ++stage)
            beaten.push_back(Value::dictionary({{"stage", stage}, {"level", 1}}));
        sandbox.state().set("campaign.beaten", Value::array(std::move(beaten)));
        map->model()->request("openWorldMap");
        player.wait(0.3);
    }
    // The assertion leaves only this helper when the stage window does not come. The calling test
    // goes on unless it wraps the call in ASSERT_NO_FATAL_FAILURE.
    void openStage(const char* name) {
        player.tap(name);
        ASSERT_TRUE(player.waitFor("Begin"));
        player.wait(0.2);
    }
    /// Begins a fight that the server only says to have begun.
    Module* beginFight() {
        // The answer has a head but no battle in it, so no fight runs to an end by itself. The
        // test finishes it through winFight(), with the module returned here.
        sandbox.answer(MapCmd::FIGHT_NPC, Value::dictionary({{"actionResult", sandbox::head(1)}}));
        player.tap("Begin");
        player.wait(0.3);
        return ModuleManager::getModuleByName("battle");
    }
    // The number of stars is sent negated: 3 goes out as -3, and the player's count then rises by
    // three. The reward has to be announced before the battle closes, since the stars fly only
    // after that.
    void winFight(Module* battle, int stars) {
        battle->dispatchEventWith("MapRewardCallback", Value::dictionary({{"win_flag", 1}, {"star_num", -stars}}));
        ModuleEvents::CLOSE_BATTLE.send();
    }

    // Turns a chapter into the point to touch on the world map. Data with x 200 and y 100 gives
    // (222, 150). The chapter must exist in the game's data, as the result of the lookup is used
    // at once.
    static Point middleOf(std::int32_t chapter) {
        const Ref<WorldMapData> data = DataManager::getWorldMapByID(chapter);
        return {data->x + 78 - 56.0, data->y + 50.0};
    }
    // Keeps the order of the requests and repeats a chapter that was asked for twice, so a
    // comparison with one id also proves that there was a single request.
    std::vector<int> askedChapters() {
        std::vector<int> chapters;
        for (const Value& request : sandbox.received(MapCmd::OPEN_MAP))
            chapters.push_back(request["map_id"].toInt());
        return chapters;
    }
    // This is the client's own count, which changes as stars land. The server's balance is
    // player.star_num in the sandbox's state.
    static int stars() { return DataManager::userData->star_num; }
    MapView& view() { return static_cast<MapView&>(*map->view()); }

    // Tests that remove the module must store the new one here, because open(), setProgress() and
    // view() all go through this pointer.
    MapModule* map = nullptr;
};

// Here a fight is really played to its end, unlike those begun with beginFight(). Progress up to
// 162005 leaves the chapter's last stage unbeaten, so the button to the next chapter has to be
// disabled at first and lead on after the victory.
TEST_F(MapTest, AVictoryOverTheLastStageOpensTheNextChapter) {
    setProgress(162005);
    open(Opening::Newest);
    ASSERT_TRUE(player.sees("Turnip Marches"));
    EXPECT_FALSE(view().warpathWin->nextMapBtn->isEnabled());
    openStage("Hobb's Last Stand");
    player.tap("Begin");
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    player.tap("manualOrAuto");
    ASSERT_TRUE(player.waitFor("Reward", 200));
    player.wait(1);
    EXPECT_EQ(stars(), 24) << "they have not flown yet";
    player.tap("OK");
    player.wait(0.7);
    player.savePicture("map-victory");
    player.wait(2);
    // The victory is worth two stars, 24 + 2 = 26. The client adds them as they land, and the
    // server's balance must come to the same number.
    EXPECT_EQ(stars(), 26);
    EXPECT_EQ(sandbox.state().get("player.star_num").toInt(), 26);
    EXPECT_EQ(DataManager::userData->order, 138);
    player.tap("Next");
    EXPECT_TRUE(player.waitFor("Whispering Orchard"));

    // The battle can be seen again.
    player.tap("Previous");
    ASSERT_TRUE(player.waitFor("Hobb's Last Stand"));
    openStage("Hobb's Last Stand");
    player.tap("Simple");
    player.tap("strategy");
    player.wait(0.3);
    player.savePicture("map-replays");
    // The report is held back until release(), which gives time to see that the loading bar covers
    // the screen while the request is on its way.
    sandbox.misbehave(BattleCmd::REPORT, Fault::Late);
    player.tap("View");
    EXPECT_TRUE(LoadServiceBar::instance().isOnStage()) << "it would come as the fight that is begun meanwhile";
    sandbox.release();
    EXPECT_TRUE(waitUntil([] { return BattleInfoData::current().isInBattle; }));
    ModuleEvents::CLOSE_BATTLE.send();
    player.wait(1.5);
    // Watching the replay brings no stars, and the player returns to the list he started it from.
    EXPECT_EQ(stars(), 26);
    EXPECT_TRUE(player.sees("View"));
}

TEST_F(MapTest, TheFingerFindsOpenChapters) {
    open(Opening::World);
    player.savePicture("map-world");
    // Forgets earlier requests so that the result belongs to this one swipe. A chapter that came
    // up is closed again, because the next swipe needs the world map.
    const auto slide = [this](Point from, Point to) {
        sandbox.forgetReceived();
        player.swipe(from, to);
        player.wait(0.5);
        if (view().warpathWin->isOnStage())
            player.tap("close");
        return askedChapters();
    };
    const Point first = middleOf(160001), second = middleOf(160002), locked = middleOf(160003);
    EXPECT_EQ(slide(first, first), std::vector{160001});
    // What counts is the place where the finger lifts. From the first chapter to the second only
    // 160002 is asked for, and from the second to (520, 300) nothing is. The third chapter is
    // still locked and stays silent even when touched directly.
    EXPECT_EQ(slide(first, second), std::vector{160002});
    EXPECT_EQ(slide(locked, locked), std::vector<int>());
    EXPECT_EQ(slide(second, {520, 300}), std::vector<int>());

    player.tap("nextPage");
    EXPECT_TRUE(player.sees("The New World opens after Ch. 15 is cleared"));
    EXPECT_FALSE(player.sees("skyCity"));
    // The page stays open while the level changes from 25 to 30, so it has to bring out the sky
    // city by itself.
    DataManager::userData->updateValue("level", 30);
    player.wait(0.2);
    EXPECT_TRUE(player.sees("skyCity"));
    player.savePicture("map-world-sky-city");
    // The new level is celebrated first.
    player.wait(5);
    player.tap("close");
    EXPECT_FALSE(ModuleManager::showingFullWindow());
}

TEST_F(MapTest, EveryPageOfTheWorldCanBeTravelled) {
    std::vector<Value> chapters;
    // All 45 chapters are listed, and the first 35 of them, up to 160035, are open. That makes
    // 160034 a chapter which only the player's level can keep shut.
    for (int id = 160001; id <= 160045; ++id)
        chapters.push_back(Value::dictionary({{"map_id", id}, {"open", id <= 160035 ? 1 : 0}}));
    // The answer has to be prepared before the world map is requested below, as that request
    // fetches the list.
    sandbox.answer(MapCmd::OPEN_WORLD_MAP,
                   Value::dictionary({{"worldMapListArray", Value::array(std::move(chapters))}}));
    DataManager::userData->level = 50;
    map->model()->request("openWorldMap");
    player.wait(0.3);
    open(Opening::World);
    player.tap("nextPage");
    player.wait(0.2);
    player.savePicture("map-new-world");
    player.tap("nextPage");
    player.wait(0.2);
    player.savePicture("map-far-land");
    EXPECT_FALSE(player.sees("nextPage"));
    // Open, but above the player's level.
    player.tapAt(middleOf(160034).x, middleOf(160034).y);
    EXPECT_TRUE(sandbox.received(MapCmd::OPEN_MAP).empty());
    player.tap("previousPage");
    // Pages are counted from 0: two taps forward lead to 2, where no further page is offered, and
    // one tap back leads to 1.
    EXPECT_EQ(FeatureLinks::current().worldIndex, 1);
}

// This opening goes one step further than Newest: the stage window comes up over its chapter
// without a tap on any stage.
TEST_F(MapTest, AStageTellsWhatAwaitsThePlayer) {
    open(Opening::NewestStage);
    ASSERT_TRUE(player.waitFor("Begin"));
    EXPECT_TRUE(view().fightNpcWin->isOnStage()) << "above the chapter";
    player.savePicture("map-stage-new");
    player.tap("Blitz");
    player.wait(0.3);
    // A stage that has not been beaten cannot be swept, and the client knows this without asking
    // the server.
    EXPECT_TRUE(sandbox.received(MapCmd::PRE_FAST_BATTLE).empty()) << "not beaten yet";
    player.tap("strategy");
    EXPECT_TRUE(player.waitFor("No tactics"));
    player.wait(2);
    player.tap("close");

    openStage("Mind the Hedge");
    player.savePicture("map-stage");
    EXPECT_TRUE(player.sees("Description:\nThe hedge has been talking to the other hedges."));
    player.tap("Hero");
    EXPECT_TRUE(player.waitFor("Hero Not yet open, Coming soon!"));
}

// A difficulty needs both the victory on the one below and its own level. The test meets these in
// turn: victory without the level leaves 1, the level then gives 2, the next level alone leaves 2,
// and the second victory gives 3. The victories bring no stars, so stars are not what opens a
// difficulty.
TEST_F(MapTest, ADifficultyOpensWithTheVictoryBelowItAndItsLevel) {
    const std::vector<std::int32_t> levels = DataManager::getNpcInfoByID(162011)->typeLevelArr;
    // The stage window asks for the rewards of the difficulty it has chosen, and so the last such
    // request tells which one that was.
    const auto highestOpen = [this] {
        openStage("Stag Crossing");
        const int difficulty = last(MapCmd::OPEN_AWARD_LIST)["type_army"].toInt();
        EXPECT_EQ(asked(MapCmd::OPEN_MAP), 1u) << "the chapter came once";
        return difficulty;
    };
    // Closes the stage window that highestOpen() left open, so that the stage can be tapped again
    // once the level has changed. The long wait leaves room for the celebration of the new level.
    const auto reach = [this](int level) {
        player.tap("close");
        setPlayer({{"level", level}});
        player.wait(6);
    };
    setPlayer({{"level", levels[1] - 1}});
    open(Opening::Newest);
    EXPECT_EQ(highestOpen(), 1);
    winFight(beginFight(), 0);
    player.wait(0.5);
    EXPECT_EQ(highestOpen(), 1);
    reach(levels[1]);
    EXPECT_EQ(highestOpen(), 2);
    reach(levels[2]);
    EXPECT_EQ(highestOpen(), 2);
    winFight(beginFight(), 0);
    player.wait(0.5);
    EXPECT_EQ(highestOpen(), 3);
}

TEST_F(MapTest, ANewLevelIsCelebratedAfterTheRewardsOfTheSweepThatBroughtIt) {
    setPlayer({{"level", 17}});
    // One point short of the maximum, so that whatever experience the sweep brings lifts the
    // player from 17 to 18.
    sandbox.state().set("player.exp", sandbox.state().number("player.max_exp") - 1);
    open(Opening::Newest);
    openStage("Mind the Hedge");
    EXPECT_TRUE(player.sees("lvl.18"));
    player.tap("Blitz");
    ASSERT_TRUE(player.waitFor("Possible rewards"));
    player.tap("Begin");
    ASSERT_TRUE(player.waitFor("You have received"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees("levelUpPanel"));
    // The first tap comes about 0.3 seconds after the rewards appeared and must be ignored. The
    // same tap 0.3 seconds later closes them, and only then may the new level be celebrated.
    player.tapAt(500, 20);
    EXPECT_TRUE(player.sees("You have received")) << "nobody has read it yet";
    player.wait(0.3);
    player.tapAt(500, 20);
    EXPECT_FALSE(player.sees("You have received"));
    EXPECT_TRUE(player.waitFor("levelUpPanel", 1));
    player.wait(0.3);
    player.tapAt(500, 20);
    player.tap("close");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("lvl.18")) << "the level has opened it";
}

TEST_F(MapTest, ASweepPaysWhatWasConfirmed) {
    open(Opening::Newest);
    openStage("Mind the Hedge");
    player.tap("Blitz");
    ASSERT_TRUE(player.waitFor("Possible rewards"));
    EXPECT_TRUE(player.sees("×37"));
    // These are the places of the choices for five sweeps and for one. Each sweep pays 37 of the
    // goods, so five promise 5 × 37 = 185.
    const auto tapFive = [this] { player.tapAt(532, 276); };
    const auto tapOne = [this] { player.tapAt(292, 276); };
    tapFive();
    player.wait(0.2);
    EXPECT_TRUE(player.sees("×185"));
    player.savePicture("map-sweep");
    sandbox.misbehave(MapCmd::FAST_BATTLE, Fault::Late);
    player.tap("Begin");
    player.wait(0.2);
    sandbox.release();
    EXPECT_TRUE(player.waitFor("You have received"));
    player.savePicture("map-swept");
    EXPECT_EQ(DataManager::userData->order, 130);
    player.wait(0.5);
    player.tapAt(500, 20);
    player.wait(0.3);
    // The second tap hits a choice that is already made. It must not undo it, or no number of
    // sweeps would be left.
    tapOne();
    tapOne();
    player.wait(0.2);
    EXPECT_TRUE(player.sees("×37")) << "one of them is always chosen";

    // The stamina drops on the server's side after the rewards have been shown, so the shortage
    // turns up only when the sweep is begun.
    sandbox.state().set("player.order", 1);
    player.tap("Begin");
    EXPECT_TRUE(player.waitFor("Stamina too low, recover 20"));
}

// The window that shows possible rewards can be given other ones while the answer to a sweep is
// still on its way. What the player then receives must be what he confirmed.
TEST_F(MapTest, ALateSweepShowsTheRewardsOfItsOwnStage) {
    // The numbers are chosen to be recognised: 11 experience and 3 of an item have to reappear at
    // the end, and not the 999 that is put in between.
    const Value goods = Value::dictionary({{"type", "item"}, {"id", 1111064}, {"num", 3}});
    const Value reward = Value::dictionary({{"exp", 11}, {"silver", 22}, {"prestige", Value::array({goods})}});
    sandbox.answer(MapCmd::PRE_FAST_BATTLE,
                   Value::dictionary({{"actionResult", sandbox::head(1)}, {"quickRewardListVO", reward}}));
    open(Opening::Newest);
    openStage("Mind the Hedge");
    player.tap("Simple");
    player.tap("Blitz");
    ASSERT_TRUE(player.waitFor("Possible rewards"));
    sandbox.misbehave(MapCmd::FAST_BATTLE, Fault::Late);
    player.tap("Begin");
    player.wait(0.2);
    // Takes the place of another stage's rewards, set while the answer is held back.
    const auto another = make<QuickRewardListData>();
    another->exp = 999;
    view().fightNpcWin->setQuickFightWin(another);
    sandbox.release();
    ASSERT_TRUE(player.waitFor("You have received"));
    player.savePicture("map-swept-goods");
    EXPECT_TRUE(player.sees("×11"));
    EXPECT_TRUE(player.sees("×3"));
}

// Each refusal is played through from the city. The stamina case replaces the server's words with
// an offer to buy more, while the other two show the message as it came.
TEST_F(MapTest, ARefusedFightLeadsToWhatHelps) {
    struct Refusal {
        int code;
        const char* message;
        const char* shown;
    };
    for (const auto& [code, message, shown] : {Refusal{0, "The road is flooded.", "The road is flooded."},
                                               {ActionResult::OUT_OF_STAMINA, "Tired.", "Stamina too low, recover 20"},
                                               {ActionResult::DECK_UNFIT, "Too few cards.", "Too few cards."}}) {
        open(Opening::Newest);
        openStage("Stag Crossing");
        const Value head = sandbox::head(0, message);
        // The reason for the refusal travels in cold_time. It has to be set before the head is put
        // into the answer.
        head.asDictionary()->set("cold_time", code);
        sandbox.answer(MapCmd::FIGHT_NPC, Value::dictionary({{"actionResult", head}}));
        player.tap("Begin");
        EXPECT_TRUE(player.waitFor(shown)) << message;
        // A refused fight must leave no trace: 0 means that no stage is being fought for.
        EXPECT_EQ(BattleInfoData::current().mapID, 0);
        // The next battle belongs to somebody else.
        EXPECT_FALSE(ModuleManager::getModuleByName("battle")->hasEventListener("BattleFinish"));
        // Of the three, only the unfit deck leads on to a module's window. The stamina offer does
        // not count as one.
        EXPECT_EQ(ModuleManager::showingWindow() != nullptr, code == ActionResult::DECK_UNFIT);
        player.wait(2);
        // An offer that is still open is dismissed by its own button, so that the next round
        // starts without it.
        if (player.sees("Exit"))
            player.tap("Exit");
        ModuleManager::closeAllModule();
    }
}

TEST_F(MapTest, MissingAnswersLeaveTheWayOpen) {
    // No answer comes at all. The loading notice has to give up by itself within 20 seconds, or
    // the player would be stuck behind it.
    sandbox.misbehave(MapCmd::OPEN_MAP, Fault::Silent);
    open(Opening::Newest);
    EXPECT_TRUE(player.sees("Loading..."));
    player.savePicture("map-loading");
    player.wait(20);
    EXPECT_FALSE(player.sees("Loading..."));

    // Refused: the player stays where he is.
    sandbox.misbehave(MapCmd::OPEN_MAP, Fault::Refuse);
    player.tapAt(middleOf(160001).x, middleOf(160001).y);
    player.wait(3);
    EXPECT_FALSE(view().warpathWin->isOnStage());

    // Late: nothing can be tapped twice, and nothing comes up in the city.
    sandbox.misbehave(MapCmd::OPEN_MAP, Fault::Late);
    player.tapAt(middleOf(160001).x, middleOf(160001).y);
    player.wait(2);
    player.savePicture("map-waiting");
    // The tap itself throws when the button cannot be reached, which is how the test sees that the
    // screen is blocked while the answer is awaited.
    EXPECT_THROW(player.tap("close"), std::exception);
    ModuleManager::closeAllModule();
    sandbox.release();
    player.wait(1);
    EXPECT_FALSE(view().warpathWin->isOnStage());
    EXPECT_FALSE(player.sees("Turnip Marches"));

    // The world itself does not come.
    ModuleManager::removeModule("map");
    // These links outlive the module. They are emptied so that the new one does not start from the
    // page and the hint of the old one.
    FeatureLinks::current() = {};
    // The fault is in place before the module is registered, so that its first request already
    // meets it. The silence is lifted by behave() below, after which the same opening reaches the
    // chapter.
    sandbox.misbehave(MapCmd::OPEN_WORLD_MAP, Fault::Silent, 0);
    map = ModuleManager::registerModule<MapModule>();
    open(Opening::Newest);
    player.wait(21);
    player.tap("close");
    EXPECT_FALSE(ModuleManager::showingFullWindow());
    sandbox.behave();
    open(Opening::Newest);
    EXPECT_TRUE(player.waitFor("Whispering Orchard"));
}

// The hint asked for the newest stage, but its chapter was refused. When the player later taps a
// chapter himself, only the chapter may open; a hint that was kept would put a stage window on top
// of it.
TEST_F(MapTest, AHintThatLedNowhereIsForgotten) {
    sandbox.misbehave(MapCmd::OPEN_MAP, Fault::Refuse);
    open(Opening::NewestStage);
    player.wait(3);
    player.tapAt(middleOf(160001).x, middleOf(160001).y);
    player.wait(1);
    EXPECT_TRUE(view().warpathWin->isOnStage());
    EXPECT_FALSE(view().fightNpcWin->isOnStage());
}

TEST_F(MapTest, ARefusedWorldLeavesTheWayOpen) {
    ModuleManager::removeModule("map");
    FeatureLinks::current() = {};
    // Two requests are refused and later ones are answered, which is why the last opening succeeds
    // without a call of behave().
    sandbox.misbehave(MapCmd::OPEN_WORLD_MAP, Fault::Refuse, 2);
    map = ModuleManager::registerModule<MapModule>();
    player.wait(0.5);
    open(Opening::NewestStage);
    player.savePicture("map-refused");
    ASSERT_FALSE(player.sees("Loading..."));
    player.tap("close");
    open(Opening::Newest);
    EXPECT_TRUE(player.waitFor("Whispering Orchard"));
}

// The answer to a fight and the battle itself can arrive in either order and far apart. The stage
// being fought for must be known whenever a battle is there, or its victory would count for
// nothing.
TEST_F(MapTest, AFightCountsThoughItsAnswerIsLate) {
    open(Opening::Newest);
    openStage("Stag Crossing");
    sandbox.misbehave(MapCmd::FIGHT_NPC, Fault::Late);
    player.tap("Begin");
    ASSERT_TRUE(player.waitFor("manualOrAuto"));
    // The battle is already running while its answer is still missing. Waiting beyond the time
    // after which the client gives up must not make it forget stage 162011.
    player.wait(21);
    EXPECT_EQ(BattleInfoData::current().mapID, 162011);
    sandbox.release();
    player.wait(0.2);
    winFight(ModuleManager::getModuleByName("battle"), 1);
    player.wait(2);
    EXPECT_EQ(stars(), 25);

    // The other way round: long after the player has given up, the battle comes.
    sandbox.misbehave(MapCmd::FIGHT_NPC, Fault::Late);
    // This answer brings no battle, and it is late as well. After 21 seconds the client has
    // dropped the fight, with mapID back at 0.
    sandbox.answer(MapCmd::FIGHT_NPC, Value::dictionary({{"actionResult", sandbox::head(1)}}));
    openStage("Acorn Customs");
    player.tap("Begin");
    player.wait(21);
    EXPECT_EQ(BattleInfoData::current().mapID, 0);
    sandbox.release();
    player.wait(0.2);
    // The late answer has to restore both the stage and the listener for the end of the battle, so
    // that a victory would still be counted.
    EXPECT_EQ(BattleInfoData::current().mapID, 162019);
    EXPECT_TRUE(ModuleManager::getModuleByName("battle")->hasEventListener("BattleFinish"));
}

// Four purchases succeed and cost 59 + 149 + 299 + 449 = 956 garnets together. The fifth would
// bring the sum to 1555, which is more than the player has.
TEST_F(MapTest, StaminaCostsMoreEachTime) {
    ModuleEvents::BUY_ORDER.send();
    for (const char* price : {"59", "149", "299", "449", "599"}) {
        ASSERT_TRUE(player.waitFor(std::string("Requires：") + price)) << price;
        // The last price is only looked at here, so the loop ends with its offer still open for
        // the attempt below.
        if (price == std::string("599"))
            break;
        player.tap("Buy");
        EXPECT_TRUE(player.waitFor(std::string("Spent ") + price + " Garnets on 20 STA"));
        // Every round starts from the same stamina, so that only the number of purchases differs.
        sandbox.state().set("player.order", 100);
        player.wait(2.5);
        EXPECT_FALSE(player.sees("Exit"));
        ModuleEvents::BUY_ORDER.send();
    }
    player.savePicture("map-stamina");
    player.tap("Buy");
    EXPECT_TRUE(player.waitFor("That needs more garnets."));
    // A purchase closes the offer, as seen in the loop, but a refused one leaves it open.
    EXPECT_TRUE(player.sees("Exit"));
}

TEST_F(MapTest, StarsBuyCards) {
    open(Opening::Newest);
    player.tap("starChest");
    ASSERT_TRUE(player.waitFor("CH1"));
    player.wait(0.3);
    player.savePicture("map-stars");
    // Reads the server's side. A card the player does not own has no entry there and counts as 0.
    const auto held = [this] {
        const Dictionary* const card = sandbox.state().find("cards", "cid", 72);
        return card ? card->get("num").toInt() : 0;
    };
    const int before = held();
    const Point exchange{650, 388};
    // The first attempt is cancelled and the second confirmed. The single request counted further
    // down proves that cancelling sends nothing.
    player.tapAt(exchange.x, exchange.y);
    player.wait(0.2);
    player.tap("Cancel");
    player.wait(0.2);
    player.tapAt(exchange.x, exchange.y);
    player.wait(0.2);
    player.savePicture("map-trade");
    player.tap("OK");
    // The card costs 12 of the 24 stars.
    EXPECT_TRUE(waitUntil([] { return stars() == 12; }));
    const auto isEffect = [](const Ref<DisplayObject>& part) { return dynamic_cast<const FrameClip*>(part.get()); };
    EXPECT_TRUE(std::ranges::none_of(CustomPopUpManager::stage()->children(), isEffect)) << "the chest is not in sight";
    EXPECT_EQ(sandbox.received(MapCmd::CHANGE_CARD).size(), 1u);
    player.wait(0.5);
    EXPECT_EQ(held(), before + 1);
    player.tapAt(exchange.x, exchange.y);
    EXPECT_FALSE(player.sees("Trade?")) << "it is taken";
    player.savePicture("map-star-taken");
    player.tap("close");
    EXPECT_TRUE(player.sees("Whispering Orchard"));
}

// Three stars are on their way from 24 to 27 when the server's balance arrives, which already
// includes them. The two still flying must not be added on top, or the count would end at 29.
TEST_F(MapTest, StarsInFlightAreCountedOnce) {
    open(Opening::Newest);
    // The exchange is opened once beforehand, so that at the end a window which has already been
    // shown must display the new count.
    player.tap("starChest");
    ASSERT_TRUE(player.waitFor("CH1"));
    player.tap("close");
    openStage("Stag Crossing");
    winFight(beginFight(), 3);
    player.wait(0.9);
    EXPECT_EQ(stars(), 25) << "one has landed";
    // The server's balance has them all.
    sandbox.state().set("player.star_num", 27);
    // Turning the page fetches a chapter, and with it the server's balance, while stars are in the
    // air.
    player.tap("Previous");
    player.wait(2);
    EXPECT_EQ(stars(), 27);
    player.tap("starChest");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("27")) << "in the exchange, too";
    EXPECT_TRUE(player.sees("CH1"));
}

// With 30000 stars the flight must still end within six seconds. The test does not fix the total,
// only that it has stopped changing.
TEST_F(MapTest, AWrongNumberOfStarsLandsSoon) {
    open(Opening::Newest);
    openStage("Stag Crossing");
    winFight(beginFight(), 30000);
    player.wait(6);
    const int landed = stars();
    player.wait(2);
    EXPECT_EQ(stars(), landed);
}

// The login arrives between the reward and the closing of the battle, so the two halves of
// winFight() are written out here. The login's 27 already holds the three stars, and adding them
// once more would give 30.
TEST_F(MapTest, StarsThatALoginHasCountedAreNotCountedAgain) {
    open(Opening::Newest);
    openStage("Stag Crossing");
    Module* const battle = beginFight();
    battle->dispatchEventWith("MapRewardCallback", Value::dictionary({{"win_flag", 1}, {"star_num", -3}}));
    DataManager::userData->star_num = 27;
    PlatformManager::line().dispatchEventWith("Entered");
    ModuleEvents::CLOSE_BATTLE.send();
    player.wait(2);
    EXPECT_EQ(stars(), 27);
}

TEST_F(MapTest, AnOpenedChapterIsWorthAPost) {
    setProgress(162018);
    // Names the chapter to which Opening::Chapter leads.
    FeatureLinks::current().mapId = 160003;
    // The chapter has this one stage, open and not yet beaten. Its id is also the condition for
    // the next chapter, so a single victory clears 160003 and opens 160004.
    const Value stage =
        Value::dictionary({{"id", 162018},
                           {"open", 1},
                           {"is_beat", 0},
                           {"type_army", Value::array({Value::dictionary({{"army_type_level", 1}, {"is_open", 1}})})}});
    sandbox.answer(
        MapCmd::OPEN_MAP,
        Value::dictionary(
            {{"actionResult", sandbox::head(1)},
             {"armyInfo", Value::array({stage})},
             {"mapData", Value::dictionary({{"map_id", 160003},
                                            {"next_map_id", 160004},
                                            {"map_name", "Cinder Market"},
                                            {"next_map_condition", Value::dictionary({{"open_hero_id", 162018}})},
                                            {"star_num", 24}})}}));
    open(Opening::Chapter);
    openStage("The Final Auction");
    winFight(beginFight(), 0);
    player.wait(0.5);
    player.savePicture("map-share");
    EXPECT_TRUE(player.sees("You cleared Cinder Market! Tell your friends before the turnips do?"));
    player.tap("Share");
    player.wait(0.3);
    // Looks for a fragment of the post in whatever texts are on the screen after sharing.
    const std::vector<std::string> texts = player.texts();
    EXPECT_TRUE(
        std::ranges::any_of(texts, [](const std::string& text) { return text.find("got [Masked") != text.npos; }));
}

}
