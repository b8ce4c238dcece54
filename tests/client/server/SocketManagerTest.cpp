/*
 * Drives the client's socket classes against a sandbox server and checks what a model hears, when
 * the waiting box is up and when a silent line is closed. The fixture connects before a test body
 * runs; requests go out through MapModel, and replies, pushes and failures come back as words
 * appended to its `heard` text. hears() runs the loop until that text is long enough, compares it
 * and empties it, so one check starts where the last ended. Time-outs and heartbeats are reached
 * with wait(), which moves the player's clock and then gives the socket a moment.
 */
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "sandbox/Sandbox.h"
#include "server/MessageTypes.h"
#include "server/ServerModel.h"
#include "support/ClientScreen.h"
#include "support/RunLoop.h"
#include "ui/loading/LoadServiceBar.h"
#include "ui/theme/CustomMobileTheme.h"

using namespace game;
using sandbox::Fault;
using sandbox::Sandbox;

namespace {

// The answers in these tests carry `orders` at most. `reward` therefore has nothing to be filled
// from, and the test with `needsMore` builds on that.
struct Stamina : Record {
    std::int32_t orders = 0;
    Ref<Stamina> reward;
};
// Boost.Describe can walk only the members named here, so a new field has to be added to this list
// as well as to the struct.
BOOST_DESCRIBE_STRUCT(Stamina, (Record), (orders, reward))

/// Hears the reply twice: as a record when the server agreed, and plain in any case.
struct MapModel : ServerModel {
    void initialize() override {
        addService("stamina", MapCmd::UPDATE_ORDER, &MapModel::onStamina);
        addService("map", MapCmd::OPEN_MAP, &MapModel::onMap);
        addPush("news", SceneCmd::UPDATE_USER_INFO, &MapModel::onNews);
    }
    void onStamina(const Ref<Stamina>& reply, const Value& sent) {
        // Entries end in a space, so several can be compared as one text. A request without data
        // leaves the part after the slash empty: orders 7 gives "7/ ", while asking with "me"
        // gives "7/me ".
        heard += std::to_string(reply->orders) + "/" + sent["ask"].toText() + ' ';
        // The text above is already written when this reaches for the absent reward. The handler
        // thus fails halfway, and the failure is heard after its own entry as "7/ no stamina ".
        if (needsMore)
            reply->reward->orders = 0;
    }
    MapModel() {
        // Failures land in the same text as replies, so a test also checks the order in which the
        // two arrive.
        addEventListener(REQUEST_FAILED, this, [this](const std::string& service) { heard += "no " + service + ' '; });
    }
    void onMap(const Value& reply) {
        heard += reply.isNull() ? "nothing " : "map ";
        // Asks from inside the reply handler, while the first request is still being finished.
        if (asksAgain)
            request("stamina");
    }
    void onNews(const Ref<Stamina>& news) { heard += "news" + std::to_string(news->orders) + ' '; }

    std::string heard;
    bool asksAgain = false;
    bool needsMore = false;
};
struct MapModule : ModuleOf<MapModel, void> {
    static constexpr const char* NAME = "map";
};
/// Takes down what it is told.
template <int>
struct Listening : ModuleOf<void, void> {
    // Written by listenAs() at run time, so it can't be constexpr. Every number makes a separate
    // type with its own NAME, which lets "scene" and "battle" be registered side by side in one
    // test.
    static inline const char* NAME = "";
    // An entry is the event's type, its data as text and a space; an event without data gives
    // "LeaveRoom ".
    Listening() {
        for (const char* event : {"UpdateTime", "LeaveRoom", "CloseBattle"})
            addEventListener(event, this,
                             [this](Event& event, const Value& data) { heard += event.type + data.toText() + ' '; });
    }
    std::string heard;
};

struct SocketManagerTest : ClientScreen {
    SocketManagerTest() {
        addTexts({{"lianjiezhong", "Connecting."}, {"relianjie", "Reconnecting."}});
        // Added before connecting, so that no close of this line goes uncounted.
        connection.addEventListener("close", EventCallback([this] { ++closings; }));
        connect();
    }
    // These statics outlive the fixture; a module, heartbeat or battle flag left in them would
    // carry over into the next test. The body runs while `closings` still exists, which the close
    // listener writes to.
    ~SocketManagerTest() override {
        ModuleManager::removeAll();
        SocketManager::reset();
        SocketConnection::reset();
        DataManager::userData = nullptr;
        DataManager::reConectFight_flag = 0;
        BattleInfoData::current() = {};
    }

