/*
 * Feeds the client's connection with hand-made bytes from a local listener and watches the
 * messages, events and errors that come out. frame(), body() and news() build what a server would
 * send, whole or deliberately damaged, and send() delivers it in pieces. The connection and
 * SocketManager are shared by the whole process, so the fixture registers its callbacks on
 * construction and resets both at the end. The last tests look the other way, at the bytes and log
 * lines that a request produces.
 */
#include "server/SocketConnection.h"

#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/Zlib.h"
#include "sandbox/Listener.h"
#include "server/SocketManager.h"
#include "support/ClientScreen.h"
#include "support/RunLoop.h"

using namespace game;

namespace {

constexpr std::int32_t frameStart = -2010112988;
constexpr MessageType NEWS{110, 1};

// A frame has a head of 12 bytes, made of start, flag and body length, followed by the body. The
// length does not include the head.
std::string frame(std::int32_t flag, const std::vector<std::uint8_t>& body, std::int32_t start = frameStart) {
    ByteWriter frame;
    frame.integer(start);
    frame.integer(flag);
    frame.integer(static_cast<std::int32_t>(body.size()));
    frame.bytes(body);
    return std::string(ByteView(frame.data).asText());
}

std::vector<std::uint8_t> body(const std::vector<std::uint8_t>& content, std::int32_t status = 0) {
    ByteWriter body;
    // Six words make 24 bytes, the shortest body the client accepts. The message type is in the
    // second and third, the status in the last, where anything but 0 withholds the value.
    for (const std::int32_t word : {0, NEWS.dest, NEWS.cmd, 0, 0, status})
        body.integer(word);
    body.bytes(content);
    return body.data;
}

// Flag 1 marks a deflated body, whose length in the head is that of the compressed bytes.
std::string news(std::string_view text, std::int32_t flag = 0) {
    const auto plain = body(amf3::encode(text));
    return frame(flag, flag == 1 ? zlib::deflate(plain) : plain);
}

/// A server that sends exactly what the test says, piece by piece.
struct SocketConnectionTest : ClientScreen {
    SocketConnectionTest() {
        SocketManager::registerCallback(NEWS, onNews);
        for (const char* event : {"connect", "close", "error"})
            connection.addEventListener(event, EventCallback([this](Event& event) { events += event.type + ' '; }));
        connection.addEventListener(
            "ErrorMessage", EventCallback([this](Event&, const Value& text) { errors.push_back(text.text()); }));
        connect();
    }
    ~SocketConnectionTest() override {
        // The callbacks capture this fixture, while the objects that hold them live on, so they
        // are dropped here.
        SocketManager::reset();
        SocketConnection::reset();
        setLogSink(nullptr);
    }

    void connect() {
        // Cleared so that the wait below sees the new line and not the previous one. Both ends
        // must be ready, since the server's side may arrive before or after the client's.
        line = nullptr;
        connection.connect("127.0.0.1", listener.port());
        ASSERT_TRUE(runLoopUntil([&] { return line && connection.isConnected(); }));
    }
    /// Sends each piece on its own. When the client takes them is up to the system, so wait for what comes of it.
    void send(const std::vector<std::string>& pieces) {
        for (const std::string& piece : pieces) {
            line->send(piece);
            runLoopUntil([] { return false; }, std::chrono::milliseconds(3));
        }
    }

