/*
 * Talks to a sandbox server over real HTTP, as a game client would, and checks its accounts,
 * signed logins, lists, resource packs and purchases. Each test gets a fresh temporary application
 * folder with three small asset files and a server that works on it. Requests go through one
 * blocking helper, while the server object itself is used to read keys, change the state or
 * replace an answer. Within a test the requests build on each other, so their order matters.
 */
#include "engine/base/Strings.h"
#include "engine/formats/Json.h"
#include "engine/formats/Md5.h"
#include "engine/formats/Xml.h"
#include "engine/formats/Zip.h"
#include "engine/net/HttpRequest.h"
#include "engine/storage/Files.h"
#include "sandbox/Sandbox.h"
#include "support/RunLoop.h"
#include "support/TemporaryDirectory.h"

#include <gtest/gtest.h>

using namespace engine;
using sandbox::Sandbox;

namespace {

using Fields = std::map<std::string, std::string>;

class WebServices : public testing::Test {
protected:
    // The members are built before this body runs, so the server already exists when the files are
    // written. The tests count on it finding them later.
    WebServices() {
        // A proxy of the developer's machine has no business here.
        setenv("no_proxy", "*", 1);
        write("assets/atlasATF/dyload/login.atf", "picture");
        write("assets/atlasXML/dyload/login.xml", "<TextureAtlas/>");
        write("assets/dataXML/pay.xml", R"(<Data><pay pay_id="p1" pay_value="60" pay_price="1"/></Data>)");
    }
    void write(const std::string& path, std::string_view content) {
        // A true result stands for a failed write.
        EXPECT_FALSE(files::write(directory.path() / path, content));
    }

    /// The reply's text; "error" when there is none.
    std::string load(const std::string& path, const Fields& form = {}) {
        const auto request = make<HttpRequest>("http://" + server.webHost() + path);
        for (const auto& [name, value] : form)
            request->addField(name, value);
        std::string result;
        // Both handlers write into a local variable, so the loop has to run until the request has
        // ended before the text can be returned.
        request->onComplete([&](HttpRequest& done) { result = done.text(); });
        request->onError([&] { result = "error"; });
        request->send();
        EXPECT_TRUE(runLoopUntil([&] { return !request->isRunning(); })) << path;
        return result;
    }
    std::vector<std::string> logInToGame(const std::string& id, const std::string& key) {
        // The signature is the MD5 of the id directly followed by the key. Splitting at every
        // colon also cuts an address in the reply into several fields, which shifts the numbers of
        // those behind it.
        return split(load("/api/any/ioslogin.php", {{"userId", id}, {"sign", md5(id + key)}}), ":");
    }

    TemporaryDirectory directory;
    // Declared before the server, whose log callback appends to it, and so destroyed after it. The
    // same holds for the folder that the server works on.
    std::string log;
    Sandbox server{{.application = directory.path(), .log = [this](std::string_view line) { log += line; }}};
};

TEST_F(WebServices, KeepAccounts) {
    // The space, the ampersand and the umlaut only arrive intact if the form is encoded and
    // decoded properly.
    const Fields ann = {{"username", "Ann & Co"}, {"password", "pässword"}, {"email", "a@b"}};
    const std::string id = load("/mobile/signup", ann);
    // Sign-up and login answer with the account's id, or with a negative number when they refuse.
    EXPECT_GT(Value(id).toInt(), 0);
    EXPECT_EQ(load("/mobile/login", ann), id);
    EXPECT_EQ(load("/mobile/getinfobyid?uid=" + id), R"({"username":"Ann & Co"})");

    const std::string guest = load("/mobile/openlogin", {{"openid", "device 1"}});
    EXPECT_EQ(load("/mobile/openlogin", {{"openid", "device 1"}}), guest);
    // The bracket before the quote ends the raw string and is no part of the name. A guest's name
    // is the fixed prefix directly followed by the id.
    EXPECT_EQ(load("/mobile/getinfobyid?uid=" + guest), R"({"username":"Vexa)" + guest + "\"}");
    const Fields binding = {{"uid", guest}, {"username", "Bo"}, {"password", "secret"}};

    struct Case {
        std::string path;
        Fields form;
        std::string reply;
    };
    // The cases run in this order on one server. Binding a name to the guest succeeds once and
    // returns the guest's id, the same request then gets -4, and the last case logs in to that
    // account by its new name. A code has its meaning only together with its path: -3 is a name
    // already taken at sign-up, but an unknown name at login.
    for (const auto& [path, form, reply] : std::vector<Case>{
             {"/mobile/signup", ann, "-3"},
             {"/mobile/signup", {{"username", "Cy"}}, "-2"},
             {"/mobile/login", {{"username", "Ann & Co"}, {"password", "wrong"}}, "-4"},
             {"/mobile/login", {{"username", "Nobody"}, {"password", "wrong"}}, "-3"},
             {"/mobile/openlogin", {{"openid", ""}}, "-1"},
             {"/mobile/openaccountreset2", {{"uid", guest}, {"username", "Ann & Co"}, {"password", "x"}}, "-3"},
             {"/mobile/openaccountreset2", {{"uid", "77"}, {"username", "Cy"}, {"password", "x"}}, "-1"},
             {"/mobile/openaccountreset2", binding, guest},
             {"/mobile/openaccountreset2", binding, "-4"},
             {"/mobile/login", binding, guest},
         })
        EXPECT_EQ(load(path, form), reply) << path << ' ' << form.begin()->second;

    // Passwords must show up neither in the log nor anywhere in the stored state, including one
    // from a failed login.
    const std::string all = log + json::write(server.state().root());
    for (const char* secret : {"pässword", "secret", "wrong"})
        EXPECT_EQ(all.find(secret), std::string::npos);
}