    void connect() {
        connection.connect("127.0.0.1", server.port());
        // ASSERT_TRUE leaves with a return of a void expression, which a constructor can't
        // contain, hence this separate function. A fatal failure here during construction keeps
        // GoogleTest from running the test body.
        ASSERT_TRUE(runLoopUntil([&] { return connection.isConnected(); }));
    }
    // Registers the module on every call, so a test that has removed it gets it back by calling
    // this again.
    static MapModel& map() { return static_cast<MapModel&>(*ModuleManager::registerModule<MapModule>()->model()); }
    // Waits at most two seconds for enough characters and then demands an exact match. On success
    // the text is emptied; on failure it stays and is printed. The wait stops at the expected
    // length, so a surplus entry that arrives later shows up in the next check instead of this
    // one.
    static testing::AssertionResult hears(MapModel& model, const std::string& expected) {
        if (runLoopUntil([&] { return model.heard.size() >= expected.size(); }, std::chrono::seconds(2)) &&
            model.heard == expected)
            return testing::AssertionSuccess() << std::exchange(model.heard, {});
        return testing::AssertionFailure() << "heard: " << model.heard;
    }
    template <int number>
    static Listening<number>& listenAs(const char* name) {
        // Set before registering, because NAME is empty until then.
        Listening<number>::NAME = name;
        return *ModuleManager::registerModule<Listening<number>>();
    }
    /// Lets time pass, with what the server has to say in between.
    void wait(double seconds) {
        player.wait(seconds);
        // The condition is never true, so the loop runs for the full 20 milliseconds and answers
        // on the socket can be read.
        runLoopUntil([] { return false; }, std::chrono::milliseconds(20));
    }
    static bool isWaitingShown() { return LoadServiceBar::instance().isOnStage(); }

    Ref<CustomMobileTheme> theme = make<CustomMobileTheme>();
    Sandbox server;
    SocketConnection& connection = SocketConnection::instance();
    int closings = 0;
};

TEST(MessageType, IsReadAsLogsWriteIt) {
    // Compiles only if the text can be parsed at compile time, so the constructor has to stay
    // constexpr.
    static_assert(MessageType("13-4") == MailCmd::GET_MAIL_REWARD);
    EXPECT_EQ(MessageType(MailCmd::GET_MAIL_REWARD.text()), MailCmd::GET_MAIL_REWARD);
    // Both numbers and the dash are required: "13-" lacks the second number and "13-x" has
    // something else in its place.
    for (const std::string text : {"", "13", "13-", "13-x", "*"})
        EXPECT_THROW(MessageType{text}, std::invalid_argument) << text;
}

TEST_F(SocketManagerTest, AReplyFindsWhoAskedAndWhatWasAsked) {
    MapModel& model = map();
    // Here the success mark sits inside "actionResult"; later tests put "result" beside "orders".
    // Both forms have to count as agreement.
    server.answer(MapCmd::UPDATE_ORDER,
                  Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})}, {"orders", 7}}));
    // Whatever a fault does to the answer on its way, the model must hear the same text and the
    // waiting box must go away.
    for (const Fault fault : {Fault::Split, Fault::Compressed, Fault::Garbage}) {
        server.misbehave(MapCmd::UPDATE_ORDER, fault);
        model.request("stamina", Value::dictionary({{"ask", "me"}}));
        EXPECT_TRUE(isWaitingShown());
        EXPECT_TRUE(hears(model, "7/me "));
        EXPECT_FALSE(isWaitingShown());
    }
    // The late answer still knows its own question.
    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Late);
    // The fault strikes one answer, so the first question is held back until release() while the
    // second is answered at once. The replies arrive in the opposite order to the questions, and
    // "soon" and "late" show that each is paired with its own.
    model.request("stamina", Value::dictionary({{"ask", "late"}}));
    model.request("stamina", Value::dictionary({{"ask", "soon"}}));
    EXPECT_TRUE(hears(model, "7/soon "));
    server.release();
    EXPECT_TRUE(hears(model, "7/late "));

    server.push(SceneCmd::UPDATE_USER_INFO, Value::dictionary({{"orders", 3}}));
    EXPECT_TRUE(hears(model, "news3 "));
}

