/*
 * Checks the city scene from outside: where its entries lead, what its badges show, how server
 * news changes the player, how levels open buildings, and when hints and questions appear. The
 * fixture fills the module registry with empty windows, so a test can read from the registry where
 * the scene has led. A test first calls enter(), which sets the level and registers the scene, and
 * then drives it with taps, events or messages handed straight to the socket callback. Feature
 * links, battle state, reward tips and the registry are shared by the whole process, so the
 * constructor and destructor set them back around each test.
 */
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "data/FeatureLinks.h"
#include "engine/storage/KeyValueStore.h"
#include "modules/scene/SceneGates.h"
#include "modules/scene/SceneModule.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"
#include "support/SampleWorld.h"
#include "support/TemporaryDirectory.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/FullWindow.h"
#include "ui/windows/Window.h"

using namespace game;

namespace {

// An empty window is enough here, because the tests ask the registry which view is showing and not
// what is in it.
struct FeatureView : game::Window {
    void initialize() override {}
};
struct Feature : ModuleOf<void, FeatureView> {};
// The registry keeps full windows apart from ordinary ones. The map and the dungeons use this
// kind, so shown() has to look at both.
struct FeatureFullView : FullWindow {
    void initialize() override {}
};
struct FullFeature : ModuleOf<void, FeatureFullView> {};

/// Only notes which chapters it was asked for.
struct Guide : Module {
    void initialize() override {
        // The trailing space separates the chapters, so the text records their order and their
        // number: "21000 22000 " means two requests.
        addEventListener("Action", this, [](Event&, const Value& chapter) { chapters += chapter.toText() + ' '; });
    }
    // Static, so a test can read it without holding the module. It outlives the module too, which
    // is why the fixture clears it before each test.
    static inline std::string chapters;
};

/// The city with two features behind it, and the server's news.
struct SceneTest : SampleWorld {
    // The settings directory is pointed at the temporary one before the setting data is first
    // asked for.
    SceneTest() {
        files::directories().settings = device.path();
        DataManager::getSettingData();
        loadAtlases({"effect", "guide"});
        PlatformManager::initialize();
        PlatformManager::channelData = make<ChannelData>();
        FeatureLinks::current() = {};
        Guide::chapters.clear();
        // A name only says how to create a module. "NewGuide" and "battle" take part once a test
        // registers them, so the other tests run without a guide.
        ModuleManager::setFactories({{"pet", &ModuleManager::create<Feature>},
                                     {"pay", &ModuleManager::create<Feature>},
                                     {"map", &ModuleManager::create<FullFeature>},
                                     {"copy", &ModuleManager::create<FullFeature>},
                                     {"corps", &ModuleManager::create<Feature>},
                                     {"activities", &ModuleManager::create<Feature>},
                                     {"setting", &ModuleManager::create<Feature>},
                                     {"cardSchool", &ModuleManager::create<Feature>},
                                     {"battle", &ModuleManager::create<Feature>},
                                     {"NewGuide", &ModuleManager::create<Guide>}});
    }
    // Puts back what tests may have changed for the whole process. The path is cleared in the
    // body, while the temporary directory still exists, because members are destroyed after it.
    ~SceneTest() override {
        BattleInfoData::current().isInBattle = false;
        RewardListTip::enabled = true;
        ModuleManager::removeAll();
        ModuleManager::setFactories({});
        SocketManager::reset();
        PlatformManager::reset();
        files::directories().settings.clear();
    }

