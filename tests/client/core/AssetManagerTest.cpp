/*
 * Checks how ResourceManager queues, loads, finds and drops pictures, atlases, XML and texts. The
 * tests write small files into a temporary folder that stands in as the application's own, queue
 * them, and let frames pass until the progress callback reports 1. Queueing alone loads nothing:
 * loadQueue() has to follow, and player.wait() drives the work. The manager is one shared
 * instance, while the folder is removed after each test.
 */
#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "engine/base/Strings.h"
#include "engine/render/TextureStorage.h"
#include "support/ClientScreen.h"

using namespace game;

namespace {

// The two parts split a picture of 4 by 4 pixels into halves: a-red covers columns 0 and 1, a-blue
// columns 2 and 3. Tests that use another picture replace the name in imagePath.
constexpr const char* atlasXml = R"(<TextureAtlas imagePath="parts.png">
    <SubTexture name="a-red" x="0" y="0" width="2" height="4"/>
    <SubTexture name="a-blue" x="2" y="0" width="2" height="4"/>
</TextureAtlas>)";

struct AssetManagerTest : ClientScreen {
    // This lets a bare name such as "one.xml" be queued and found in the test's folder.
    AssetManagerTest() { files::directories().application = folder; }
    ~AssetManagerTest() override { std::filesystem::remove_all(folder); }

    void write(const std::string& name, const std::string& content) const {
        ASSERT_FALSE(files::write(folder / name, content));
    }
    void writePicture(const std::string& name) const {
        // A picture can be the first file of a test, so the folder may not exist yet.
        std::filesystem::create_directories(folder);
        Bitmap picture(4, 4);
        std::ranges::fill(picture.pixels, 255);
        ASSERT_TRUE(picture.writePng((folder / name).string()));
    }
    /// The progress that a load reports, until it is done.
    std::vector<double> load() {
        std::vector<double> ratios;
        assets.loadQueue(Callback<double>([&](double ratio) { ratios.push_back(ratio); }));
        // The loop gives up after 100 frames of 0.02, which make 2, so a load that hangs fails the
        // caller's checks instead of blocking. The test for empty() comes first because back()
        // needs an element.
        for (int frame = 0; frame < 100 && (ratios.empty() || ratios.back() < 1); ++frame)
            player.wait(0.02);
        return ratios;
    }

    // The process id keeps test runs at the same time out of each other's files.
    const files::Path folder = std::filesystem::temp_directory_path() / ("assets-" + std::to_string(getpid()));
    ResourceManager& assets = ResourceManager::instance();
};

TEST_F(AssetManagerTest, AnAtlasTakesOverItsPicture) {
    writePicture("parts.png");
    write("parts.xml", atlasXml);
    // This lookup has to come before the load: were the miss remembered, the same lookup after it
    // would fail too.
    EXPECT_EQ(assets.findTexture("a-red", "parts"), nullptr) << "what is not loaded is not remembered as missing";
    assets.enqueueFile(folder);
    const std::vector<double> ratios = load();
    EXPECT_EQ(ratios.front(), 0);
    EXPECT_TRUE(std::ranges::is_sorted(ratios));
    // Progress starts at 0, never falls, and reports 1 exactly once, so callers can take 1 as the
    // signal to go on.
    EXPECT_EQ(std::ranges::count(ratios, 1.0), 1);

    // The picture can no longer be found under its own name once the atlas has taken it; only its
    // parts can.
    EXPECT_EQ(assets.findTexture("parts"), nullptr);
    ASSERT_NE(assets.findTexture("a-red", "parts"), nullptr);
    EXPECT_EQ(assets.getTexture("a-red"), assets.getTexture("a-red", "parts"));
    EXPECT_EQ(assets.getTextures("a-").size(), 2u);
    const auto shown = make<Image>(assets.getTexture("a-red"));
    assets.removeTextureAtlas("parts");
    EXPECT_EQ(assets.findTexture("a-red"), nullptr);
    // The image still holds its texture after the atlas is gone, with the part's width of 2 and
    // not the picture's 4.
    EXPECT_EQ(shown->texture()->width(), 2) << "what is on screen stays";
}

TEST_F(AssetManagerTest, WhatIsMissingIsToldOnce) {
    std::vector<std::string> told;
    // The sink writes into a local vector, so it has to be reset before the test returns.
    setLogSink([&told](std::string_view line) { told.emplace_back(line); });
    const Ref<Texture> instead = assets.getTexture("a-blue", "parts");
    EXPECT_EQ(assets.getTexture("a-blue", "parts"), instead);
    // An empty name is no miss: it gives null and adds no line to the log.
    EXPECT_EQ(assets.getTexture(""), nullptr);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(ResourceManager::getLanguage("no such text"), "");
    setLogSink(nullptr);
    EXPECT_EQ(told, (std::vector<std::string>{"Missing picture parts: a-blue", "Missing text no such text"}));
#ifndef NDEBUG
    ASSERT_TRUE(instead);
    application->stage().addChild(make<Image>(instead));
    player.savePicture("missing picture");
#endif
}

TEST_F(AssetManagerTest, AnAtlasFindsAPictureWithASpaceInItsName) {
    writePicture("my parts.png");
    // The XML names the picture with %20 while the file has a real space, so the two match only if
    // the name is decoded.
    write("my parts.xml", replaceAll(atlasXml, "parts.png", "my%20parts.png"));
    assets.enqueueFile(folder);
    load();
    EXPECT_TRUE(assets.getTexture("a-red", "my parts"));
}