TEST_F(SocketManagerTest, ARefusalIsShownAndReachesNoRecordHandler) {
    MapModel& model = map();
    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Refuse);
    model.request("stamina");
    // The box goes when the refusal arrives; the short wait after it gives the message time to
    // appear on screen.
    EXPECT_TRUE(runLoopUntil([] { return !isWaitingShown(); }));
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Refused."));
    EXPECT_TRUE(hears(model, "no stamina "));
    // No value at all is a refusal too, but a silent one; whoever takes the plain reply looks for itself.
    server.misbehave(Fault::Status, 2);
    model.request("stamina");
    model.request("map");
    // Stamina's handler wants a record and is skipped, leaving just the failure. The map handler
    // takes a plain value, so it hears "nothing " first and the failure after it.
    EXPECT_TRUE(hears(model, "no stamina nothing no map "));
    EXPECT_FALSE(isWaitingShown());
}

TEST_F(SocketManagerTest, WhoeverWaitsInVainIsTold) {
    MapModel& model = map();
    for (const Fault fault : {Fault::Refuse, Fault::Status}) {
        server.misbehave(MapCmd::UPDATE_ORDER, fault);
        model.request("stamina");
        EXPECT_TRUE(hears(model, "no stamina "));
    }
    server.answer(MapCmd::UPDATE_ORDER, Value::dictionary({{"result", 1}, {"orders", 7}}));
    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Late);
    model.request("stamina");
    // Brackets the time-out: nothing after 19 seconds, a failure by about 20.1.
    wait(19);
    EXPECT_EQ(model.heard, "");
    wait(1.1);
    EXPECT_EQ(std::exchange(model.heard, {}), "no stamina ");
    // The failure has already been told, yet the answer must still find its handler and its
    // question.
    server.release();
    EXPECT_TRUE(hears(model, "7/ ")) << "better late than never";

    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Silent);
    model.request("stamina");
    connection.disconnect(true);
    // Read without running the loop: closing the line fails the open request inside disconnect()
    // itself.
    EXPECT_EQ(std::exchange(model.heard, {}), "no stamina ");
    // With no line the request is bound to fail, but not within the call. A failure told inside
    // request() would come before the caller's next statement, so it has to follow in the next
    // moment.
    model.request("stamina");
    EXPECT_EQ(model.heard, "") << "what a screen disables after asking is enabled again afterwards";
    wait(0.1);
    EXPECT_EQ(std::exchange(model.heard, {}), "no stamina ");
    // Outlasts the time-out once more: requests that failed with the line must not fail a second
    // time.
    wait(20);
    EXPECT_EQ(model.heard, "");
}

TEST_F(SocketManagerTest, AnAnswerThatCameWhileTheProgramStoodStillIsHeard) {
    MapModel& model = map();
    server.answer(MapCmd::UPDATE_ORDER, Value::dictionary({{"result", 1}, {"orders", 7}}));
    model.request("stamina");
    // Jumps past the twenty-second limit in one step, and the test runs no loop between asking and
    // jumping. The waiting answer has to be taken before the request is given up, and the last
    // check sees that no failure follows.
    Timer::advanceTo(Timer::now() + 30000);
    EXPECT_TRUE(hears(model, "7/ "));
    wait(20);
    EXPECT_EQ(model.heard, "");
}

