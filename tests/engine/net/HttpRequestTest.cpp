/*
 * Runs requests against a small server on this machine and checks how each one ends and what it
 * leaves in the log and on disk. serve() answers by path, request() attaches callbacks that note
 * the end, and load() sends a request and turns the run loop until it has stopped. Tests that send
 * without load() have to turn the loop themselves.
 */
#include "engine/net/HttpRequest.h"

#include "engine/base/Log.h"
#include "engine/net/LoopbackServer.h"
#include "support/RunLoop.h"

#include <algorithm>
#include <atomic>
#include <filesystem>

#include <gtest/gtest.h>

using namespace engine;

namespace {

using Peer = LoopbackServer::Peer;

// Content-Length is counted from the body. Since head is followed by a line end and further
// headers, it can bring a header of its own, as the redirects do with Location.
std::string reply(const std::string& body, const std::string& head = "200 OK") {
    return "HTTP/1.1 " + head + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" +
           body;
}

/// A small web site: what it answers is in the address.
void serve(Peer& peer) {
    const std::string head = peer.receive("\r\n\r\n");
    // Cuts out what stands between the first space and " HTTP". In "GET /list HTTP/1.1" these are
    // at 3 and 9, which leaves 9 - 3 - 1 = 5 characters, "/list".
    const std::string target = head.substr(head.find(' ') + 1, head.find(" HTTP") - head.find(' ') - 1);
    const std::string path = target.substr(0, target.find('?'));
    // The first five characters of the head are "POST ", which shows the method in the answer. The
    // body is read up to "end", so a form sent here has to finish with these letters.
    if (path == "/form")
        peer.send(reply(head.substr(0, 5) + peer.receive("end")));
    else if (path == "/big")
        peer.send(reply(std::string(5'000'000, 'x')));
    else if (path == "/moved")
        peer.send(reply("", "302 Found\r\nLocation: /there"));
    else if (path == "/circle")
        peer.send(reply("", "302 Found\r\nLocation: /circle"));
    else if (path == "/to-file")
        peer.send(reply("", "302 Found\r\nLocation: file:///etc/hostname"));
    else if (path == "/missing")
        peer.send(reply("sorry", "404 Not Found"));
    else if (path == "/broken")
        peer.send("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this");
    else if (path == "/silent")
        peer.waitForClose();
    else
        peer.send(reply(target));
}

class HttpRequestTest : public testing::Test {
protected:
    HttpRequestTest() {
        // A proxy of the developer's machine has no business here.
        setenv("no_proxy", "*", 1);
        setLogSink([this](std::string_view line) { lines.emplace_back(line); });
    }
    ~HttpRequestTest() override {
        // The sink holds a pointer to this fixture and must be gone before the lines it writes to.
        setLogSink(nullptr);
        std::filesystem::remove_all(folder);
    }

    /// A request whose end is written into `ended`.
    Ref<HttpRequest> request(const std::string& url) {
        auto request = make<HttpRequest>(url);
        // Each end is followed by a space, so that several of them can be counted.
        request->onComplete([this](HttpRequest& done) { ended += "complete:" + std::string(done.text()) + ' '; });
        request->onError([this] { ended += "error "; });
        return request;
    }
    std::string load(const Ref<HttpRequest>& request) {
        ended.clear();
        request->send();
        EXPECT_TRUE(runLoopUntil([&] { return !request->isRunning(); }));
        return ended;
    }

