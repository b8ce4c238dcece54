/*
 * Plays the resource update against a sandbox web server and compares what is reported, requested
 * and left in the cache directory. The fixture puts a few plain files on a host directory, points
 * the channel data at the server, and begin() registers the module once and starts a check;
 * update() then plays frames until an outcome event has come. Within a test each update starts
 * from the cache that the one before it left, so the order of the steps matters. The last two
 * tests do without the module: one drives the batch loader itself, the other calls a static
 * estimate.
 */
#include "data/DataManager.h"
#include "engine/net/NetworkState.h"
#include "modules/downloadRes/DownloadResModule.h"
#include "platform/PlatformManager.h"
#include "sandbox/Sandbox.h"
#include "support/Archive.h"
#include "support/BuiltFiles.h"
#include "support/ClientScreen.h"
#include "support/RunLoop.h"
#include "ui/theme/CustomMobileTheme.h"

#include <set>

using namespace game;
using sandbox::Sandbox;

namespace {

using Paths = std::set<std::string>;

/// A resource host, a device with an empty cache directory, and the update between them.
struct DownloadResTest : ClientScreen {
    DownloadResTest() {
        // The cache lies below the device's directory, so a test can put a file beside it and see
        // whether a name climbs out.
        files::directories() = {builtApplication(), cache, device.path()};
        theme = make<CustomMobileTheme>();
        DataManager::tipMap = {"Cards of one race make each other stronger."};
        addTexts({{"comfirm", "Yes"}, {"cancel", "No"}});
        write(host.path() / "assets/atlasATF/dyload/login.atf", "login picture");
        write(host.path() / "assets/atlasXML/dyload/login.xml", "<login/>");
        write(host.path() / "assets/atlasATF/dyload/map.atf", "map picture");
        write(host.path() / "assets/atlasXML/dyload/map.xml", "<map/>");
        write(host.path() / "assets/dataXML/card.xml", "<cards/>");
        PlatformManager::channelData = make<ChannelData>();
        PlatformManager::channelData->assetsUrl = server.webHost() + "/resources";
        PlatformManager::channelData->assetsSise = 100;
        setNetworkState(NetworkState::Wifi);
        setLogSink([this](std::string_view line) { log += std::string(line) + '\n'; });
    }
    // Modules go first, while the channel data they were set up with is still there. The rest
    // resets static state that would reach the next test. The log sink captures this fixture, so
    // it has to be unset before the log string is destroyed.
    ~DownloadResTest() override {
        ModuleManager::removeAll();
        PlatformManager::channelData = nullptr;
        DataManager::tipMap.clear();
        setNetworkState(std::nullopt);
        setLogSink(nullptr);
    }