TEST_F(SocketManagerTest, AReplyThatLacksARecordCostsOnlyItself) {
    int errors = 0;
    setErrorHandler([&](std::string_view) { ++errors; });
    server.answer(MapCmd::UPDATE_ORDER, Value::dictionary({{"result", 1}, {"orders", 7}}));
    MapModel& model = map();
    model.needsMore = true;
    model.request("stamina");
    EXPECT_TRUE(hears(model, "7/ no stamina "));
    model.needsMore = false;
    model.request("stamina");
    EXPECT_TRUE(hears(model, "7/ "));
    // The broken handler counts as a failed request and doesn't reach the general error handler;
    // the next request works as usual.
    EXPECT_EQ(errors, 0);
    // The handler refers to the local `errors`, so it must be taken out before the test returns.
    setErrorHandler(nullptr);
}

TEST_F(SocketManagerTest, ARequestMadeInAReplyKeepsItsWaitingBox) {
    MapModel& model = map();
    model.asksAgain = true;
    server.misbehave(MapCmd::UPDATE_ORDER, Fault::Silent);
    model.request("map");
    EXPECT_TRUE(hears(model, "map "));
    // Finishing "map" must not take down the box that now belongs to the unanswered "stamina"
    // request.
    EXPECT_TRUE(isWaitingShown());
}

TEST_F(SocketManagerTest, ARemovedFeatureHearsAgainWhenItComesBack) {
    for (int round = 0; round < 3; ++round) {
        server.push(SceneCmd::UPDATE_USER_INFO, Value::dictionary({{"orders", round}}));
        // The push is sent before the module is registered again. The test runs the loop only
        // inside hears(), and by then map() has been evaluated as its argument, so the listener is
        // in place.
        EXPECT_TRUE(hears(map(), "news" + std::to_string(round) + " "));
        ModuleManager::removeModule<MapModule>();
    }
}

TEST_F(SocketManagerTest, TheFirstToRegisterHears) {
    std::string heard;
    const auto listener = [&](const char* name) {
        return Callback<const Value&, const Value&>([&heard, name](const Value&, const Value& sent) {
            heard += name;
            EXPECT_EQ(sent.kind(), Value::Kind::Null) << "nobody asked";
        });
    };
    const auto first = make<SocketService>(ChatCmd::PUSH_TALKING, listener("first"));
    const auto second = make<SocketService>(ChatCmd::PUSH_TALKING, listener("second"));
    // Hands a message in directly, without the server. 110-1 is the type both services registered
    // for, and nobody asked for it, so `sent` is null.
    SocketManager::callback({.dest = 110, .cmd = 1});
    EXPECT_EQ(heard, "first");
    second->dispose();
    SocketManager::callback({.dest = 110, .cmd = 1});
    EXPECT_EQ(heard, "firstfirst") << "the type is not the second one's to give up";
}