    // The level has to be set before the scene is registered, so that the scene is built for it.
    // Tests that want a level-up change the level afterwards through updateValue().
    void enter(int level) {
        user().level = level;
        city = ModuleManager::registerModule<SceneModule>();
        view = static_cast<SceneView*>(city->view());
        player.wait(0.5);
    }
    static UserData& user() { return *DataManager::userData; }
    // Hands the message to the socket callback directly, without a connection. Its effect on the
    // player's values can be checked as soon as this returns.
    static void hear(MessageType type, const Value& value) {
        Response news;
        news.dest = type.dest;
        news.cmd = type.cmd;
        news.value = value;
        SocketManager::callback(news);
    }
    // One entry of the list that changes() wraps. The type may be a name such as "order" or a
    // number, depending on the message.
    static Value change(const Value& type, int value) { return Value::dictionary({{"type", type}, {"value", value}}); }
    static Value changes(std::vector<Value> list) {
        return Value::dictionary({{"list", Value::array(std::move(list))}});
    }
    /// Which feature the registry shows.
    static std::string shown() {
        // A module may have a view that is not on the screen, so being registered is not enough:
        // the view must be the showing window or full window. The result is empty if none of these
        // names is showing. "battle" and "NewGuide" are not looked for.
        for (const char* name : {"pet", "pay", "map", "copy", "corps", "activities", "setting", "cardSchool"})
            if (View* const view = ModuleManager::getViewByName(name);
                view && (view == ModuleManager::showingWindow() || view == ModuleManager::showingFullWindow()))
                return name;
        return {};
    }
    /// For long waits: not every frame is drawn.
    void pass(double seconds) {
        // Advances in quarter seconds and rounds up to the next one: 0.3 would take two steps and
        // pass half a second.
        for (; seconds > 0; seconds -= 0.25)
            application->advance(0.25);
    }
    // Sends the event without touching the screen, so keys that have no button, such as
    // "nonsense", can be tried as well.
    void go(const char* key) { view->dispatchEventWith("TapNavition", key); }
    // The entry is used without a check, so the name must be one the model knows.
    int flag(const char* entry) { return static_cast<SceneModel*>(city->model())->getNavitionDataByName(entry)->flag; }

    const TemporaryDirectory device;
    SceneModule* city = nullptr;
    SceneView* view = nullptr;
};

TEST_F(SceneTest, LeadsToWhatTheLevelAndTheGuildAllow) {
    // An empty module means that no window opens. `says` is a language key, and when it is empty
    // neither of the two messages may appear. The pairs of levels sit on either side of a limit:
    // 31 and 32 for the pets, 7 and 8 for the dungeons, 19 and 20 for the academy.
    const struct {
        const char* key;
        int level;
        const char* module;
        const char* says;
    } cases[] = {
        {CityKeys::pets, 31, "", "pet_openAlert"}, {CityKeys::pets, 32, "pet", ""},
        {CityKeys::dungeons, 7, "", ""},           {CityKeys::dungeons, 8, "copy", ""},
        {CityKeys::campaign, 1, "map", ""},        {CityKeys::academy, 19, "", ""},
        {CityKeys::academy, 20, "cardSchool", ""}, {CityKeys::legionWar, 40, "", "family_meiyoujiarujuntuan"},
        {CityKeys::recharge, 1, "", ""},           {"nonsense", 1, "", ""},
    };
    enter(1);
    for (const auto& one : cases) {
        user().level = one.level;
        go(one.key);
        player.wait(0.1);
        EXPECT_EQ(shown(), one.module) << one.key << " at level " << one.level;
        // Both messages are looked for in each row, so a message that belongs to another entry
        // fails the row as well.
        for (const char* text : {"pet_openAlert", "family_meiyoujiarujuntuan"})
            EXPECT_EQ(player.sees(ResourceManager::getLanguage(text)), text == std::string_view(one.says))
                << one.key << " at level " << one.level << ": " << text;
        // Closes the window and gives a message time to go. Otherwise this row's result could
        // still be found in the next one, as with the pets, where level 31 expects the message and
        // level 32 forbids it.
        ModuleManager::closeAllModule();
        pass(5);
    }
    EXPECT_EQ(FeatureLinks::current().mapOpening, FeatureLinks::MapOpening::Newest);

    // With a guild, the entry that refused at level 40 opens. The level is still 1 from the last
    // row, so here the guild decides and not the level.
    user().family_id = 5;
    go(CityKeys::legionWar);
    EXPECT_EQ(shown(), "corps");
    EXPECT_TRUE(FeatureLinks::current().isGuildOpeningOnWar);
}

TEST_F(SceneTest, BadgesTellWhatWaitsUntilItIsOpened) {
    user().activity_flag = 3;
    user().adventure_flag = make<Array>();
    // Four of the five items are 1, and that gives the badge "4". The "3" comes from
    // activity_flag.
    user().adventure_flag->items = {1, 0, 1, 1, 1};
    enter(20);
    EXPECT_TRUE(player.sees("3"));
    EXPECT_TRUE(player.sees("4"));
    EXPECT_FALSE(player.sees("!"));
    // Changed while the scene is already open: the badge must follow the value and not only be
    // read when the scene is built.
    user().updateValue("collection_type", 1);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("!"));
    // Opening the entry also sets the player's flag back to 0, which takes the "3" away.
    player.tap(CityKeys::activities);
    EXPECT_EQ(shown(), "activities");
    EXPECT_EQ(user().activity_flag, 0);
    ModuleManager::closeAllModule();
    player.wait(0.1);
    EXPECT_FALSE(player.sees("3"));

