/*
 * Puts parts of the heads-up display on a stage and checks them by what a simulated player can see
 * and tap. The base fixture fills the shared user data, settings and platform state before a panel
 * is built, and its destructor puts shared state back. Tests then change the user through
 * updateValue, dispatch events or call the part itself, let player.wait move time on, and read the
 * texts on the stage. Modules that a part leads to are replaced by empty ones through the module
 * factories.
 */
#include "core/Edition.h"
#include "core/SoundManager.h"
#include "core/Translators.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/scene/hud/SceneCenterBroadCastPanel.h"
#include "modules/scene/hud/SceneUserInfoPanel.h"
#include "platform/PlatformManager.h"
#include "support/SampleWorld.h"
#include "support/TemporaryDirectory.h"
#include "ui/hud/SceneChatPanel.h"
#include "ui/hud/ScrollTip.h"
#include "ui/windows/Window.h"

using namespace game;

namespace {

struct HudTest : SampleWorld {
    HudTest() {
        // The path has to be set before getSettingData is called, so that the settings belong to
        // the temporary directory.
        files::directories().settings = device.path();
        DataManager::getSettingData();
        for (const char* path : {"assets/atlasATF/preload/effect.atf", "assets/atlasXML/preload/effect.xml"})
            ResourceManager::instance().enqueue(path);
        // The callback writes to this local by reference, so the constructor may not go on before
        // the ratio has reached exactly 1. Each wait gives the loader time to proceed.
        bool isLoaded = false;
        ResourceManager::instance().loadQueue(Callback<double>([&](double ratio) { isLoaded = ratio == 1; }));
        while (!isLoaded)
            player.wait(0.02);
        user().id = 7;
        user().playerName = "Marlow of Lantern Hill";
        user().level = 9;
        user().gold = 1250;
        user().silver = 98700;
        user().order = 120;
        user().career_id = 51;
        user().vip_lv = 3;
        PlatformManager::initialize();
        PlatformManager::channelData = make<ChannelData>();
        PlatformManager::channelData->isVip = 1;
    }
    // These are statics that outlive the fixture and would leak into the next test. The body runs
    // before the members are destroyed, so the settings path is cleared while its directory still
    // exists.
    ~HudTest() override {
        PlatformManager::reset();
        BattleInfoData::current().isInBattle = false;
        ModuleManager::setFactories({});
        files::directories().settings.clear();
    }

    static UserData& user() { return *DataManager::userData; }
    template <class Kind>
    Ref<Kind> show(Ref<Kind> part, double x = 20, double y = 20) {
        part->setPosition(x, y);
        LayerManager::ui()->addChild(part);
        player.wait(0.1);
        return part;
    }
    /// What the panel of a new level says, top to bottom.
    std::string levelUpLines() {
        // Keeps the texts that hold a full-width colon and ends each with a bar, as in "Lvl.：9 →
        // 10|Max HP：+ 30|". An empty result therefore means that no such line is on the stage.
        player.wait(0.05);
        std::string lines;
        for (const std::string& text : player.texts())
            if (text.find("：") != std::string::npos)
                lines += text + '|';
        return lines;
    }

