/*
 * Plays whole battles against a local server, from the city and back. `listen` registers the
 * battle module and writes down its start and finish; `start` then has the server begin a named
 * battle. The tests tap, drag cards, push messages or give the server bad answers, and check the
 * module's view and model. The finish carries "win", "lose" or an empty status, the last for a
 * battle that goes without a result. Module, scene and battle data are shared, so the fixture
 * clears them at the end.
 */
#include "core/LayerManager.h"
#include "core/SoundManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/battle/BattleModule.h"
#include "modules/battle/field/BattleHeroInfo.h"
#include "modules/scene/SceneModule.h"
#include "support/OnlineWorld.h"
#include "ui/hud/ScrollTip.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;

namespace {

/// The city, from which battles against the local server begin.
struct BattleTest : OnlineWorld {
    BattleTest() {
        loadAtlases({"hero", "effect", "guide"});
        SoundManager::init(0, 0);
        ModuleManager::setFactories({{"battle", &ModuleManager::create<BattleModule>}});
        city = ModuleManager::registerModule<SceneModule>()->view();
        // Gathers the log, so that a test can look for trouble that does not show on the screen.
        engine::setLogSink([this](std::string_view line) { log.append(line).append("\n"); });
    }
    ~BattleTest() override {
        // The sink holds `this`, so it has to go before the members do, and before the modules
        // below, whose removal may still write to the log.
        engine::setLogSink(nullptr);
        ModuleManager::removeAll();
        ModuleManager::setFactories({});
        BattleInfoData::current() = {};
    }

    /// A feature that begins a battle.
    void listen() {
        // "none" means that no finish has come. An empty status is a real outcome, so the empty
        // string cannot serve as the start value.
        outcome = "none";
        isStarted = false;
        battle = ModuleManager::registerModule<BattleModule>();
        battle->addEventListener("BattleStart", EventCallback([this] { isStarted = true; }));
        battle->addEventListener("BattleFinish",
                                 EventCallback([this](const std::string& status) { outcome = status; }));
    }
    void start(const std::string& name) {
        // Comes before the server is asked, otherwise the battle could begin with nobody
        // listening.
        listen();
        sandbox.startBattle(name);
        ASSERT_TRUE(waitUntil([this] { return isStarted; }));
    }
    /// Until the player can place cards.
    void waitForOwnTurn() {
        // A battle may open with a question over the hand. It gets three seconds to appear and is
        // declined, since it would catch the taps and drags that follow.
        if (player.waitFor("Cancel", 3))
            player.tap("Cancel");
        ASSERT_TRUE(waitUntil([this] { return model().isOwnRound; }));
        player.wait(0.7);
    }
    bool waitForResult() {
        // At most 1500 steps of 0.1 seconds, so a battle that does not end fails the test after
        // 150 seconds of play instead of hanging. The second afterwards lets the panel settle
        // before it is tapped.
        for (int i = 0; i < 1500 && !view().finishPanel(); ++i)
            player.wait(0.1);
        player.wait(1);
        return view().finishPanel() != nullptr;
    }
    /// Drags the first card to a cell.
    void playCard(int row, int column) {
        // The cell's position is relative to the formation, so both ends of the swipe are turned
        // into global points. Needs an unlocked hand with at least one card.
        const Point cell = BattleFormation::getPos(row, column);
        player.swipe(view().cardList()->firstCard()->localToGlobal({50, 70}), view().formation()->localToGlobal(cell));
    }

    // The cast is not checked and `battle` is a bare pointer. Use this and `model()` only while
    // the module is registered; closing the result removes it.
    BattleView& view() { return static_cast<BattleView&>(*battle->view()); }
    BattleModel& model() { return static_cast<BattleModel&>(*battle->model()); }