    // The first two notifications leave their own type as the flag: 1 at the tasks and 4 at the
    // friends. Type 7 leaves the map's flag at 0.
    for (const auto& [type, entry] :
         {std::pair(1, CityKeys::tasks), std::pair(4, CityKeys::friends), std::pair(7, CityKeys::map)})
        hear(SceneCmd::NEW_NOTIFICATION, Value::dictionary({{"type", type}}));
    EXPECT_EQ(flag(CityKeys::tasks), 1);
    EXPECT_EQ(flag(CityKeys::friends), 4);
    EXPECT_EQ(flag(CityKeys::map), 0);
    city->dispatchEventWith("UpdateNavition", Value::dictionary({{"name", CityKeys::pets}, {"flag", 2}}));
    player.wait(0.1);
    player.savePicture("city-badges");
    // At level 20 the pets are still closed, yet the tap clears their flag of 2.
    player.tap(CityKeys::pets);
    EXPECT_EQ(flag(CityKeys::pets), 0);
    // The message of the first tap has to be gone, or the check after the second tap would find
    // the old one.
    pass(5);
    player.tap(CityKeys::pets);
    EXPECT_TRUE(player.sees(ResourceManager::getLanguage("pet_openAlert"))) << "an entry can be chosen twice";
    pass(5);
    // The settings lie beyond the visible part of the bar until the arrow moves it.
    EXPECT_FALSE(player.sees(CityKeys::settings));
    player.tap("arrow-right");
    player.wait(0.5);
    player.savePicture("city-bar-end");
    player.tap(CityKeys::settings);
    EXPECT_EQ(shown(), "setting");
}