    std::unique_ptr<sandbox::Line> line;
    // Port 0 lets the system choose a free one, so connect() has to ask the listener for it. The
    // line is declared earlier because the callback stores into it.
    sandbox::Listener listener{0, [this](std::unique_ptr<sandbox::Line> arrived) { line = std::move(arrived); }};
    SocketConnection& connection = SocketConnection::instance();
    // Kept as a member so that a test can hand the same callback to removeCallback().
    const SocketManager::ReplyCallback onNews = [this](const Value& value) {
        heard += (value.isAbsent() ? "-" : value.text()) + ' ';
    };
    std::string heard;
    std::string events;
    std::vector<std::string> errors;
};

TEST_F(SocketConnectionTest, PutsAFrameTogetherWhereverItWasCut) {
    const std::string whole = news("a") + news("b", 1);
    // Runs from 1 to one less than the size, so neither piece is empty. The cuts fall in both
    // heads, both bodies and exactly between the plain and the compressed frame.
    for (std::size_t cut = 1; cut < whole.size(); ++cut) {
        heard.clear();
        send({whole.substr(0, cut), whole.substr(cut)});
        ASSERT_TRUE(runLoopUntil([&] { return heard == "a b "; })) << "cut at " << cut << ": " << heard;
    }
}

TEST_F(SocketConnectionTest, GoesOnAfterWhatIsNoMessage) {
    const std::string noHead = "读不到数据头!!";
    // An AMF3 string: marker 6, then 0x15, which is 10 * 2 + 1 and promises ten characters, of
    // which one follows.
    const std::vector<std::uint8_t> cutText = {6, 0x15, 'x'};
    struct Case {
        const char* what;
        std::string bytes;
        std::vector<std::string> errors;
        std::string heard = "after ";
    };
    const Case cases[] = {
        {"stray bytes", "???", {"数据头出错:1061109640", "数据头出错:1061128240", "数据头出错:1065889820"}},
        // Each byte of a false head is looked at, and so is its body.
        {"length too short", frame(0, std::vector<std::uint8_t>(23)), std::vector<std::string>(35)},
        {"nothing in it", frame(1, {}), std::vector<std::string>(12)},
        {"length below zero", frame(0, {}).substr(0, 8) + "\xFF\xFF\xFF\xFF", std::vector<std::string>(12)},
        {"length beyond reason", frame(0, {}).substr(0, 8) + "\x7F\xFF\xFF\xFF", std::vector<std::string>(12)},
        {"no compressed data", frame(1, body({})), std::vector<std::string>(1)},
        {"compressed, too short", frame(1, zlib::deflate("short")), std::vector<std::string>(1)},
        {"text beyond the end", frame(0, body(cutText)), std::vector<std::string>(1), "- after "},
        {"refused", frame(0, body(amf3::encode("x"), 1)), {}, "- after "},
        {"without value", frame(0, body({})), {}, "- after "},
        {"other flags are plain", news("plain", 7), {}, "plain after "},
    };
    for (const Case& expected : cases) {
        heard.clear();
        errors.clear();
        send({expected.bytes + news("after")});
        EXPECT_TRUE(runLoopUntil([&] { return heard == expected.heard; }, std::chrono::seconds(2)))
            << expected.what << ": " << heard;
        ASSERT_EQ(errors.size(), expected.errors.size()) << expected.what;
        for (std::size_t i = 0; i < errors.size(); ++i)
            EXPECT_TRUE(errors[i] == expected.errors[i] || expected.errors[i].empty())
                << expected.what << ": " << errors[i];
    }
    errors.clear();
    // Eleven bytes are one short of a head, so the client can only report that it cannot read one.
    send({news("x").substr(0, 11)});
    EXPECT_TRUE(runLoopUntil([&] { return errors == std::vector{noHead}; })) << "too little to tell";
}

TEST_F(SocketConnectionTest, ANewConnectionForgetsAHalfMessage) {
    // The head promises a body of 30 bytes, and 8 of them are sent here. The 19 that follow make
    // 27, so the message stays 3 short. If these remains survived the reconnect, they would
    // swallow the start of "fresh".
    send({news("lost").substr(0, 20)});
    line->send(news("x").substr(20));
    line->close();
    ASSERT_TRUE(runLoopUntil([&] { return events == "connect close "; }));
    connect();
    heard.clear();
    errors.clear();
    send({news("fresh")});
    EXPECT_TRUE(runLoopUntil([&] { return heard == "fresh "; })) << heard;
    EXPECT_TRUE(errors.empty());
}

TEST_F(SocketConnectionTest, HearsTheLastWordsAndNothingOnceItHungUp) {
    connection.connect("127.0.0.1", 1); // ignored while there is a connection
    line->send(news("bye"));
    line->finish();
    ASSERT_TRUE(runLoopUntil([&] { return events == "connect close "; })) << events;
    EXPECT_EQ(heard, "bye ");

    connect();
    SocketManager::removeCallback(NEWS, onNews);
    // This callback hangs up while its own message is being handled. Both frames are sent
    // together, so "second" may already be in the buffer and must still not be delivered.
    SocketManager::registerCallback(NEWS, Callback<const Value&, const Value&>([this](const Value& value) {
                                        heard += value.text() + ' ';
                                        connection.disconnect();
                                    }));
    // Cleared after connect(), whose own event would otherwise stand in front of the expected
    // "close ".
    events.clear();
    send({news("first") + news("second")});
    EXPECT_TRUE(runLoopUntil([&] { return events == "close "; })) << events;
    EXPECT_EQ(heard, "bye first ");
}

TEST_F(SocketConnectionTest, WritesRequestsAsTheServerReadsThem) {
    std::string sent;
    line->onData([&] { sent += std::exchange(line->input, {}); });
    Request request{4, 16, 0x01020304, 0, 0};
    connection.send(request);
    // A request without a value has seven words, 28 bytes. It carries no flag: the second word is
    // the length, 20 for the five words after it, and the last is the time in Unix seconds, filled
    // in by send().
    ASSERT_TRUE(runLoopUntil([&] { return sent.size() >= 28; }));
    ByteReader reader{ByteView(sent)};
    for (const std::int32_t word : {frameStart, 20, 0x01020304, 4, 16, 0})
        EXPECT_EQ(reader.integer<std::int32_t>(), word);
    EXPECT_EQ(reader.integer<std::uint32_t>(), request.time);
    EXPECT_GT(request.time, 1'600'000'000u);
    EXPECT_EQ(reader.remaining(), 0u) << "0 writes nothing";

    sent.clear();
    request.value = "ping";
    connection.send(request);
    // Six bytes more for the value: marker 6, length byte 4 * 2 + 1 = 9, and the four letters.
    ASSERT_TRUE(runLoopUntil([&] { return sent.size() >= 34; }));
    EXPECT_EQ(sent.substr(28), "\x06\x09ping");
}

TEST_F(SocketConnectionTest, NoSecretReachesALogLine) {
    std::string lines;
    setLogSink([&](std::string_view line) { lines += std::string(line) + '\n'; });
    GameConfig::isOpenLogger = true;
    const Value inner = Value::dictionary({{"passWord", "hunter2"}, {"ticket", "hunter2"}, {"gold_ticket", 731}});
    // Forty doublings make 2^40 copies of the inner dictionary if written out in full, so the
    // logger has to stop early and still hide what it does write.
    Value deep = inner;
    for (int i = 0; i < 40; ++i)
        deep = Value::array({deep, deep});
    Request request{1, 3, 1, 0, Value::dictionary({{"p_name", "Ann"}, {"sessionId", "hunter2"}, {"list", deep}})};
    connection.send(request);
    // The refused frame comes last, so once its NO_RIGHT line appears, the request and the
    // accepted answer have been logged as well.
    send({frame(0, body(amf3::encode(inner))), frame(0, body(amf3::encode(inner), 3))});
    EXPECT_TRUE(runLoopUntil([&] { return lines.find("NO_RIGHT") != std::string::npos; })) << lines;
    EXPECT_NE(lines.find("Ann"), std::string::npos);
    EXPECT_NE(lines.find("731"), std::string::npos) << "a balance is no secret";
    EXPECT_EQ(lines.find("hunter2"), std::string::npos) << lines;
}

}