    LoopbackServer server{serve};
    // The process id keeps test runs at the same time apart. The folder is not created here, so
    // saving a file has to do it.
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / ("http" + std::to_string(getpid()));
    std::vector<std::string> lines;
    std::string ended;
};

TEST_F(HttpRequestTest, LoadsTextAndSendsFormsEscaped) {
    auto get = request(server.url("/list"));
    // Characters with a meaning of their own in an address are escaped, and ü becomes its two
    // UTF-8 bytes, %C3%BC.
    get->addQuery("name", "a&b =ü");
    get->addQuery("empty", "");
    EXPECT_EQ(load(get), "complete:/list?name=a%26b%20%3D%C3%BC&empty= ");
    EXPECT_EQ(get->status(), 200);
    // The same object may be sent again.
    EXPECT_EQ(load(get), ended);

    const auto post = request(server.url("/form"));
    post->addField("receipt", R"({"id": 5})");
    post->addField("last", "&end");
    EXPECT_EQ(load(post), "complete:POST receipt=%7B%22id%22%3A%205%7D&last=%26end ");

    EXPECT_EQ(load(request(server.url("/moved"))), "complete:/there ");
}

TEST_F(HttpRequestTest, AFormIsNeverSentTwice) {
    // Declared before the server, whose handler refers to it, and so destroyed after it.
    std::atomic<int> forms = 0;
    LoopbackServer closing([&](Peer& peer) {
        // GETs are answered without closing the connection, so the form can arrive on one already
        // used. It then gets no answer, which is where a client might try again on a new
        // connection; the count would show that as 2.
        while (peer.receive("\r\n\r\n").starts_with("GET"))
            peer.send("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
        ++forms;
    });
    EXPECT_EQ(load(request(closing.url("/"))), "complete:ok ");
    const auto post = request(closing.url("/"));
    post->addField("name", "Marlow");
    EXPECT_EQ(load(post), "error ");
    EXPECT_EQ(forms, 1);
}

TEST_F(HttpRequestTest, FailsWithOneLogLineThatKeepsSecrets) {
    const std::vector<std::pair<std::string, std::string>> cases = {
        {server.url("/missing"), "HTTP status 404"},
        {server.url("/broken"), ""},
        {server.url("/circle"), ""},
        {server.url("/to-file"), ""},
        {server.url("/silent"), ""},
        {"file:///etc/hostname", ""},
        {"http://127.0.0.1:1/", ""},
        {"not an address", ""},
    };
    for (const auto& [url, reason] : cases) {
        SCOPED_TRACE(url);
        lines.clear();
        const auto failing = request(url);
        failing->addQuery("password", "secret");
        // Puts an end to the wait for /silent, which never answers.
        failing->setSilenceLimit(1);
        failing->saveTo(folder / "file");
        EXPECT_EQ(load(failing), "error ");
        EXPECT_FALSE(failing->errorText().empty());
        EXPECT_EQ(failing->errorText().find(reason), 0u);
        ASSERT_EQ(lines.size(), 1u);
        EXPECT_EQ(lines[0].find("secret"), std::string::npos);
        // The folder may have been made, but neither part of a reply nor the body of the 404 may
        // stay in it.
        EXPECT_TRUE(!std::filesystem::exists(folder) || std::filesystem::is_empty(folder));
    }
}

TEST_F(HttpRequestTest, WritesABigReplyToAFileAndTellsHowFarItIs) {
    const auto download = request(server.url("/big"));
    std::int64_t last = 0;
    download->onProgress([&](HttpRequest&, std::int64_t received, std::int64_t total) {
        EXPECT_GT(received, last);
        EXPECT_EQ(total, 5'000'000);
        // Until the whole reply has arrived, nothing may stand under the final name.
        EXPECT_FALSE(std::filesystem::exists(folder / "pack.zip"));
        last = received;
    });
    download->saveTo(folder / "pack.zip");
    // The text is empty because the body went into the file.
    EXPECT_EQ(load(download), "complete: ");
    EXPECT_EQ(last, 5'000'000);
    EXPECT_EQ(std::filesystem::file_size(folder / "pack.zip"), 5'000'000u);

    // A folder that is not empty now stands where the file should go, so the download has to fail.
    std::filesystem::create_directories(folder / "taken" / "by a folder");
    download->saveTo(folder / "taken");
    last = 0;
    // The old callback would fail its own check now, as pack.zip exists.
    download->onProgress(nullptr);
    EXPECT_EQ(load(download), "error ");
    // These are pack.zip and taken; anything left over from the failed download would be a third
    // entry.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 2);
}

TEST_F(HttpRequestTest, RunsInParallelAndEndsQuietlyWithItsOwner) {
    const auto cancelled = request(server.url("/silent"));
    cancelled->send();
    auto owner = make<RefCounted>();
    const auto ownerless = request(server.url("/silent"));
    // Replaces the callback set by request() with one tied to the owner. The one for errors stays,
    // and would write into ended if losing the owner counted as a failure.
    ownerless->onComplete({owner.get(), [] {}});
    ownerless->send();

    // Both are waiting for their answers while others come and go. Nobody holds these.
    for (const char* path : {"/1", "/2", "/3"})
        request(server.url(path))->send();
    // The three may end in any order, so the ends are counted first and each path is looked for
    // afterwards.
    ASSERT_TRUE(runLoopUntil([&] { return std::ranges::count(ended, ' ') == 3; }));
    for (const char* path : {"/1", "/2", "/3"})
        EXPECT_NE(ended.find(path), std::string::npos);
    EXPECT_TRUE(cancelled->isRunning());
    EXPECT_TRUE(ownerless->isRunning());

    ended.clear();
    cancelled->cancel();
    owner = nullptr;
    LoopSource::pollAll();
    EXPECT_FALSE(cancelled->isRunning());
    EXPECT_FALSE(ownerless->isRunning());
    // The condition never holds, so the loop turns for the full 50 ms and gives a late callback
    // time to show itself.
    runLoopUntil([] { return false; }, std::chrono::milliseconds(50));
    EXPECT_EQ(ended, "");
}

}