    // The result converts to true on failure, hence ASSERT_FALSE. The macro needs a function that
    // returns void, which a constructor is not; a failure leaves this helper, and the caller goes
    // on.
    static void write(const files::Path& path, const std::string& content) {
        ASSERT_FALSE(files::write(path, content));
    }
    /// Lets the game run until this is so.
    template <class Condition>
    bool playUntil(Condition condition) {
        // Each turn gives the player 0.001 seconds and the run loop a real millisecond, as its own
        // condition stays false and it runs to its time limit. A condition that does not come true
        // therefore ends the wait after 2000 turns, which is two seconds of play.
        for (int frame = 0; frame < 2000 && !condition(); ++frame) {
            player.wait(0.001);
            runLoopUntil([] { return false; }, std::chrono::milliseconds(1));
        }
        // Asked once more, so what came true in the last turn still counts. The condition may run
        // many times and must bear that.
        return condition();
    }
    // Starts an update without waiting for its end, for tests that have to act in between. A
    // module that is already registered is used again with its listeners; after a removal the next
    // call registers a new one.
    void begin() {
        outcome.clear();
        Module* module = ModuleManager::getModuleByName(DownloadResModule::NAME);
        if (!module) {
            module = ModuleManager::registerModule<DownloadResModule>();
            bool isReady = false;
            module->addEventListener("downloadResComplete", EventCallback([&] { isReady = true; }));
            // The check is sent after the module has reported that it is ready.
            ASSERT_TRUE(playUntil([&] { return isReady; }));
            // Joins the progress texts with blanks, so that their order and repetitions can be
            // compared as one string.
            module->model()->addEventListener(
                "setAssetsNum", EventCallback([this](Event&, const Value& text) { counts += text.text() + ' '; }));
            for (const char* event : {"steupAssetsSuccess", "loadAssetsError"})
                module->addEventListener(event, EventCallback([this](Event& event, const Value& isStorageFault) {
                                             // The event's type is the outcome, and a true payload
                                             // marks a storage fault: "loadAssetsError" with true
                                             // becomes "loadAssetsError: storage".
                                             outcome = event.type;
                                             outcome += isStorageFault.toBool() ? ": storage" : "";
                                         }));
            LayerManager::modal()->addChild(module->view());
        }
        // Emptied just before the check is sent, so fetched() and the counts speak of this update
        // and not of the registration or an earlier one.
        server.forgetReceived();
        counts.clear();
        module->dispatchEventWith("CheckAssets");
    }
    // An empty outcome means that no end has been reported yet. If the wait runs out, the test
    // fails with the collected log and the empty string is returned.
    std::string update() {
        begin();
        EXPECT_TRUE(playUntil([&] { return !outcome.empty(); })) << log;
        return outcome;
    }
    /// The archives asked for since the update began.
    Paths fetched() const {
        // Asks the server about these nine names and no others. An empty result thus means that
        // none of the nine was requested; archives with other names, such as a.zip below dataXML,
        // do not show up here.
        Paths paths;
        const std::string root = "/resources/" + GameConfig::os + "/";
        for (const char* name :
             {"assets/atlasATF/dyload/a", "assets/atlasXML/dyload/a", "assets/atlasATF/dyload/b",
              "assets/atlasXML/dyload/b", "assets/atlasATF/dyload/atlas-l", "assets/atlasXML/dyload/atlas-l",
              "assets/atlasATF/dyload/atlas-m", "assets/atlasXML/dyload/atlas-m", "assets/dataXML/data"})
            if (!server.webRequests(root + name + ".zip").empty())
                paths.insert(name);
        return paths;
    }
    /// What the cache directory holds, without the manifest.
    Paths stored() const {
        Paths paths;
        // Paths are relative to the assets directory, so a file elsewhere in the cache would
        // appear with a leading "..", and a left-over .part file would appear as well. Both would
        // break the comparisons.
        for (const files::Path& file : files::list(cache))
            paths.insert(file.lexically_relative(cache / "assets").string());
        paths.erase("assets.xml");
        return paths;
    }
    // A file that cannot be read gives "missing", which differs from an empty file.
    std::string read(const std::string& path) const { return files::read(cache / "assets" / path).value_or("missing"); }

    void offerManifest(const std::string& content) { offerAsManifest("<assets>" + content + "</assets>"); }
    // Takes the page as it is, without the enclosing assets element, so that broken or foreign
    // pages can be served too.
    void offerAsManifest(const std::string& page) {
        server.answerWeb("/resources/" + GameConfig::os + "/assets/assets.xml", {page});
    }
    void offerData(const std::string& archive) {
        server.answerWeb("/resources/" + GameConfig::os + "/assets/dataXML/data.zip", {archive});
    }

