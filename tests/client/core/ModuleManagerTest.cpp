/*
 * Opens, replaces, closes and removes small modules through ModuleManager and checks which view is
 * shown and in what order the parts of a module start and end. The windows and full windows are
 * bare views that differ in their kind and in the name the manager finds them by. The battle
 * module has no view; its model and controller write to a shared log instead.
 */
#include "core/ModuleManager.h"

#include "support/ClientScreen.h"

using namespace game;

namespace {

template <View::Kind showAs>
struct SampleView : View {
    SampleView() { setSize(400, 300); }
    Kind kind() const override { return showAs; }
};

struct MailModule : ModuleOf<Model, SampleView<View::Kind::Window>> {
    static constexpr const char* NAME = "mail";
};
struct ShopModule : ModuleOf<Model, SampleView<View::Kind::Window>> {
    static constexpr const char* NAME = "shop";
};
struct MapModule : ModuleOf<Model, SampleView<View::Kind::FullWindow>> {
    static constexpr const char* NAME = "map";
};
struct ArenaModule : ModuleOf<Model, SampleView<View::Kind::FullWindow>> {
    static constexpr const char* NAME = "arena";
};

struct ModuleManagerTest : ClientScreen {
    template <class Kind>
    static View* viewOf() {
        // Registering a module that is already there hands back the same one, so this doubles as a
        // lookup and its result can be compared with the shown view.
        return ModuleManager::registerModule<Kind>()->view();
    }
};

TEST_F(ModuleManagerTest, OpeningTheShownWindowClosesItUnlessItIsToStay) {
    ModuleManager::openByClass<MailModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), viewOf<MailModule>());
    // With false the shown window stays open; the plain call that follows closes it.
    ModuleManager::openByClass<MailModule>(false);
    EXPECT_TRUE(viewOf<MailModule>()->isOnStage());
    ModuleManager::openByClass<MailModule>();
    EXPECT_FALSE(viewOf<MailModule>()->isOnStage());
    EXPECT_EQ(LayerManager::window()->childCount(), 0u) << "the overlay goes with the window";
}

TEST_F(ModuleManagerTest, AReplacedWindowComesBackByItsCloseEventAndAFullWindowDoesNot) {
    ModuleManager::openByClass<MailModule>();
    ModuleManager::openByClass<ShopModule>();
    // Shop took the place of mail, so closing it leaves no window. The Close event of mail, which
    // is hidden by then, shows it again.
    viewOf<ShopModule>()->dispatchEventWith("Close");
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    viewOf<MailModule>()->dispatchEventWith("Close");
    EXPECT_EQ(ModuleManager::showingWindow(), viewOf<MailModule>());

    ModuleManager::openByClass<MapModule>();
    ModuleManager::openByClass<ArenaModule>();
    viewOf<MapModule>()->dispatchEventWith("Close");
    EXPECT_EQ(ModuleManager::showingFullWindow(), ModuleManager::getViewByName("arena"));
    EXPECT_EQ(ModuleManager::showingWindow(), viewOf<MailModule>()) << "each kind has a place of its own";
}

TEST_F(ModuleManagerTest, AfterClosingAllAWindowOpensAgain) {
    ModuleManager::openByClass<MailModule>();
    ModuleManager::closeAllModule();
    EXPECT_FALSE(viewOf<MailModule>()->isOnStage());
    // Had closeAllModule left mail noted as the shown window, this call would close it instead of
    // opening it.
    ModuleManager::openByClass<MailModule>();
    EXPECT_TRUE(viewOf<MailModule>()->isOnStage());
}

TEST_F(ModuleManagerTest, AFeatureThatIsNotThereIsPassedOver) {
    EXPECT_EQ(ModuleManager::openByName("pets"), nullptr);
    ModuleManager::removeModule("pets");
    EXPECT_EQ(ModuleManager::getModelByName("pets"), nullptr);
}

struct Parts {
    // Static because the module builds its model and controller itself; a test has to clear it
    // before use.
    static inline std::vector<std::string> log;
};
struct LoggingModel : Model {
    void initialize() override { Parts::log.push_back("model ready"); }
    void dispose() override {
        Parts::log.push_back("model gone");
        Model::dispose();
    }
};
struct LoggingController : Controller {
    void initialize() override { Parts::log.push_back(view() ? "controller sees a view" : "controller without view"); }
    void dispose() override { Parts::log.push_back("controller gone"); }
};
struct BattleModule : ModuleOf<LoggingModel, void, LoggingController> {
    static constexpr const char* NAME = "battle";
};

TEST_F(ModuleManagerTest, AModelNamesTheServiceThatItLacks) {
    Model* const mail = ModuleManager::registerModule<MailModule>()->model();
    std::string told;
    // The sink writes to a local variable, so it is taken out before the test ends.
    setLogSink([&told](std::string_view line) { told = line; });
    mail->request("sendMial");
    setLogSink(nullptr);
    EXPECT_EQ(told, "Missing service sendMial");
}

TEST_F(ModuleManagerTest, AModuleMayBeRemovedInItsOwnEvent) {
    Parts::log.clear();
    Module* const battle = ModuleManager::registerModule<BattleModule>();
    int heard = 0;
    battle->addEventListener("BattleFinish", EventCallback([&] {
                                 // The event is still being dispatched when the module goes, so
                                 // the second listener must be skipped; otherwise heard would be
                                 // 2.
                                 ++heard;
                                 ModuleManager::removeModule<BattleModule>();
                             }));
    battle->addEventListener("BattleFinish", EventCallback([&] { ++heard; }));
    battle->dispatchEventWith("BattleFinish");
    EXPECT_EQ(heard, 1) << "a removed module has no listeners";
    EXPECT_EQ(ModuleManager::getModuleByName("battle"), nullptr);
    // The model is ready before the controller, and they go in the opposite order. The controller
    // finds no view because the module names void for it.
    EXPECT_EQ(Parts::log,
              (std::vector<std::string>{"model ready", "controller without view", "controller gone", "model gone"}));
}

}