TEST_F(SceneTest, TheServerChangesThePlayersValues) {
    enter(20);
    user().order = 190;
    // The order stops at 200, although 190 + 50 would be 240. The unknown type stands between the
    // two known ones to show that it does not keep the medal from being counted.
    hear(SceneCmd::ADD_USER_INFO, changes({change("order", 50), change("nonsense", 1), change("medal", 4)}));
    EXPECT_EQ(user().order, 200);
    EXPECT_EQ(user().medal, 4);
    // Columns are type, value and the flag expected afterwards. For type 1 the value 5 leaves the
    // flag at 0 while 1001 is taken over; for type 2 even 7 is taken over.
    for (const auto& [type, value, flag] : {std::tuple(1, 5, 0), std::tuple(1, 1001, 1001), std::tuple(2, 7, 7)}) {
        hear(SceneCmd::ONLINE_ACTIVITY_FLAG, changes({change(type, value)}));
        EXPECT_EQ(user().online_activity_flag, flag);
    }
    for (const MessageType type :
         {SceneCmd::UPDATE_USER_INFO, SceneCmd::ADD_USER_INFO, SceneCmd::ONLINE_ACTIVITY_FLAG, MapCmd::UPDATE_ORDER}) {
        // Two kinds of empty news: no value at all, and a list without entries. Both must be
        // survived by each of the four handlers.
        hear(type, nullptr);
        hear(type, changes({}));
    }
    EXPECT_EQ(user().order, 200) << "a refusal changes nothing";

    const std::string question = ResourceManager::getLanguage("pay_Goto");
    // Tells that gold is lacking and in the same list how much is left. The amount must count even
    // where the question is held back.
    const Value lack = changes({change("notgold", 0), change("gold", 120)});
    go(CityKeys::dungeons);
    hear(SceneCmd::UPDATE_USER_INFO, lack);
    EXPECT_EQ(user().gold, 120);
    player.wait(0.1);
    EXPECT_FALSE(player.sees(question)) << "the dungeons have their own way to tell";
    go(CityKeys::dungeons);
    // The table of the first test leaves this value alone and expects the recharge entry to open
    // nothing. Here "OK" has to lead to "pay" at the end.
    PlatformManager::channelData->isPay = 1;
    // The recharge would open beneath the one, and take the other off the screen.
    for (bool* const isBusy : {&BattleInfoData::current().isInBattle, &FeatureLinks::current().isDrawingCards}) {
        *isBusy = true;
        // One flag is on at a time, so each of them must hold the question back by itself.
        hear(SceneCmd::UPDATE_USER_INFO, lack);
        player.wait(0.1);
        EXPECT_FALSE(player.sees(question));
        *isBusy = false;
    }
    // The same news as before, now with neither flag on, brings the question. So it was the flags
    // that held it back.
    hear(SceneCmd::UPDATE_USER_INFO, lack);
    player.wait(0.5);
    EXPECT_TRUE(player.sees(question));
    player.tap("OK");
    EXPECT_EQ(shown(), "pay");
}

TEST_F(SceneTest, TheGuideShowsWhatLevelsHaveOpenedOneAfterAnother) {
    enter(7);
    player.savePicture("city-new-player");
    // Plays the guide's part: it tells the city that the chapter about this building is complete.
    const auto tellComplete = [&](const char* gate) { city->dispatchEventWith("GuideActionComplete", gate); };
    ModuleManager::registerModule("NewGuide");
    // Going from 7 to 13 passes three gates: dungeons, arena and smithy. Only the first chapter is
    // asked for, and the other two wait until the one before them is complete. Reward tips are off
    // meanwhile.
    user().updateValue("level", 13);
    EXPECT_EQ(Guide::chapters, "21000 ");
    EXPECT_FALSE(RewardListTip::enabled);
    // The chapter tells it in its middle and again at its end.
    FeatureLinks::current().isGuideActing = true;
    // While the guide is still acting, this switches the reward tips on again but does not start
    // the next chapter. The same event after the flag is cleared moves on to 22000, and completing
    // the arena moves on to 23000.
    tellComplete(CityKeys::dungeons);
    EXPECT_TRUE(RewardListTip::enabled);
    player.wait(0.3);
    player.savePicture("city-building-opens");
    FeatureLinks::current().isGuideActing = false;
    tellComplete(CityKeys::dungeons);
    tellComplete(CityKeys::arena);
    EXPECT_EQ(Guide::chapters, "21000 22000 23000 ");
    // Ends the last of the three chapters, so that nothing from before is pending when the battle
    // part begins.
    tellComplete(CityKeys::smithy);

    BattleInfoData::current().isInBattle = true;
    // The end of a battle is an event of this module, so it has to be registered before the levels
    // rise.
    Module* const battle = ModuleManager::registerModule("battle");
    user().updateValue("level", 14);
    user().updateValue("level", 18);
    EXPECT_EQ(Guide::chapters, "21000 22000 23000 ");
    BattleInfoData::current().isInBattle = false;
    // The chapter held back during the battle starts now. The second event must neither repeat it
    // nor bring another one.
    battle->dispatchEventWith("BattleFinish");
    battle->dispatchEventWith("BattleFinish");
    EXPECT_EQ(Guide::chapters, "21000 22000 23000 24000 ");
}