    const TemporaryDirectory host;
    const TemporaryDirectory device;
    // Made from the device's path, so it has to be declared after it.
    const files::Path cache = device.path() / "cache";
    Ref<CustomMobileTheme> theme;
    // Serves the host directory, so the host must be declared before it. Files written there later
    // are seen by the next update.
    Sandbox server{{.application = host.path()}};
    std::string outcome;
    std::string counts;
    std::string log;
};

TEST_F(DownloadResTest, BringsANewDeviceUpToDateAndKeepsItSo) {
    EXPECT_EQ(update(), "steupAssetsSuccess");
    const Paths everything = {"atlasATF/dyload/login.atf", "atlasATF/dyload/map.atf", "atlasXML/dyload/login.xml",
                              "atlasXML/dyload/map.xml", "dataXML/card.xml"};
    EXPECT_EQ(stored(), everything);
    EXPECT_EQ(read("atlasATF/dyload/map.atf"), "map picture");
    // Five files, five archives: login and map each have one of pictures and one of XML, and the
    // card comes in the data archive. The first count is reported twice.
    EXPECT_EQ(counts, "1/5 1/5 2/5 3/5 4/5 5/5 ");
    player.wait(0.05);
    EXPECT_TRUE(player.sees("Entering game..."));
    EXPECT_TRUE(player.sees("make each other stronger"));
    player.savePicture("downloadRes");

    // The host has not changed, so the second update succeeds without asking for an archive.
    EXPECT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(fetched(), Paths{});

    // A change, a loss, a power cut and a withdrawal: only what is concerned moves.
    write(host.path() / "assets/dataXML/card.xml", "<cards version='2'/>");
    ASSERT_FALSE(files::remove(cache / "assets/atlasXML/dyload/login.xml"));
    // The file exists but is empty, as after a write that was cut off. Its presence alone must not
    // make it count as complete.
    write(cache / "assets/atlasATF/dyload/login.atf", "");
    ASSERT_FALSE(files::remove(host.path() / "assets/atlasATF/dyload/map.atf"));
    ASSERT_FALSE(files::remove(host.path() / "assets/atlasXML/dyload/map.xml"));
    EXPECT_EQ(update(), "steupAssetsSuccess");
    // The emptied login.atf brings the first archive, the deleted login.xml the second, the
    // changed card.xml the third. The withdrawn map files need no request; they are just deleted
    // from the cache.
    EXPECT_EQ(fetched(),
              (Paths{"assets/atlasATF/dyload/atlas-l", "assets/atlasXML/dyload/atlas-l", "assets/dataXML/data"}));
    EXPECT_EQ(stored(), (Paths{"atlasATF/dyload/login.atf", "atlasXML/dyload/login.xml", "dataXML/card.xml"}));
    EXPECT_EQ(read("dataXML/card.xml"), "<cards version='2'/>");
    EXPECT_EQ(read("atlasATF/dyload/login.atf"), "login picture");
}

TEST_F(DownloadResTest, AFileThatMovesToAnotherPackIsThereAfterwards) {
    const std::string root = "/resources/" + GameConfig::os + "/assets/dataXML/";
    server.answerWeb(root + "a.zip", {archiveOf({{"card.xml", "old"}, {"item.xml", "item"}})});
    server.answerWeb(root + "b.zip", {archiveOf({{"card.xml", "new"}})});
    offerManifest("<dataXML><pack name='a' version='9'><data name='card'/><data name='item'/></pack></dataXML>");
    ASSERT_EQ(update(), "steupAssetsSuccess");
    // Pack a keeps version 9, so b is the new one. The card leaves the list of a and enters that
    // of b in the same update: dropping it as withdrawn from a must not delete what b has brought.
    offerManifest("<dataXML><pack name='a' version='9'><data name='item'/></pack>"
                  "<pack name='b' version='1'><data name='card'/></pack></dataXML>");
    ASSERT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(read("dataXML/card.xml"), "new");
    EXPECT_EQ(read("dataXML/item.xml"), "item");
}

TEST_F(DownloadResTest, NoNameLeadsOutOfTheCache) {
    write(device.path() / "victim.xml", "mine");
    // Tries a climbing path, a drive letter and a backslash. Seen from cache/assets/dataXML, three
    // steps up lead through assets and cache to the device directory, so ../../../victim.xml would
    // be the very file written above.
    const std::string pack = "<pack name='data' version='1'><data name='card'/><data name='../../../victim'/>"
                             "<data name='C:victim'/><data name='..\\victim'/></pack>";
    offerManifest("<dataXML>" + pack + "<pack name='../../up' version='1'><data name='x'/></pack></dataXML>");
    // The archive itself carries a climbing and an absolute name as well. Such entries are skipped
    // without failing the update, and the card beside them is stored.
    offerData(archiveOf({{"../../../victim.xml", "theirs"}, {"/tmp/victim.xml", "theirs"}, {"card.xml", "card"}}));
    ASSERT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(stored(), Paths{"dataXML/card.xml"});

    // Gone from the list, the names are to be deleted.
    offerManifest("<dataXML/>");
    ASSERT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(stored(), Paths{});
    // The first update could have overwritten the file and the second could have deleted it; the
    // old content rules out both.
    EXPECT_EQ(files::read(device.path() / "victim.xml"), "mine");
}

TEST_F(DownloadResTest, WhatGoesWrongIsSaidAndDoneAgain) {
    const std::string manifest = "<dataXML><pack name='data' version='1'><data name='card'/><data name='item'/></pack>"
                                 "</dataXML>";
    // Stored without compression, so the 500 letters stand in the archive as they are and can be
    // found and altered below.
    const std::string good = archiveOf({{"card.xml", "card"}, {"item.xml", std::string(500, 'i')}}, ZIP_CM_STORE);
    std::string damaged = good;
    // One changed byte leaves the length and the directory of the archive intact, but the checksum
    // of item.xml no longer fits its content.
    damaged[damaged.find("iii")] = '?';
    offerManifest(manifest);
    // A wrong checksum, an archive cut in half and an empty answer must all end alike: with an
    // error that is not a storage fault, and with nothing stored.
    for (const std::string& archive : {damaged, good.substr(0, good.size() / 2), std::string()}) {
        offerData(archive);
        EXPECT_EQ(update(), "loadAssetsError");
        EXPECT_EQ(stored(), Paths{}) << "also the whole files of a damaged archive are left out";
    }
    // Something that cannot be written over.
    offerData(good);
    // Writing x makes item.xml.part a directory with something in it, so no file can be written
    // under that name.
    write(cache / "assets/dataXML/item.xml.part/x", "");
    EXPECT_EQ(update(), "loadAssetsError: storage");
    ASSERT_FALSE(files::remove(cache / "assets/dataXML/item.xml.part"));
    EXPECT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(stored(), (Paths{"dataXML/card.xml", "dataXML/item.xml"}));
    // The same obstacle for the manifest. Nothing has changed since the last update, so it can
    // succeed without writing there.
    write(cache / "assets/assets.xml.part/x", "");
    EXPECT_EQ(update(), "steupAssetsSuccess") << "what brings nothing needs no room";
    ASSERT_FALSE(files::remove(cache / "assets/assets.xml.part"));

    // A stored list that cannot be read is as good as none; a fetched one is an error.
    write(cache / "assets/assets.xml", "<assets><dataXML>");
    // The two files on the disk are kept although the list beside them is broken: no archive is
    // requested, and the list is stored anew.
    EXPECT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(fetched(), Paths{});
    EXPECT_EQ(read("assets.xml"), "<assets>" + manifest + "</assets>");
    // The first page is cut off. The second is well-formed but has another root element, so being
    // well-formed is not enough. In both cases the stored list and the two files stay as they
    // were.
    for (const char* page : {"<assets><dataXML>", "<html><body>Log in to the hot spot!</body></html>"}) {
        offerAsManifest(page);
        EXPECT_EQ(update(), "loadAssetsError");
        EXPECT_EQ(read("assets.xml"), "<assets>" + manifest + "</assets>");
        EXPECT_EQ(stored().size(), 2u) << page;
    }
}

TEST_F(DownloadResTest, ANewVersionReplacesWhatABrokenFirstDownloadHasBrought) {
    // Offers two packs of the same version. Pack a is whole and has the version in its content;
    // the archive of b is up to the caller.
    const auto offer = [this](const std::string& version, const std::string& second) {
        const std::string root = "/resources/" + GameConfig::os + "/assets/dataXML/";
        server.answerWeb(root + "a.zip", {archiveOf({{"card.xml", "card " + version}})});
        server.answerWeb(root + "b.zip", {second});
        offerManifest("<dataXML><pack name='a' version='" + version + "'><data name='card'/></pack><pack name='b' " +
                      "version='" + version + "'><data name='item'/></pack></dataXML>");
    };
    // Pack a arrives, b cannot be unpacked. The update fails as a whole, yet the card of a stays
    // on the disk.
    offer("1", "half an archive");
    EXPECT_EQ(update(), "loadAssetsError");
    EXPECT_EQ(read("dataXML/card.xml"), "card 1");
    // The card from the failed update is still there. That it exists must not make it pass for
    // version 2.
    offer("2", archiveOf({{"item.xml", "item 2"}}));
    EXPECT_EQ(update(), "steupAssetsSuccess");
    EXPECT_EQ(read("dataXML/card.xml") + ", " + read("dataXML/item.xml"), "card 2, item 2");
}

TEST_F(DownloadResTest, AsksBeforeItCostsThePlayerMoney) {
    setNetworkState(NetworkState::Metered);
    // begin() and not update(), since no outcome can come before the question is answered.
    begin();
    ASSERT_TRUE(playUntil([&] { return player.sees("download resource pack?"); }));
    EXPECT_EQ(fetched(), Paths{});
    player.tap("Yes");
    EXPECT_TRUE(playUntil([&] { return outcome == "steupAssetsSuccess"; }));

    // Nothing to fetch, nothing to ask.
    EXPECT_EQ(update(), "steupAssetsSuccess");

    // With one file lost there is something to fetch again, and the question returns.
    ASSERT_FALSE(files::remove(cache / "assets/dataXML/card.xml"));
    begin();
    ASSERT_TRUE(playUntil([&] { return player.sees("download resource pack?"); }));
    player.tap("No");
    EXPECT_TRUE(application->isExiting());
}

TEST_F(DownloadResTest, RemovedBeforeItIsReadyOrInTheMiddleItSaysNothing) {
    // Removed in the same breath, before its ready event can have been waited for. begin() then
    // finds no module and registers a new one.
    ModuleManager::registerModule<DownloadResModule>();
    ModuleManager::removeModule<DownloadResModule>();
    begin();
    bool isRemoved = false;
    ModuleManager::getModelByName(DownloadResModule::NAME)
        ->addEventListener("setAssetsNum", EventCallback([&](Event&, const Value& text) {
                               // Waits for the second of five archives, so the module is removed
                               // from within an event of its own model while the download is under
                               // way.
                               if (text.text() != "2/5")
                                   return;
                               ModuleManager::removeModule<DownloadResModule>();
                               isRemoved = true;
                           }));
    ASSERT_TRUE(playUntil([&] { return isRemoved; }));
    // Plays all 2000 turns, to give late answers the time to arrive. A success or an error
    // reported after the removal would fill the outcome.
    playUntil([] { return false; });
    EXPECT_EQ(outcome, "");
}

TEST_F(DownloadResTest, TheSpeedCountsEveryArchiveSoFar) {
    const std::string archive = archiveOf({{"card.xml", std::string(1000, 'c')}}, ZIP_CM_STORE);
    server.answerWeb("/a.zip", {archive});
    const auto loader = make<LoadZipBatchManager>("http://" + server.webHost() + "/");
    std::vector<double> speeds;
    loader->addEventListener(BatchLoadEvent::LOAD_CUR_VELOCITY,
                             EventCallback([&](Event&, const Value& speed) { speeds.push_back(speed[1].toNumber()); }));
    loader->addEventListener(BatchLoadEvent::LOAD_ASSETS_NUM, EventCallback([&](Event&, const Value& text) {
                                 // Moves the timer on twice by 2000 ms within the event, when
                                 // three of four archives are in. No bytes can arrive between the
                                 // two samples.
                                 for (int sample = 0; text.text() == "3/4" && sample < 2; ++sample)
                                     Timer::advanceTo(Timer::now() + 2000);
                             }));
    loader->downloadBatchZip({"a.zip", "a.zip", "a.zip", "a.zip"});
    EXPECT_TRUE(playUntil([&] { return !speeds.empty(); }));
    const double all = 3.0 * static_cast<double>(archive.size());
    // The second sample is the average over both intervals and not the zero of the last one. With
    // archives of 1101 bytes the speeds would be 3303 and then 1651, half of it rounded down.
    EXPECT_EQ(speeds, (std::vector{all, std::floor(all / 2)})) << "a quiet moment is not taken for a slow line";
    loader->dispose();
}

TEST_F(DownloadResTest, EstimatesTheTimeLeft) {
    addTexts({{"loadingTime", "Loading time"}, {"minutes", "mins"}, {"seconds", "secs"}});
    struct Case {
        double megabytes;
        double bytesInTwoSeconds;
        std::string text;
    };
    const double megabyte = 1 << 20;
    // At 2 megabytes in two seconds, 100 take 100 seconds, shown as 1 whole minute. A tenth of a
    // megabyte would need 2000 seconds, about 33 minutes, but the text stops at 20. Ten megabytes
    // give 20 seconds. Without speed, without a known size or with nothing to load the text is
    // empty.
    for (const Case& expected :
         {Case{100, 2 * megabyte, "Loading time 1 mins"}, Case{100, megabyte / 10, "Loading time 20 mins"},
          Case{100, 10 * megabyte, "Loading time 20 secs"}, Case{100, 0, ""}, Case{NAN, megabyte, ""}, Case{0, 0, ""}})
        EXPECT_EQ(DownloadResModel::timeLeft(expected.megabytes, expected.bytesInTwoSeconds), expected.text);
}

}
