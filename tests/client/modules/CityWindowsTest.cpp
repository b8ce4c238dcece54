/*
 * Opens the adventure window and the notice board against a server owned by the fixture, and
 * checks what a player then sees and can tap. The fixture connects the socket, and its open()
 * turns the run loop and the player's clock in alternation until the window's request has reached
 * the server and the reply has had time to come back. A test therefore sets its server answers and
 * user data first, then opens, then looks. Module manager and sockets are global state, which the
 * fixture's destructor clears between tests.
 */
#include "data/CityKeys.h"
#include "data/ModuleEvents.h"
#include "modules/adventure/AdventureModule.h"
#include "modules/noticeBoard/NoticeBoardModule.h"
#include "sandbox/Sandbox.h"
#include "support/RunLoop.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

/// The small windows of the city, with a server behind them.
struct CityWindowsTest : SampleWorld {
    struct City : ModuleOf<void, View> {};
    struct LoginReward : ModuleOf<void, game::Window> {};

    CityWindowsTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "modulesUI4", "rooms"});
        ModuleManager::setFactories(
            {{"scene", &ModuleManager::create<City>}, {"loginRaward", &ModuleManager::create<LoginReward>}});
        SocketConnection::instance().connect("127.0.0.1", server.port());
        EXPECT_TRUE(runLoopUntil([] { return SocketConnection::instance().isConnected(); }));
    }
    // Runs before the member server is destroyed, so the modules and the connection are gone while
    // their server still exists. Without the resets the next test would inherit this one's
    // factories and socket.
    ~CityWindowsTest() override {
        ModuleManager::removeAll();
        ModuleManager::setFactories({});
        SocketManager::reset();
        SocketConnection::reset();
    }
    template <class Kind>
    void open(MessageType type) {
        // A request left from an earlier opening would end the wait below at once.
        server.forgetReceived();
        ModuleManager::openByClass<Kind>();
        EXPECT_TRUE(runLoopUntil([&] {
            player.wait(0.02);
            return !server.received(type).empty();
        }));
        // The request has arrived, but the reply still has to travel back and be shown. The
        // condition is never true, so each pass gives the socket its full 2 ms; 30 passes also
        // move the player's clock on by 0.9 s.
        for (int i = 0; i < 30; ++i) {
            runLoopUntil([] { return false; }, std::chrono::milliseconds(2));
            player.wait(0.03);
        }
    }
    static UserData& user() { return *DataManager::userData; }

    sandbox::Sandbox server;
};

struct AdventureTest : CityWindowsTest {
    // The flags follow the order of the names in shown(): {0, 1, 0, 0, 0} marks the sky city. The
    // message is sent with every result, but is expected on the screen for result 0, where no
    // button appears.
    void offer(std::vector<Value> flags, int result = 1) {
        const Value head = Value::dictionary({{"result", result}, {"msg", "The gates are shut."}});
        server.answer(AdventureCmd::GET_ADV_TYPE,
                      Value::dictionary({{"actionresult", head}, {"list", Value::array(std::move(flags))}}));
        if (ModuleManager::showingWindow())
            ModuleManager::closeAllModule();
        open<AdventureModule>(AdventureCmd::GET_ADV_TYPE);
    }
    /// The buttons from left to right, row by row, with "!" where something waits.
    std::string shown() {
        // The pair of y and x makes the map sort by row first and by column within a row. A key
        // without a button on the screen fails the cast and is left out.
        std::map<std::pair<double, double>, std::string> buttons;
        for (const auto& [key, name] :
             {std::pair(CityKeys::caravans, "caravans"), std::pair(CityKeys::skyCity, "sky city"),
              std::pair(CityKeys::sapphireWars, "sapphires"), std::pair(CityKeys::astrals, "astrals"),
              std::pair(CityKeys::aquarium, "aquarium")})
            if (auto* const button = dynamic_cast<Button*>(player.find(key)))
                buttons[{button->y(), button->x()}] = name + std::string(hasBadge(*button) ? "! " : " ");
        std::string names;
        for (const auto& [place, name] : buttons)
            names += name;
        return names;
    }
    static bool hasBadge(const Button& button) {
        return std::ranges::any_of(button.children(),
                                   [](const auto& child) { return dynamic_cast<CustomFlag*>(child.get()) != nullptr; });
    }
};