TEST_F(WebServices, LetSignedLoginsIntoTheGame) {
    const std::string id = load("/mobile/openlogin", {{"openid", "device"}});
    const std::string key = server.state().get("keys.login").text();
    EXPECT_EQ(logInToGame(id, key).at(0) + logInToGame(id, key).at(1), "ok2");
    EXPECT_EQ(logInToGame(id, "other key").at(0), "fail");
    // A correct signature is not enough: no account has this id.
    EXPECT_EQ(logInToGame("77", key).at(0), "fail");

    // Without a player name the second field of the reply turns from 2 into 1.
    server.state().set("player.playerName", "");
    server.state().set("login.b_new_version", 1);
    const auto fields = logInToGame(id, key);
    EXPECT_EQ(fields.at(1), "1");
    EXPECT_EQ(fields.at(5), id);
    EXPECT_EQ(fields.at(8), "1");
    // The address has a colon of its own.
    EXPECT_EQ(load("/" + split(fields.at(11), "/").at(1) + "/update").find("<!doctype"), 0u);
}

TEST_F(WebServices, ListChannelsAndButtons) {
    const XmlElement channel = XmlElement::parse(load("/list/pc/1.0/channel.xml")).children("channel").at(0);
    EXPECT_EQ(channel.attribute("host"), server.webHost());
    EXPECT_EQ(channel.wholeInt("port"), server.port());
    const XmlElement button = XmlElement::parse(load("/xml/any/sysButtonData.xml")).children("item").at(1);
    EXPECT_EQ(button.attribute("id"), "2");
    EXPECT_NE(load(button.attribute("url").substr(7 + server.webHost().size())), "error");
    EXPECT_EQ(load("/nothing"), "error");

    // A replaced answer is delivered as it stands, even if it is no valid XML. Such requests are
    // still counted: the one at the top of this test and the one below make 2.
    server.answerWeb("/list/pc/1.0/channel.xml", {"<broken"});
    EXPECT_EQ(load("/list/pc/1.0/channel.xml"), "<broken");
    EXPECT_EQ(server.webRequests("/list/pc/1.0/channel.xml").size(), 2u);
    // Status 0 makes the request fail, so the error handler runs instead of the completion
    // handler.
    server.answerWeb("/list/pc/1.0/channel.xml", {.status = 0});
    EXPECT_EQ(load("/list/pc/1.0/channel.xml"), "error");
}

TEST_F(WebServices, OfferResourcesInPacksThatGrowNewer) {
    // Fetches the list anew at each call, so that a later call sees changed files.
    const auto pack = [this](const char* section) {
        return XmlElement::parse(load("/resources/pc/assets/assets.xml")).child(section).children("pack").at(0);
    };
    const XmlElement atlases = pack("dyload");
    // The picture and its XML share the name login and count as one entry, though they lie in two
    // folders.
    EXPECT_EQ(atlases.children("data").size(), 1u);
    EXPECT_EQ(atlases.child("data").attribute("name"), "login");

    // One pack name serves both folders; each has its own archive under it, with only its own kind
    // of file.
    const std::string zip = atlases.attribute("name") + ".zip";
    for (const auto& [folder, name, content] :
         {std::tuple("atlasATF", "login.atf", "picture"), {"atlasXML", "login.xml", "<TextureAtlas/>"}}) {
        const auto archive =
            ZipArchive::fromMemory(load(std::string("/resources/pc/assets/") + folder + "/dyload/" + zip));
        ASSERT_EQ(archive.entries().size(), 1u);
        EXPECT_EQ(archive.entries()[0].name, name);
        EXPECT_EQ(archive.read(0), content);
    }
    EXPECT_EQ(load("/resources/pc/assets/dataXML/../../secret.zip"), "error");

    const auto picture = directory.path() / "assets/atlasATF/dyload/login.atf";
    // The version follows the files' modification times. The pack read at the start of the test
    // serves as the older one to compare with.
    std::filesystem::last_write_time(picture, std::filesystem::last_write_time(picture) + std::chrono::seconds(1));
    EXPECT_GT(pack("dyload").real("version"), atlases.real("version"));
}

TEST_F(WebServices, SellEachOrderOnce) {
    EXPECT_EQ(XmlElement::parse(load("/xml/vexapay.xml")).child("pay").attribute("pay_id"), "p1");
    const std::string player = server.state().get("player.id").toText();
    const int gold = server.state().get("player.gold").toInt();
    const auto buy = [&](const std::string& receipt, const std::string& key) {
        return load("/api/any/iosPayApp.php",
                    {{"userid", player}, {"receipt", receipt}, {"ticket", md5(player + key)}});
    };
    const std::string key = server.state().get("keys.purchase").text();
    // JSON within JSON: signedData is a string that has to be parsed once more to get at the
    // order's id.
    const std::string receipt = R"({"productId": "p1", "receipt": {"signedData": "{\"orderId\": \"A1\"}"}})";
    EXPECT_EQ(buy(receipt, "other key").substr(0, 5), "fail#");
    EXPECT_EQ(buy("{", key).substr(0, 5), "fail#");
    EXPECT_EQ(buy(R"({"productId": "p1"})", key).substr(0, 5), "fail#");
    // None of the three refused purchases may have changed the gold.
    EXPECT_EQ(server.state().get("player.gold").toInt(), gold);
    EXPECT_EQ(buy(receipt, key), "ok#1");
    // The same order is accepted again but reported with 0, and it adds nothing. The gold
    // therefore grows once, by twice the pay_value of 60.
    EXPECT_EQ(buy(receipt, key), "ok#0");
    EXPECT_EQ(server.state().get("player.gold").toInt(), gold + 120) << "the first recharge counts double";
}

}