TEST_F(SocketManagerTest, SilenceIsShownInABattleAndThenCountsAsALostLine) {
    DataManager::userData = make<UserData>();
    DataManager::userData->heart_time = 2;
    auto& city = listenAs<0>("scene");
    SocketManager::startHeartbeat();
    // Stands for some other request that is waiting; a heartbeat's answer must not close its box.
    LoadServiceBar::instance().show();
    wait(2.1);
    EXPECT_EQ(server.received(LoginCmd::HEARTBEAT).back().text(), "ping");
    EXPECT_EQ(city.heard.substr(0, 10), "UpdateTime");
    // The time is five characters, as in "12:34". Comparing the whole length also proves that
    // exactly one update was heard.
    EXPECT_EQ(city.heard.size(), std::string("UpdateTime12:34 ").size());
    EXPECT_TRUE(isWaitingShown()) << "the answer that somebody waits for is still to come";
    LoadServiceBar::instance().hide();

    // A count of 0 keeps the fault up until behave() is called, so no heartbeat is answered from
    // here on.
    server.misbehave(LoginCmd::HEARTBEAT, Fault::Silent, 0);
    BattleInfoData::current().isInBattle = BattleInfoData::current().isUnderWay = true;
    // Four seconds of silence show nothing and six bring up the box, but the line stays open.
    wait(4);
    EXPECT_FALSE(isWaitingShown());
    wait(2);
    EXPECT_TRUE(isWaitingShown());
    server.behave();
    wait(2);
    EXPECT_FALSE(isWaitingShown()) << "a sign of life";
    server.misbehave(LoginCmd::HEARTBEAT, Fault::Silent, 0);
    wait(6);
    EXPECT_TRUE(isWaitingShown());
    EXPECT_EQ(closings, 0);
    // Silence began anew after behave(), so this makes ten seconds in all. At six the box was up
    // and the line still held; by ten it is closed.
    wait(4);
    EXPECT_EQ(closings, 1);
    wait(10);
    EXPECT_EQ(closings, 1) << "it is said once";
    EXPECT_FALSE(connection.isConnected()) << "nobody waits for what it still owes";

    // A new line is a new beginning, although nobody has answered on it yet.
    auto& battle = listenAs<1>("battle");
    // The battle flags are still set, so reconnecting closes the battle and notes in
    // `reConectFight_flag` that there was one. It must not count as another close.
    SocketManager::reConnectAction();
    EXPECT_EQ(battle.heard, "CloseBattle ");
    EXPECT_EQ(DataManager::reConectFight_flag, 1);
    EXPECT_TRUE(player.sees("Reconnecting."));
    EXPECT_EQ(closings, 1);
    connect();
    EXPECT_FALSE(isWaitingShown());
    // The heartbeat fault is still on, so the new line is silent as well. If the old silence
    // counted on, it would close at once; instead it lasts past 8.1 seconds and closes by about
    // 10.1.
    wait(8.1);
    EXPECT_EQ(closings, 1);
    wait(2);
    EXPECT_EQ(closings, 2);
}

TEST_F(SocketManagerTest, WithoutAPaceFromTheServerTheHeartBeatsEveryFiveSeconds) {
    DataManager::userData = make<UserData>();
    DataManager::userData->heart_time = 0;
    SocketManager::startHeartbeat();
    // A pace of 0 falls back to five seconds: one beat at five, the next not before ten, so nine
    // seconds hold exactly one.
    wait(9);
    EXPECT_EQ(server.received(LoginCmd::HEARTBEAT).size(), 1u);
    EXPECT_EQ(closings, 0);
}

TEST_F(SocketManagerTest, NothingLiesOverTheQuestionWhetherToReconnect) {
    DataManager::userData = make<UserData>();
    DataManager::userData->heart_time = 2;
    SocketManager::startHeartbeat();
    BattleInfoData::current().isInBattle = true;
    connection.disconnect(true);
    const auto service = make<SocketService>(MessageType{9, 9}, SocketManager::ReplyCallback([] {}));
    // There is no line, so this would be a request to wait for, but during a battle its box stays
    // away.
    service->request({});
    wait(1);
    EXPECT_FALSE(isWaitingShown());
    // Makes over eight seconds, longer than the silence that brings up the box in the battle test
    // above.
    wait(7.1);
    EXPECT_FALSE(isWaitingShown());
}

TEST_F(SocketManagerTest, ReconnectingLeavesTheRoomAlsoWithoutItsScreen) {
    auto& dungeon = listenAs<0>("copy");
    DataManager::userData = make<UserData>();
    // Both values must end at 0, yet the "copy" module hears LeaveRoom for just one of them. For
    // the other no screen is registered, and the flag has to be cleared all the same.
    for (const int room : {1, 2}) {
        DataManager::userData->room_flag = room;
        SocketManager::reConnectAction();
        EXPECT_EQ(DataManager::userData->room_flag, 0);
    }
    EXPECT_EQ(dungeon.heard, "LeaveRoom ");
    EXPECT_EQ(DataManager::reConectFight_flag, 0);
}

}