TEST_F(AdventureTest, ShowsWhatIsOpenAndWhereSomethingWaits) {
    offer({1, 0, 0, 2, 1}, 0);
    EXPECT_TRUE(player.sees("The gates are shut."));
    EXPECT_EQ(shown(), "");

    offer({1, 0, 0, 2, 1});
    EXPECT_EQ(shown(), "sapphires aquarium! caravans! ");
    EXPECT_EQ(user().adventure_flag->items.size(), 5u);
    // The flags of caravans and aquarium stay at 1, yet both buttons go at level 15: the level
    // decides what is listed, the flag what is marked.
    user().level = 15;
    offer({1, 0, 1, 2, 1});
    EXPECT_EQ(shown(), "sapphires! ");
    user().level = 40;
    offer({0, 1, 0, 0, 0});
    EXPECT_EQ(shown(), "sapphires astrals aquarium caravans sky city! ");
    player.wait(3);
    player.savePicture("adventure");
}

TEST_F(AdventureTest, ATapClosesTheWindowAndAsksTheCity) {
    std::string key;
    ModuleManager::registerModule("scene")->addEventListener(
        ModuleEvents::GO_TO, EventCallback([&](Event&, const Value& data) { key = data.toText(); }));
    offer({0, 0, 0, 0, 0});
    player.tap(CityKeys::aquarium);
    EXPECT_EQ(key, CityKeys::aquarium);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
}

struct NoticeBoardTest : CityWindowsTest {
    static Value notice(int order, const char* title, const char* isNew) {
        return Value::dictionary({{"order", order},
                                  {"title", title},
                                  {"is_new", isNew},
                                  {"notice_time", std::string("Day of ") + title},
                                  {"notice_content", std::string("All about ") + title}});
    }
    // Taps by position: 34 in from the right edge and 32 below the top edge of a 960 by 640 area
    // centred on the stage.
    void close() {
        player.tapAt(width / 2 + 480 - 34, height / 2 - 320 + 32);
        player.wait(0.1);
    }
};

TEST_F(NoticeBoardTest, ListsTheNoticesAndRemembersTheChosenOne) {
    user().login_award_flag = 1;
    open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
    player.savePicture("notice-board");
    ModuleManager::closeAllModule();

    server.answer(NoticeBoardCmd::GET_NOTICE,
                  Value::dictionary({{"list", Value::array({notice(10, "Soup", "0"), notice(9, "Elves", "1")})}}));
    open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
    // A smaller y is higher up. Elves comes second in the reply but has the lower order and is the
    // new one.
    EXPECT_LT(player.find("Elves")->localToGlobal({0, 0}).y, player.find("Soup")->localToGlobal({0, 0}).y);
    player.tap("Soup");
    player.wait(0.1);
    EXPECT_TRUE(player.sees("All about Soup"));
    close();
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
    EXPECT_TRUE(player.sees("All about Soup"));

    close();
    server.answer(NoticeBoardCmd::GET_NOTICE, Value::dictionary({{"list", nullptr}}));
    open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
    EXPECT_TRUE(player.sees("All about Soup")) << "a reply without notices changes nothing";
}

TEST_F(NoticeBoardTest, TheFirstCloseAfterTheTutorialLeadsToTheLoginReward) {
    user().is_newer = 0;
    open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
    close();
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);

    // Set once for both rounds, so the second close can differ from the first only through what
    // the first left behind. The name must be spelt as in the fixture's factories.
    user().is_newer = 1;
    for (const char* follower : {"loginRaward", ""}) {
        open<NoticeBoardModule>(NoticeBoardCmd::GET_NOTICE);
        close();
        EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName(follower));
    }
}

}