    View* city = nullptr;
    BattleModule* battle = nullptr;
    bool isStarted = false;
    std::string outcome;
    std::string log;
};

TEST_F(BattleTest, ABattleGivesBackWhatItBorrowedAndMakesRoomForTheNext) {
    const DisplayObject* const chat = city->childByName(CityKeys::chat);
    const Ref<SceneCenterBroadCastPanel>& broadcast = static_cast<SceneView*>(city)->centerBroadCastPanel();
    // Measured before the first battle, so the second round also shows whether small shifts add
    // up.
    const Point home{chat->x(), chat->y()};
    const double broadcastHome = broadcast->y();
    // The first has the most rows, the second shows everything that a battle can.
    for (const char* name : {"teapot-cellar", "every-action"}) {
        start(name);
        EXPECT_FALSE(LayerManager::scene()->isVisible());
        // The battle shows the city's own chat and not a copy, so it has to be handed back to the
        // same parent and place afterwards.
        EXPECT_EQ(chat->parent(), &view());
        const Ref<BattleFormation>& field = view().formation();
        EXPECT_TRUE(broadcast->y() + broadcast->height() <= field->y() ||
                    broadcast->y() >= field->y() + field->height())
            << "soldiers stand there";
        waitForOwnTurn();
        broadcast->addMsgToArray("The harbour is lit");
        player.wait(2);
        player.savePicture(std::string("battle-broadcast-") + name);
        // Leaves the rest of the battle to the automatic play, so it comes to its result without
        // more taps.
        player.tap("manualOrAuto");
        ASSERT_TRUE(waitForResult());
        player.tap("OK");
        EXPECT_EQ(outcome, "win");
        EXPECT_FALSE(ModuleManager::getModuleByName("battle"));
        EXPECT_TRUE(LayerManager::scene()->isVisible());
        EXPECT_EQ(chat->parent(), city);
        EXPECT_EQ((Point{chat->x(), chat->y()}), home);
        EXPECT_EQ(broadcast->y(), broadcastHome);
        EXPECT_FALSE(BattleInfoData::current().isInBattle);
    }
    // Looked at once for both battles, as `log` is never emptied in between.
    for (const char* trouble : {"does not end", "Unknown battle action", "does not listen"})
        EXPECT_EQ(log.find(trouble), std::string::npos) << trouble;
}

TEST_F(BattleTest, ARefusalGivesTheCardAndTheButtonBack) {
    start("toll-bridge");
    waitForOwnTurn();
    const Value refusal = Value::dictionary({{"result", 0}, {"msg", "The toll has gone up."}});
    const std::int32_t card = view().cardList()->firstCard()->card()->tid;

    sandbox.answer(BattleCmd::SEND_CARD, refusal);
    playCard(0, 2);
    EXPECT_TRUE(player.waitFor("The toll has gone up.", 3));
    EXPECT_TRUE(view().cardList()->getCardByTID(card));
    EXPECT_FALSE(view().cardList()->isLock());
    // Time for the message of the first refusal to go, so that it does not lie over the button.
    player.wait(4);

    sandbox.answer(BattleCmd::END_ROUND, refusal);
    player.tap("endRound");
    // The button is off as soon as it is tapped, so the turn is not ended twice; the refusal has
    // to bring it back.
    EXPECT_FALSE(view().buttons()->btnEndRound().isEnabled());
    EXPECT_TRUE(waitUntil([this] { return view().buttons()->btnEndRound().isEnabled(); }));
}

TEST_F(BattleTest, ATurnThatTheServerHasNotHeardOfIsToldAgainAFewTimes) {
    using sandbox::Fault;
    start("toll-bridge");
    waitForOwnTurn();
    // Counts how often the server was told of a turn, by the turn number in the field `a2`.
    const auto toldOf = [this](int turn) {
        return std::ranges::count(sandbox.received(BattleCmd::BEGIN_COUNT), turn,
                                  [](const Value& one) { return one["a2"].toInt(); });
    };
    const int first = model().curRound;
    sandbox.misbehave(BattleCmd::BEGIN_COUNT, Fault::Silent, 0);
    player.tap("manualOrAuto");
    // The server swallows the message for this turn, and for the one before it. It answers again
    // from the next line on, so a repeated message can get through.
    ASSERT_TRUE(waitUntil([&] { return toldOf(first + 2) == 1; }));
    sandbox.behave();
    player.wait(23);
    EXPECT_TRUE(waitUntil([&] { return model().curRound > first + 2; }));
    // A turn that has passed is not repeated, even though its message was never answered.
    EXPECT_EQ(toldOf(first + 1), 1) << "that turn was over";

    for (const Fault fault : {Fault::Refuse, Fault::Status}) {
        sandbox.misbehave(BattleCmd::BEGIN_COUNT, fault, 0);
        player.wait(25);
        // The first message and three repeats within 25 seconds, and then no more, whether the
        // server refuses or fails.
        EXPECT_EQ(toldOf(model().curRound), 4);
        // Two taps switch the automatic play off and on again, so the next fault starts from the
        // same mode.
        for (int tap = 0; tap < 2; ++tap) {
            player.tap("manualOrAuto");
            player.wait(3);
        }
    }
}

TEST_F(BattleTest, APlayedCardLeavesTheHandAndStandsOnItsCell) {
    start("toll-bridge");
    waitForOwnTurn();
    // Kept before the drag, because the hand no longer has the card afterwards. The field finds a
    // unit by `id`, the hand finds a card by `tid`.
    const Ref<BattleCardData> card = view().cardList()->firstCard()->card();
    playCard(0, 2);
    const auto unit = [&] { return view().formation()->getAnimationByID(card->id); };
    ASSERT_TRUE(waitUntil(unit));
    EXPECT_EQ(unit()->data()->pos_x, 2);
    // `playCard` takes the row first: row 0 and column 2 become `pos_y` 0 and `pos_x` 2.
    EXPECT_EQ(unit()->data()->pos_y, 0);
    EXPECT_FALSE(view().cardList()->getCardByTID(card->tid));
    EXPECT_TRUE(waitUntil([this] { return !view().cardList()->isLock(); }));
}

TEST_F(BattleTest, WhoTakesOverAgainInTheSameTurnCanPlayOn) {
    start("toll-bridge");
    waitForOwnTurn();
    const std::int32_t card = view().cardList()->firstCard()->card()->tid;
    // The server plays nothing for him yet.
    sandbox.answer(BattleCmd::SET_AUTO, Value::dictionary({{"result", 1}}));
    player.tap("manualOrAuto");
    ASSERT_TRUE(waitUntil([this] { return model().isAutoFight; }));
    // Until the word of it is gone.
    player.wait(3);
    playCard(0, 2);
    // Waits until the card has left the hand, so the automatic play is switched off after a card
    // was played in this turn. The hand must be free again even then.
    ASSERT_TRUE(waitUntil([&] { return !view().cardList()->getCardByTID(card); }));
    player.tap("manualOrAuto");
    ASSERT_TRUE(waitUntil([this] { return !model().isAutoFight; }));
    EXPECT_FALSE(view().cardList()->isLock());
}

TEST_F(BattleTest, ABattleGoesOnAfterTheLineWasLost) {
    start("toll-bridge");
    waitForOwnTurn();
    playCard(1, 2);
    const std::int32_t card = view().cardList()->firstCard()->card()->id;
    ASSERT_TRUE(waitUntil([&] { return view().formation()->getAnimationByID(card); }));
    const std::int32_t turn = model().curRound;

    ModuleEvents::CLOSE_BATTLE.send();
    // The finish was sent with an empty status: the battle is gone from the screen, but nobody has
    // won it.
    EXPECT_EQ(outcome, "");
    EXPECT_FALSE(ModuleManager::getModuleByName("battle"));
    // The old module is gone, so a new one has to be listened to before the battle is asked for
    // again.
    listen();
    ModuleEvents::RELOAD.send();
    ASSERT_TRUE(waitUntil([this] { return isStarted; }));
    waitForOwnTurn();
    EXPECT_TRUE(view().formation()->getAnimationByID(card));
    // The unit and the turn come from the server, which kept the battle. Ending the turn then
    // shows that it can be played on and not just looked at.
    EXPECT_EQ(model().curRound, turn);
    player.tap("endRound");
    EXPECT_TRUE(waitUntil([&] { return model().curRound > turn; }));
}

TEST_F(BattleTest, WhatCannotBeResumedIsOverForWhoeverWaitsForIt) {
    listen();
    player.wait(0.2);
    // Listening alone must not hide the city; that is for a battle that really begins.
    EXPECT_TRUE(city->isOnStage() && LayerManager::scene()->isVisible());
    ModuleEvents::RELOAD.send();
    // No battle was begun, so there is nothing to resume. `outcome` turns from "none" to empty
    // only if the finish is sent, which frees whoever waits.
    EXPECT_TRUE(waitUntil([this] { return outcome.empty(); }));
    EXPECT_FALSE(ModuleManager::getModuleByName("battle"));
}

TEST_F(BattleTest, ASurrenderDuringTheLoadingWaitsForTheScreen) {
    listen();
    sandbox.startBattle("toll-bridge");
    // Sent right behind the start, while the battle is still loading. Its number is far ahead of
    // what has been played, and yet the result must come.
    sandbox.push(BattlePushCmd::BATTLE_SURRENDER, Value::dictionary({{"win_side", 2}, {"sn_battle", 99}}));
    ASSERT_TRUE(waitUntil([this] { return isStarted; }));
    EXPECT_TRUE(waitForResult());
    // A line that is lost now must not take the result away.
    ModuleEvents::CLOSE_BATTLE.send();
    player.tap("OK");
    EXPECT_EQ(outcome, "lose");
}

TEST_F(BattleTest, ABattleThatIsOverBeforeItsFirstTurnHasOneResult) {
    listen();
    sandbox.startBattle("toll-bridge");
    sandbox.push(BattlePushCmd::BATTLE_FINISH, Value::dictionary({{"win_side", 2}, {"sn_battle", 2}}));
    ASSERT_TRUE(waitForResult());
    // Gives a second result time to appear, if there were one; the next line counts the buttons.
    player.wait(1);
    EXPECT_EQ(std::ranges::count(player.texts(), "OK"), 1);
    player.tap("OK");
    EXPECT_EQ(outcome, "lose");
}

TEST_F(BattleTest, ALineThatIsLostWhileTheLastActionsPlayTakesNothingAway) {
    start("toll-bridge");
    waitForOwnTurn();
    player.tap("manualOrAuto");
    // Stops in the short time between the server's result and its panel, while the last actions
    // still play. The assertion below makes sure that this moment was met.
    for (int i = 0; i < 1500 && BattleInfoData::current().isUnderWay; ++i)
        player.wait(0.1);
    ASSERT_FALSE(view().finishPanel()) << "the result has come, but is not shown yet";
    SocketManager::reConnectAction();
    LoadServiceBar::instance().hide();
    ASSERT_TRUE(waitForResult());
    player.tap("OK");
    EXPECT_EQ(outcome, "win");
}

TEST_F(BattleTest, TheNextBattleWaitsUntilTheResultIsClosed) {
    start("toll-bridge");
    sandbox.push(BattlePushCmd::BATTLE_SURRENDER, Value::dictionary({{"win_side", 2}, {"sn_battle", 99}}));
    ASSERT_TRUE(waitForResult());
    const auto next = make<AwaitedBattle>();
    // The next battle is prepared inside the finish of the first, so until the button is tapped
    // nobody is ready for it.
    battle->addEventListener("BattleFinish", EventCallback([&] { next->prepare({.scene = 3104}); }));
    sandbox.startBattle("guild-war");
    player.wait(0.5);
    EXPECT_EQ(outcome, "none");

    bool hasBegun = false;
    next->addEventListener("BattleStart", EventCallback([&] { hasBegun = true; }));
    player.tap("OK");
    EXPECT_EQ(outcome, "lose");
    EXPECT_TRUE(waitUntil([&] { return hasBegun; }));
    // The scene is the one given to `prepare`, so the waiting battle has used its own settings.
    EXPECT_EQ(BattleInfoData::current().sceneID, 3104);
}

TEST_F(BattleTest, NothingOfABattleStaysOnTheScreen) {
    // The hints that the one before has left.
    ScrollTip::instance().show();
    start("toll-bridge");
    waitForOwnTurn();
    BattleHeroInfo::show(model().akUsers.front(), {300, 200});
    playCard(0, 2);
    // Counted right after the drag; one child more is the card on its way. Closing then happens in
    // the middle of that flight, with the hero's panel and the hints also shown.
    const std::size_t before = view().childCount();
    ASSERT_TRUE(waitUntil([&] { return view().childCount() > before; })) << "the card flies to its cell";
    ModuleEvents::CLOSE_BATTLE.send();
    EXPECT_EQ(LayerManager::battle()->childCount(), 0u);
}

TEST_F(BattleTest, MessagesThatComeTwiceOrEmptyOrForSomethingElseDoNoHarm) {
    listen();
    sandbox.push(BattleFinishCmd::ARENA_RANK_FINISH, Value::dictionary({{"score", 40}}));
    ASSERT_TRUE(waitUntil([this] { return model().reward != nullptr; }));
    start("toll-bridge");
    waitForOwnTurn();
    // The reward that came before the battle belongs to something else and must not turn up in its
    // result.
    EXPECT_FALSE(model().reward);
    const std::size_t parts = view().childCount();
    // The same battle is announced a second time. Neither a second set of parts nor a second
    // attacker may come of it.
    sandbox.push(BattlePushCmd::BATTLE_INIT, Value::dictionary({{"key", model().battleKey}, {"sn_battle", 1}}));
    player.wait(2);
    EXPECT_EQ(view().childCount(), parts);
    EXPECT_EQ(model().akUsers.size(), 1u);
    // A surrender without data has no winner to read, and still ends the battle as a defeat.
    sandbox.push(BattlePushCmd::BATTLE_SURRENDER, nullptr);
    ASSERT_TRUE(waitForResult());
    player.tap("OK");
    EXPECT_EQ(outcome, "lose");
}

TEST_F(BattleTest, AFieldIsNoLargerThanTheScreen) {
    listen();
    // Asks for 30000 rows. The key tells when the message has been taken in, so the row count is
    // read after that.
    sandbox.push(BattlePushCmd::BATTLE_INIT, Value::dictionary({{"key", "wrong"}, {"newer_line", 30000}}));
    ASSERT_TRUE(waitUntil([this] { return model().battleKey == "wrong"; }));
    EXPECT_LT(model().rowNum, 10);
}

TEST_F(BattleTest, AReplayNeedsNobodyAndCanBeLeft) {
    start("every-action");
    // Copied, because the model goes when the result is closed, and the replays need the key.
    const std::string key = model().battleKey;
    ASSERT_TRUE(waitForResult());
    player.tap("OK");
    enum class Prepared { Before, OnTheWay, WhileItPlays };
    // Another battle is waited for from before the replay, during its loading or while it plays.
    // In none of these cases may it take the replay for its own.
    for (const Prepared when : {Prepared::Before, Prepared::OnTheWay, Prepared::WhileItPlays}) {
        std::string told;
        const auto other = make<AwaitedBattle>();
        for (const char* event : {"BattleInit", "BattleStart", "BattleFinish"})
            other->addEventListener(event, EventCallback([&told, event] { told.append(event).append(" "); }));
        if (when == Prepared::Before)
            other->prepare({});
        listen();
        ModuleEvents::REPORT.send(key);
        if (when == Prepared::OnTheWay)
            other->prepare({});
        ASSERT_TRUE(waitUntil([this] { return isStarted; }));
        player.wait(3);
        EXPECT_FALSE(player.sees("menu")) << "nobody surrenders here";
        if (when == Prepared::WhileItPlays)
            other->prepare({});
        player.tap("exitReport");
        // Leaving a replay gives an empty status, as there is nothing to win.
        EXPECT_TRUE(waitUntil([this] { return outcome.empty(); }));
        EXPECT_FALSE(BattleInfoData::current().isReport);
        EXPECT_EQ(told, "") << "the battle that is waited for has yet to come";
        start("toll-bridge");
        // The real battle reaches the one who waited, with both events in order and once, so the
        // replay has not used up the waiting.
        EXPECT_EQ(told, "BattleInit BattleStart ");
        sandbox.push(BattlePushCmd::BATTLE_SURRENDER, nullptr);
        ASSERT_TRUE(waitForResult());
        player.tap("OK");
    }
}

}
