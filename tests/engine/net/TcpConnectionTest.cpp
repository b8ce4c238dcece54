/*
 * Drives TcpConnection against a LoopbackServer, whose scripts run on their own threads while the
 * client's events arrive through the run loop. Client gathers event names in one string and
 * received bytes in another buffer, and the tests wait until these reach an expected value.
 * Covered are reuse after a close, large transfers, failures to connect, and silence after closing
 * or release.
 */
#include "engine/net/TcpConnection.h"

#include "engine/net/LoopbackServer.h"
#include "support/RunLoop.h"

#include <atomic>
#include <numeric>

#include <gtest/gtest.h>

using namespace engine;

namespace {

using Peer = LoopbackServer::Peer;

/// Writes down what a connection says, and reads what arrives.
class Client : public RefCounted {
public:
    Client() {
        // Each event adds its name and a space, so "connect close " stands for both events in that
        // order.
        for (const char* type : {"connect", "close", "ioError"})
            connection->addEventListener(type, this, [this](Event& event) { events += event.type + ' '; });
        connection->addEventListener("data", this, [this] { connection->readInto(received); });
    }
    void connect(const LoopbackServer& server) { connection->connect("localhost", server.port()); }
    void send(std::string_view text) {
        connection->write({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
        connection->flush();
    }
    std::string text() const { return {received.begin(), received.end()}; }
    bool waitFor(const std::string& expected) {
        // Compares the whole history, so an unexpected event before the awaited one makes the wait
        // fail.
        return runLoopUntil([&] { return events == expected; });
    }

    Ref<TcpConnection> connection = make<TcpConnection>();
    std::vector<std::uint8_t> received;
    std::string events;
};

TEST(TcpConnection, TalksAndConnectsAgainAfterThePeerClosed) {
    const LoopbackServer server([](Peer& peer) { peer.send("Hello " + peer.receive(".")); });
    const auto client = make<Client>();
    // The second round uses the same connection object, which has to work again after the peer
    // closed it.
    for (const std::string name : {"Ann.", "Ben."}) {
        client->events.clear();
        client->received.clear();
        client->connect(server);
        ASSERT_TRUE(client->waitFor("connect "));
        // Sent in two pieces, "An" and "n.", while the server answers once the full stop has
        // arrived.
        client->send(name.substr(0, 2));
        client->send(name.substr(2));
        ASSERT_TRUE(client->waitFor("connect close "));
        EXPECT_EQ(client->text(), "Hello " + name);
        EXPECT_FALSE(client->connection->isConnected());
    }
}

TEST(TcpConnection, CarriesMoreThanTheSocketsHoldInBothDirections) {
    std::string body(5'000'000, '\0');
    // The bytes count upwards and wrap after 256, so "END" cannot occur before the real end: its
    // letters do not follow one another.
    std::iota(body.begin(), body.end(), 0);
    body += "END";
    const LoopbackServer server([](Peer& peer) {
        // Slow to start, so that the client finds the way blocked.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        peer.send(peer.receive("END"));
    });
    const auto client = make<Client>();
    client->connect(server);
    ASSERT_TRUE(client->waitFor("connect "));
    client->send(body);
    ASSERT_TRUE(client->waitFor("connect close "));
    // With EXPECT_EQ a failure would print both texts, five million bytes each.
    EXPECT_TRUE(client->text() == body);
}

TEST(TcpConnection, SaysWhyNoConnectionCameAbout) {
    std::uint16_t unusedPort = 0;
    {
        // The temporary server is gone at the end of this statement, which leaves a port where
        // nobody listens.
        unusedPort = LoopbackServer([](Peer&) {}).port();
    }
    const auto client = make<Client>();
    std::string reason;
    client->connection->addEventListener("ioError", client.get(), [&](Event& event) { reason = event.data.toText(); });

    client->connection->connect("127.0.0.1", unusedPort);
    ASSERT_TRUE(client->waitFor("ioError "));
    EXPECT_EQ(reason, "Connection refused");

    client->connection->connect("no such host", 80);
    ASSERT_TRUE(client->waitFor("ioError ioError "));

    // A full waiting line: the system answers nobody any more.
    boost::asio::io_context context;
    // The constructor already listens with the default queue; listening again with 0 shrinks it.
    // The context is never run, as merely starting the connects below is enough to fill the queue.
    boost::asio::ip::tcp::acceptor busy(context, {boost::asio::ip::address_v4::loopback(), 0});
    busy.listen(0);
    std::vector<boost::asio::ip::tcp::socket> waiting;
    for (int i = 0; i < 3; ++i)
        waiting.emplace_back(context).async_connect(busy.local_endpoint(), [](auto) {});
    client->connection->setConnectLimit(100);
    client->connection->connect("127.0.0.1", busy.local_endpoint().port());
    ASSERT_TRUE(client->waitFor("ioError ioError ioError "));
    EXPECT_EQ(reason, "no answer in time");
}

TEST(TcpConnection, IsSilentOnceClosedOrGone) {
    // Atomic, since the scripts count it up on several threads.
    std::atomic<int> ended = 0;
    const LoopbackServer server([&](Peer& peer) {
        peer.send("news");
        peer.waitForClose();
        ++ended;
    });
    const auto closing = make<Client>();
    closing->connection->addEventListener("data", closing.get(), [&] { closing->connection->close(); });
    closing->connect(server);
    ASSERT_TRUE(runLoopUntil([&] { return closing->text() == "news"; }));

    // Gone inside its own event, with data on the way.
    auto leaving = make<Client>();
    // Drops the test's only reference while the connection is still delivering the event.
    leaving->connection->addEventListener("connect", [&] { leaving = nullptr; });
    leaving->connect(server);
    ASSERT_TRUE(runLoopUntil([&] { return !leaving; }));

    // Released before the loop has run again, so the attempt is still under way.
    auto early = make<TcpConnection>();
    early->connect("localhost", server.port());
    early = nullptr;

    // The condition is never met, so the loop runs for the full time and late events get their
    // chance to show up.
    runLoopUntil([] { return false; }, std::chrono::milliseconds(100));
    EXPECT_EQ(closing->events, "connect ");
    // `closing` and `leaving` both got through to the server; `early` may or may not have, so the
    // count can be two or three.
    EXPECT_GE(ended, 2);
}

}
