/*
 * Sends one heartbeat to a sandbox server over a real local socket, garbles the answer, and checks
 * what the logger window lists. The logging flag is set and the module registered before the
 * connection opens. The view joins the stage only after the exchange, so its lines must have been
 * gathered while it was hidden.
 */
#include "modules/logger/LoggerModule.h"
#include "sandbox/Sandbox.h"
#include "server/SocketManager.h"
#include "support/RunLoop.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

struct LoggerTest : SampleWorld {
    LoggerTest() { GameConfig::isSocketLogger = true; }
    // The sockets are reset in the body, while the server, a member, is still alive.
    ~LoggerTest() override {
        GameConfig::isSocketLogger = false;
        ModuleManager::removeAll();
        SocketManager::reset();
        SocketConnection::reset();
    }
    sandbox::Sandbox server;
};

TEST_F(LoggerTest, ListsEveryMessageAndKeepsTheListWhenItIsClosed) {
    SocketConnection& connection = SocketConnection::instance();
    View* const view = ModuleManager::registerModule<LoggerModule>()->view();
    connection.connect("127.0.0.1", server.port());
    ASSERT_TRUE(runLoopUntil([&] { return connection.isConnected(); }));
    int replies = 0;
    connection.addEventListener("RecvMessage", EventCallback([&] { ++replies; }));
    server.misbehave(LoginCmd::HEARTBEAT, sandbox::Fault::Garbage);
    SocketManager::sendMessage(LoginCmd::HEARTBEAT, "ping");
    ASSERT_TRUE(runLoopUntil([&] { return replies == 1; }));

    for (int showing = 0; showing < 2; ++showing) {
        LayerManager::modal()->addChild(view);
        player.wait(0.1);
        std::vector<std::string> lines;
        // Cuts off the serial number and what follows; a text without one stays whole, since find
        // then returns npos.
        for (const std::string& text : player.texts())
            lines.push_back(text.substr(0, text.find("  sn:")));
        ASSERT_EQ(lines.size(), 5u);
        EXPECT_EQ(lines.front(), "发送(dest:1  cmd:99");
        EXPECT_EQ(lines[1].substr(0, lines[1].find(':')), "数据头出错");
        EXPECT_EQ(lines.back(), "返回(dest:1  cmd:99");
        player.savePicture("logger");
        static_cast<game::Window*>(view)->closeButton()->dispatchEventWith("triggered");
        EXPECT_FALSE(view->isOnStage());
    }
}

}