    // As a member it exists before the constructor body asks for its path, and it goes after the
    // destructor body.
    const TemporaryDirectory device;
};

struct UserInfoTest : HudTest {
    // Built by a member initializer, hence after the HudTest constructor has filled the user, and
    // released before the HudTest destructor resets the platform.
    Ref<SceneUserInfoPanel> panel = show(make<SceneUserInfoPanel>());
};

TEST_F(UserInfoTest, ShowsThePlayerAndLeadsOn) {
    struct Map : Module {
        void initialize() override {}
    };
    ModuleManager::setFactories({{"map", &ModuleManager::create<Map>}});
    std::vector<std::string> keys;
    bool isBuyingOrder = false;
    ModuleManager::registerModule("map")->addEventListener(ModuleEvents::BUY_ORDER.name,
                                                           EventCallback([&] { isBuyingOrder = true; }));
    // Both events write to one list, so the comparison below checks the order of the taps and the
    // key sent, but not which of the two events carried it.
    for (const char* event : {"TapUserInfo", "TapPay"})
        panel->addEventListener(event, EventCallback([&](Event&, const Value& key) { keys.push_back(key.toText()); }));
    player.savePicture("hud-player");
    for (const char* text : {"Marlow of Lantern Hill", "9", "1250", "98700", "120/200"})
        EXPECT_TRUE(player.sees(text)) << text;
    // The panel stands at 20, 20, so this hits the point 50, 50 within it, which has to lead to
    // the hero.
    player.tapAt(70, 70);
    player.tap("1250");
    player.tap("vip");
    player.tap("pay");
    EXPECT_EQ(keys, (std::vector<std::string>{CityKeys::hero, CityKeys::recharge, CityKeys::vip, CityKeys::recharge}));
    EXPECT_FALSE(isBuyingOrder);
    player.tap("120/200");
    EXPECT_TRUE(isBuyingOrder);

    // The largest signed 32-bit number, to see in the picture how the panel copes with its longest
    // amounts.
    user().updateValue("gold", 2147483647);
    user().updateValue("silver", 2147483647);
    user().updateValue("level", 100);
    user().updateValue("order", 1000);
    player.wait(3);
    player.savePicture("hud-player-rich");
}

TEST_F(UserInfoTest, CelebratesALevelWithWhatItBrought) {
    user().updateValue("level", 10);
    player.wait(0.8);
    player.savePicture("hud-level-up");
    EXPECT_EQ(levelUpLines(), "Lvl.：9 → 10|Max HP：+ 30|Max cards：+ 2|");

    // One that comes meanwhile takes its place. It may not say what was before, or have no row in the table.
    user().addValue("level", 1);
    // The length counts bytes, not characters: the colon and the arrow take three each in UTF-8,
    // which makes 20 up to and including "Max".
    EXPECT_EQ(levelUpLines().substr(0, 20), "Lvl.：10 → 11|Max");
    // A level without a row in the table leaves just the level line, with no gains to list.
    user().updateValue("level", 5000);
    EXPECT_EQ(levelUpLines(), "Lvl.：11 → 5000|");

    player.tapAt(500, 400);
    EXPECT_TRUE(panel->levelUpPanel()->isOnStage()) << "a tap on it does not close it";
    player.tapAt(900, 700);
    EXPECT_FALSE(panel->levelUpPanel()->isOnStage());
    // The panel was closed just before, so an empty result proves that the drop from 5000 to 20
    // did not bring it back.
    user().updateValue("level", 20);
    EXPECT_EQ(levelUpLines(), "") << "nobody celebrates a fall";
}

TEST_F(UserInfoTest, ALevelWonInBattleIsCelebratedAfterIt) {
    struct Battle : Module {
        void initialize() override {}
    };
    ModuleManager::setFactories({{"battle", &ModuleManager::create<Battle>}});
    Module* const battle = ModuleManager::registerModule("battle");
    const Value tokens = Value::dictionary({{"level", Value::dictionary({{"1", "first"}, {"4", "fourth"}})}});
    // The old tokens are kept and put back before the checks, since the edition is shared with
    // other tests.
    const auto noTokens = std::exchange(Edition::current().trackingTokens, tokens.as<Dictionary>());
    std::string reported;
    // The sink refers to a local string, so it has to be taken out again before the test ends.
    // Lines are joined without a separator, which is why the two events run together below.
    setLogSink([&](std::string_view line) {
        if (line.starts_with("Tracking"))
            reported += line;
    });
    BattleInfoData::current().isInBattle = true;
    user().level = 1;
    // Four rises, but tokens for levels 1 and 4 alone, so two events are reported and the rest
    // pass in silence.
    for (const int level : {2, 3, 4, 5})
        user().updateValue("level", level);
    setLogSink(nullptr);
    Edition::current().trackingTokens = noTokens;
    EXPECT_EQ(reported, "Tracking: event firstTracking: event fourth");
    EXPECT_EQ(levelUpLines(), "");
    // The rises of the battle are not replayed one by one: only the last, 4 → 5, is celebrated.
    battle->dispatchEventWith("BattleFinish");
    EXPECT_EQ(levelUpLines().substr(0, 15), "Lvl.：4 → 5|");
    player.wait(4);
    EXPECT_FALSE(panel->levelUpPanel()->isOnStage()) << "it goes with its animation";
    // A second end of battle without a new level in between has nothing left to celebrate.
    battle->dispatchEventWith("BattleFinish");
    EXPECT_FALSE(panel->levelUpPanel()->isOnStage());
}

TEST_F(UserInfoTest, OneSwitchSilencesEverything) {
    const SettingData& settings = *DataManager::settingData;
    // Effects start at 0 on their own. If the button flipped the two settings separately, the
    // first tap would turn effects to 1; instead it must bring both to 0, and the second both to
    // 1.
    DataManager::settingData->store("isEffect", 0);
    panel->onSettingChange();
    for (const int isOn : {0, 1}) {
        player.tap("sound");
        EXPECT_EQ(settings.isMusic, isOn);
        EXPECT_EQ(settings.isEffect, isOn);
        EXPECT_EQ(SoundManager::isMusic(), isOn);
        EXPECT_EQ(SoundManager::isEffect(), isOn);
    }
}

TEST_F(HudTest, TheChatLineIsCutWhereItWouldGrowTooLong) {
    const auto panel = show(make<SceneChatPanel>(), 200, 600);
    const auto line = [&](int channel, int speaker, const std::string& name, const std::string& message) {
        const auto chat = make<ChatContentData>();
        chat->channelId = channel;
        chat->playerId = speaker;
        chat->playerName = name;
        chat->pname = "Ada";
        chat->msg = message;
        panel->setData(chat);
        player.wait(0.05);
        // Relies on the newest chat line being the last text on the stage.
        return player.texts().back();
    };
    const auto has = [](const std::string& text, const std::string& part) {
        return text.find(part) != std::string::npos;
    };
    // The markup of the message survives while its ampersand is escaped. The part compared begins
    // after the font size, so the check does not depend on that value.
    EXPECT_TRUE(has(line(0, 1, "<Bo>", "<font size='90'>Soup & stew</font>"), "'>Soup &amp; stew</font>"));
    EXPECT_TRUE(player.sees("&lt;Bo>"));
    player.savePicture("hud-chat");
    const std::string longLine = "We meet at the east gate, bring soup, bring a deck, and leave the elves at home!";
    const std::string cut = line(4, 1, "Bo", longLine);
    EXPECT_TRUE(has(cut, "...")) << cut;
    EXPECT_TRUE(has(cut, "We meet at the east gate"));
    player.savePicture("hud-chat-long");
    EXPECT_TRUE(has(line(0, 1, std::string(45, 'W'), "short text"), "short text")) << "few characters stay";
    // Speaker 7 is the id the fixture gave the user, so the same channel words the line from the
    // other side than it does for speaker 1.
    EXPECT_TRUE(has(line(3, 7, "Marlow", "hello"), "You said to <"));
    EXPECT_TRUE(has(line(3, 1, "Bo", "hello"), "> said to you"));
    panel->setType(SceneChatPanel::BATTLE_TYPE);
    player.wait(0.05);
    EXPECT_EQ(panel->width(), 525);
    player.savePicture("hud-chat-battle");
}

TEST_F(HudTest, AnnouncementsRunPastOneAfterAnother) {
    const auto marquee = make<SceneCenterBroadCastPanel>();
    marquee->setVisible(false);
    show(marquee, 272, 150);
    for (const char* text : {"The harbour is lit", "The soup is hot", "The elves are home"})
        marquee->addMsgToArray(text);
    // Each text gets six seconds and is looked for in the middle of them, at about 3, 9 and 15
    // seconds. Two seconds after the last turn the empty marquee must have hidden itself.
    for (const char* text : {"The harbour is lit", "The soup is hot", "The elves are home"}) {
        player.wait(3);
        EXPECT_TRUE(player.sees(text));
        player.savePicture("hud-marquee");
        player.wait(3);
    }
    player.wait(2);
    EXPECT_FALSE(marquee->isVisible());
}

TEST_F(HudTest, HintsTakeTurnsAndLeadToWhereTheyHelp) {
    struct MapView : game::Window {
        void initialize() override {}
    };
    struct Map : ModuleOf<void, MapView> {};
    ModuleManager::setFactories({{"map", &ModuleManager::create<Map>}});
    ScrollTip& hints = ScrollTip::instance();
    hints.show();
    player.wait(2.5);
    player.savePicture("hud-hints");
    EXPECT_TRUE(player.sees("Best card of the pack"));
    // Showing the hints again restarts the turn of the first one: it is still there 2.5 seconds
    // later and has given way to the next after 4.5.
    hints.show();
    player.wait(2.5);
    EXPECT_TRUE(player.sees("Best card of the pack")) << "its time has begun anew";
    player.wait(2);
    EXPECT_TRUE(player.sees("Be deliberate"));
    player.wait(4);
    player.tap("Examine tactics");
    EXPECT_FALSE(hints.isOnStage());
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("map"));
    // The hint leaves word of how the map is to open, besides bringing up its window.
    EXPECT_EQ(FeatureLinks::current().mapOpening, FeatureLinks::MapOpening::NewestStage);
}

}