TEST_F(SceneTest, WithoutAGuideTheLevelAloneOpensBuildings) {
    enter(7);
    // A set of gates made by the test itself, starting at level 7 like the scene, so that it can
    // listen to "Opened".
    const auto gates = make<SceneGates>(city, 7);
    std::vector<std::string> opened;
    gates->addEventListener("Opened",
                            EventCallback([&](Event&, const Value& gate) { opened.push_back(gate.toText()); }));
    // No guide is registered, so nobody reports a chapter as complete. The gates still open in
    // order across both steps, and the reward tips stay on.
    user().updateValue("level", 11);
    user().updateValue("level", 13);
    EXPECT_EQ(opened, (std::vector<std::string>{CityKeys::dungeons, CityKeys::arena, CityKeys::smithy}));
    EXPECT_TRUE(RewardListTip::enabled);
    player.wait(2);
    player.savePicture("city-level-13");
}

TEST_F(SceneTest, ABuildingLightsUpUnderTheFingerAndLeadsInside) {
    enter(20);
    // The finger stays down for the picture; the building leads inside once it is released.
    player.press(CityKeys::dungeons);
    player.savePicture("city-building-touched");
    player.release();
    EXPECT_EQ(shown(), "copy");
}

TEST_F(SceneTest, AnIdlePlayerIsShownTheCampaign) {
    enter(20);
    FeatureLinks::current().mapId = 160002;
    const auto sees = [&](const char* mark) { return player.sees(mark); };
    // Sixteen seconds pass in two halves, but the tap between them starts the count again,
    // although its key leads nowhere. The hint is missing 8 seconds after that tap and there after
    // 12.
    pass(8);
    go("nonsense");
    pass(8);
    EXPECT_FALSE(sees("warLight"));
    pass(4);
    EXPECT_TRUE(sees("warLight"));
    EXPECT_TRUE(sees("warArrow"));
    player.savePicture("city-idle");
    go("nonsense");
    EXPECT_FALSE(sees("warLight"));
    EXPECT_FALSE(sees("warArrow"));

    // Whoever is elsewhere is not idle in the city.
    go(CityKeys::dungeons);
    // The 25 seconds spent in the dungeons do not count. One second after the return there is no
    // hint, and after 1 + 10 = 11 seconds there is.
    pass(25);
    ModuleManager::closeAllModule();
    pass(1);
    EXPECT_FALSE(sees("warLight"));
    pass(10);
    EXPECT_TRUE(sees("warLight"));
}

TEST_F(SceneTest, AsksForARatingOnceADay) {
    enter(14);
    const std::string question = ResourceManager::getLanguage("comment");
    // Raises the level, expects the level-up panel without the question, closes the panel with a
    // tap beside it and returns whether the question follows. An earlier question must be closed
    // before the next call, because the check before the tap would find it.
    const auto reach = [&](int level) {
        user().updateValue("level", level);
        player.wait(0.7);
        EXPECT_TRUE(player.sees("levelUpPanel"));
        EXPECT_FALSE(player.sees(question)) << "the new level is celebrated first";
        player.tapAt(5, 300);
        player.wait(0.7);
        return player.sees(question);
    };
    EXPECT_FALSE(reach(16));
    EXPECT_TRUE(reach(20));
    const std::time_t now = std::time(nullptr);
    const std::string date = KeyValueStore::open("LastDate")->get("lastDate").toText();
    // tm_mon counts from 0 and the stored date does the same, so January is looked for as "-0-".
    // The dashes keep month 1 from matching inside 11.
    EXPECT_NE(date.find("-" + std::to_string(std::localtime(&now)->tm_mon) + "-"), std::string::npos) << date;
    player.tap("No Thanks");
    player.wait(0.5);
    // Level 25 brings no question, because one was already asked today at level 20.
    EXPECT_FALSE(reach(25));
}

}