TEST_F(AssetManagerTest, ACallerThatFailsHoldsUpNobodyElse) {
    write("one.xml", "<data/>");
    write("two.xml", "<data/>");
    bool isLoaded = false;
    assets.enqueue("one.xml");
    assets.loadQueue(Callback<double>([&](double ratio) { isLoaded = ratio == 1; }));
    assets.enqueue("two.xml");
    // The exception must stay within this callback: the other caller still gets its 1, and two.xml
    // is loaded all the same.
    assets.loadQueue(Callback<double>([](double) { throw std::runtime_error("broken screen"); }));
    player.wait(0.2);
    EXPECT_TRUE(isLoaded);
    EXPECT_TRUE(assets.getXml("two"));
}

TEST_F(AssetManagerTest, WhatCannotBeReadIsSkipped) {
    write("bad.png", "no picture");
    write("bad.mp3", "no sound");
    write("bad.xml", "<open>");
    write("note.txt", "not for us");
    write("good.xml", "<data><row id='5'/></data>");
    assets.enqueueFile(folder);
    assets.enqueue("missing.xml");
    // Files that cannot be read still count as done, or the progress would never reach 1 and
    // whoever waits for it would be stuck.
    EXPECT_EQ(load().back(), 1);
    EXPECT_EQ(assets.getXml("good").child("row").attribute("id"), "5");
    EXPECT_FALSE(assets.getXml("bad"));
    EXPECT_THROW(assets.enqueue("folder/"), std::invalid_argument);
    EXPECT_EQ(load(), std::vector<double>{1}) << "an empty queue is done at once";
}

TEST_F(AssetManagerTest, EachOfTwoLoadsAtOnceFindsItsOwnThings) {
    write("one.xml", "<data id='1'/>");
    write("two.xml", "<data id='2'/>");
    std::vector<std::string> found;
    const auto request = [&](const std::string& name) {
        assets.enqueue(name + ".xml");
        // The name is captured by value, because the callback runs after request() has returned
        // and its parameter may be gone.
        assets.loadQueue(Callback<double>([&, name](double ratio) {
            if (ratio == 1)
                found.push_back(name + assets.getXml(name).attribute("id"));
        }));
    };
    request("one");
    request("two");
    player.wait(1);
    EXPECT_EQ(found, (std::vector<std::string>{"one1", "two2"}));
}

TEST_F(AssetManagerTest, ABattleAtlasIsLoadedOnceUntilTheBattleEnds) {
    // One block of white: the header tells 4 by 4 pixels.
    const std::string picture =
        std::string("\x13\xAB\xA1\x5C\4\4\1\4\0\0\4\0\0\1\0\0\xFC\xFD", 18) + std::string(14, '\xFF');
    // In the XML the name takes the place of "parts", so imagePath becomes "10052.png" for the
    // first atlas.
    for (const char* name : {"10052", "scene-3112"}) {
        write(GameConfig::getDyloadAtlasAtfUrl(name), picture);
        write(GameConfig::getDyloadAtlasXmlUrl(name), replaceAll(atlasXml, "parts", name));
        assets.enqueueBattleAtlas(name);
    }
    const auto isThere = [&](const char* name) { return assets.getTextureAtlas(name) != nullptr; };
    bool wasThere = false;
    assets.loadQueue({});
    // The first load of this atlas is still under way. The second must neither drop the request
    // nor report 1 before the atlas is there.
    assets.enqueueBattleAtlas("10052");
    assets.loadQueue(Callback<double>([&](double ratio) { wasThere = ratio == 1 && isThere("10052"); }));
    player.wait(0.2);
    EXPECT_TRUE(wasThere) << "on its way for somebody else";
    EXPECT_NE(assets.getTextureAtlas("10052")->texture()->storage().name(), 0u) << "no frame has to wait for it";

    // The atlas is already there, so nothing is queued and the load reports a lone 1, like an
    // empty queue.
    assets.enqueueBattleAtlas("10052");
    EXPECT_EQ(load(), std::vector<double>{1});
    // The list names the atlases to keep, not those to remove.
    assets.removeBattleAtlases({"scene-3112"});
    EXPECT_FALSE(isThere("10052"));
    EXPECT_TRUE(isThere("scene-3112"));
    assets.enqueueBattleAtlas("10052");
    // More than one report shows that the atlas was really loaded again after its removal.
    EXPECT_GT(load().size(), 1u);
    EXPECT_TRUE(isThere("10052"));
}

TEST_F(AssetManagerTest, TheFirstTextOfAKeyStays) {
    // The first text wins both within one call and against later calls, so "Fine" and "Sure" are
    // ignored.
    addTexts({{"ok", "OK"}, {"ok", "Fine"}, {"count", "{0} of {1}"}});
    addTexts({{"ok", "Sure"}});
    EXPECT_EQ(ResourceManager::getLanguage("ok"), "OK");
    EXPECT_EQ(ResourceManager::getLanguage("count", {2, "3"}), "2 of 3");
    EXPECT_EQ(ResourceManager::getLanguage("nothing"), "");
}

TEST_F(AssetManagerTest, EqualFormatsAreOneObject) {
    // Without a colour the format is white, so both calls ask for the same one and get the same
    // object. A difference in style or in the last argument gives another.
    EXPECT_EQ(assets.createTextFormat(18), assets.createTextFormat(18, 0xFFFFFF));
    EXPECT_NE(assets.createTextFormat(18), assets.createTextFormat(18, 0xFFFFFF, {.bold = true}));
    EXPECT_NE(assets.createTextFormat(18), assets.createTextFormat(18, 0xFFFFFF, {}, false));
}

}
