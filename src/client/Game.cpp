/*
 * Leads the player from the startup picture through login, update and loading to the city, and
 * reacts to keys and to the program's going to the background. Each stage starts the next by an
 * event or callback: the login's success, the end of the download, a loading ratio of 1, the
 * cards' completion. Where the download or card module is not available, its stage is passed over.
 * The startup picture and the loading bar exist only during their stages, and their pointers are
 * cleared afterwards because other steps test them.
 */
#include "client/Game.h"

#include "client/BackKey.h"
#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "engine/app/Pictures.h"
#include "engine/base/Random.h"
#include "engine/controls/PopUpManager.h"
#include "platform/PlatformManager.h"
#include "server/SocketManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

namespace {

// With the counter at 0, the first three failures are retried unseen and the fourth asks the
// player.
constexpr int silentUpdateRetries = 3;
constexpr double secondsBetweenTips = 5;
constexpr double secondsUntilGuestCheck = 5;

/// The features that live as long as the city, in the order in which they claim their messages.
constexpr std::array cityModules = {"chat",      "scene",    "CardSet", "copy",  "arena", "map",   "friendShip",
                                    "luckyDraw", "NewGuide", "setting", "trade", "mail",  "corps", "ArmyGroupWar"};

/// Where the data files are read from.
files::Path dataRoot() {
    const files::Directories& directories = files::directories();
    // A finished update outranks everything below. Otherwise the shipped files serve debug builds
    // and, with remote resources, new players; all others read from the cache.
    if (GameConfig::isLoadedRemoteResourceComplete)
        return directories.cache;
    // 0 marks a new player here. Without user data nobody counts as new.
    const bool isNewPlayer = DataManager::userData && DataManager::userData->is_newer == 0;
    const bool isShipped = GameConfig::isDebugger || (GameConfig::isLoadRemoteResource && isNewPlayer);
    return isShipped ? directories.application : directories.cache;
}

}

Game::Game() {
    setName("Game");
}

Game::~Game() {
    // Modules go first, as their views hang in the layers.
    ModuleManager::removeAll();
    LayerManager::dispose();
}

// Needs the game to be on a stage already. The managers for pop-ups, layers and updates are set up
// before showLogin, whose module may use them at once.
void Game::start() {
    stage()->setColor(0);
    showStartupPicture();
    CustomPopUpManager::initialize(stage());
    PopUpManager::setStage(stage());
    _theme = make<CustomMobileTheme>();
    LayerManager::initialize(this);
    UpdateManager::instance().startUpdate();

    Application* const application = Application::current();
    application->addEventListener("activate", this, &Game::onActivate);
    application->addEventListener("deactivate", this, &Game::onDeActivate);
    if (GameConfig::os == "android")
        application->addEventListener("keyDown", this, &Game::onKeyDown);
    showLogin();
}

// The game also starts without this picture; onLoginSuccess allows for the missing image.
void Game::showStartupPicture() {
    const Ref<Texture> picture = loadPicture("assets/embed/startup.png");
    if (!picture)
        return;
    _imgStartup = make<Image>(picture);
    // It covers the whole screen and may reach beyond two of its edges: at the bottom more than at the title.
    const double scale = std::max(stage()->stageWidth() / 1024, stage()->stageHeight() / 692);
    _imgStartup->setSize(1024 * scale, 692 * scale);
    // On a stage of 1136 by 640 the scale is 1136 / 1024 = 1.109, so the picture is about 768
    // high. Of the 128 that do not fit, a quarter (32) is cut off at the top and the rest (96) at
    // the bottom.
    _imgStartup->setPosition((stage()->stageWidth() - 1024 * scale) / 2, (stage()->stageHeight() - 692 * scale) / 4);
    _imgStartup->setTouchable(false);
    // Index 0 keeps it behind whatever the game shows later.
    addChildAt(_imgStartup, 0);
}

void Game::showLogin() {
    PlatformManager::initialize();
    // The same check that showScene makes on entering the city; it needs no Game object.
    PlatformManager::line().addEventListener("ResumeBattle", EventCallback(&Game::checkUserStatus));
    if (Module* const login = ModuleManager::registerModule("login"))
        login->addEventListener("LoginSuccess", this, &Game::onLoginSuccess);
}

void Game::onLoginSuccess() {
    if (_imgStartup)
        _imgStartup->removeFromParent(true);
    _imgStartup = nullptr;
    ModuleManager::getModuleByName("login")->removeEventListener("LoginSuccess", this, &Game::onLoginSuccess);
    ModuleManager::removeModule("login");
    log("开始心跳...");
    SocketManager::startHeartbeat();
    guarded([this] { prepareUpdate(); });
}

void Game::prepareUpdate() {
    Module* const update = GameConfig::isDebugger ? nullptr : ModuleManager::registerModule("downloadRes");
    if (!update)
        return loadAssets();
    // This event only starts the work: updateResources answers it by showing the view and asking
    // for the check. The end is told by "steupAssetsSuccess".
    update->addEventListener("downloadResComplete", this, &Game::updateResources);
}

void Game::updateResources() {
    Module* const update = ModuleManager::getModuleByName("downloadRes");
    update->addEventListener("loadAssetsError", this, &Game::onUpdateFailed);
    update->addEventListener("steupAssetsSuccess", this, [this] {
        ModuleManager::removeModule("downloadRes");
        // Must be set before loadAssets, because dataRoot reads it to choose the directory.
        if (GameConfig::os == "android" && GameConfig::isLoadRemoteResource)
            GameConfig::isLoadedRemoteResourceComplete = true;
        loadAssets();
    });
    LayerManager::modal()->addChild(update->view());
    // Sent only after both listeners are in place, so neither outcome can be missed.
    update->dispatchEventWith("CheckAssets");
}

// Runs once for every failed attempt. A storage fault goes straight to the question; other faults
// use up the silent retries first.
void Game::onUpdateFailed(Event&, const Value& isStorageFault) {
    const auto tryAgain = [] { ModuleManager::getModuleByName("downloadRes")->dispatchEventWith("CheckAssets"); };
    // On a full device, another try would only download the same again.
    if (!isStorageFault.toBool() && _reconnectionTime < silentUpdateRetries) {
        ++_reconnectionTime;
        return tryAgain();
    }
    const auto onAnswer = [this, tryAgain](std::uint32_t answer) {
        if (answer != CustomAlert::OK)
            return PlatformManager::exitGame();
        // Saying yes grants another three silent retries.
        _reconnectionTime = 0;
        tryAgain();
    };
    CustomAlert::show(text(isStorageFault.toBool() ? "login_noRoom" : "disconnected"), true, {this, onAnswer},
                      text("login_continue"), text("login_exitGame"));
}

void Game::loadAssets() {
    ResourceManager& assets = ResourceManager::instance();
    assets.setVerbose(GameConfig::isOpenLogger);
    const files::Path& application = files::directories().application;
    assets.enqueueFile(application / GameConfig::preloadAtlasAtfUrl);
    assets.enqueueFile(application / GameConfig::preloadAtlasXmlUrl);
    // The only file whose place depends on dataRoot; the others are read from the application's
    // directory.
    assets.enqueueFile(dataRoot() / GameConfig::dataXmlUrl);
    assets.enqueueFile(application / GameConfig::languageUrl);
    assets.enqueueFile(application / GameConfig::soundUrl);

    _loadingBar = make<LoadingBar>();
    _loadingBar->setName("loading");
    LayerManager::modal()->addChild(_loadingBar);
    loadTips();
    // The bar must exist by now, as each report of progress moves it. A ratio of exactly 1 means
    // that the queue is done.
    assets.loadQueue({this, [this](double ratio) {
                          _loadingBar->setRatio(ratio);
                          if (ratio == 1)
                              onAssetsLoaded();
                      }});
}

// Calls itself again every five seconds and stops by itself once the bar is gone.
void Game::loadTips() {
    if (!_loadingBar)
        return;
    // An empty list only leaves this round without a tip; the timer goes on, so tips that arrive
    // later are still shown.
    if (const std::vector<std::string>& tips = DataManager::tipMap; !tips.empty())
        _loadingBar->setTips(tips[Random::below(tips.size())]);
    UpdateManager::instance().delayCall({this, &Game::loadTips}, secondsBetweenTips);
}

void Game::onAssetsLoaded() {
    ResourceManager::instance().initializeBitmapFont();
    // Most windows show cards. Sent to the device only then, their pictures would hold the first of them up.
    for (const char* atlas : {"modulesUI", "cardParts", "cardSmall", "cardSmall2"})
        if (const TextureAtlas* const pictures = ResourceManager::instance().getTextureAtlas(atlas))
            pictures->texture()->prepare();
    DataManager::analysisAll();
    // Only after analysisAll, so that the game's data has been taken over before the XML is
    // dropped. The sound settings below are read from that data.
    ResourceManager::instance().removeAllXml();
    SoundManager::init(DataManager::settingData->isMusic, DataManager::settingData->isEffect);
    SoundManager::playMusic("scene");
    Module* const cards = ModuleManager::registerModule("main");
    if (!cards)
        return onInitCardComplete();
    // Listens before asking, since the cards may be complete before the dispatch returns.
    cards->addEventListener("InitCardComplete", this, &Game::onInitCardComplete);
    cards->dispatchEventWith("InitCard");
}

void Game::onInitCardComplete() {
    // Also called directly when there is no "main" module, hence the test.
    if (Module* const cards = ModuleManager::getModuleByName("main"))
        cards->removeEventListener("InitCardComplete", this, &Game::onInitCardComplete);
    _loadingBar->removeFromParent(true);
    // Clearing the pointer is what ends the loop of loadTips.
    _loadingBar = nullptr;
    guarded([this] { showScene(); });
}

void Game::showScene() {
    for (const char* name : cityModules)
        ModuleManager::registerModule(name);
    if (GameConfig::isSocketLogger)
        ModuleManager::registerModule("Logger");
    PlatformManager::purchases().onCityBuilt();
    // Comes after the city's modules, because it may open a battle or the notice board on top of
    // them.
    checkUserStatus();
    const auto checkGuestAccount = [] { PlatformManager::accounts().checkGuestAccount(); };
    UpdateManager::instance().delayCall({this, checkGuestAccount}, secondsUntilGuestCheck);
}

void Game::checkUserStatus() {
    const Ref<UserData> user = DataManager::userData;
    if (!user || user->is_newer == 0)
        return;
    // No battle is pending, so the player just gets the notice board.
    if (user->fight_flag <= 0) {
        ModuleManager::openByName("noticeBoard");
        return;
    }
    // A pending battle needs its module and a reload in any case, even if the flag stands for none
    // of the resumable rooms and nothing more happens below.
    ModuleManager::registerModule("battle");
    ModuleEvents::RELOAD.send();
    const auto room = std::ranges::find(resumableRooms, user->fight_flag, &ResumableRoom::fightFlag);
    if (room == std::end(resumableRooms))
        return;
    if (user->fight_flag == 3)
        BattleInfoData::current().isAutoFinish = true;
    Module* const module = ModuleManager::openByName(room->resume.module);
    if (!module)
        return;
    // The room's module must be open by now: its model sends the request, and the event that
    // resumes the battle follows.
    module->model()->request(room->service);
    room->resume.send();
}

void Game::onKeyDown(Event& event) {
    const int key = event.data.toInt();
    if (key == Application::Home)
        return log("按下HOME键！");
    if (key != Application::Back && key != Application::Menu)
        return;
    // Keeps the system from acting on either key. Menu then does nothing at all, while Back goes
    // on below.
    event.preventDefault();
    if (key == Application::Menu)
        return;
    // The question about quitting comes only when there is nothing left to leave on the stage.
    if (goBack(*CustomPopUpManager::stage()))
        return;
    CustomAlert::ask(*CustomPopUpManager::stage(), text("quitGame"), {this, [] { PlatformManager::exitGame(); }});
}

void Game::onDeActivate() {
    log("后台运行！");
    // Both listeners are added on every system, but sound is muted and restored only on Android.
    if (GameConfig::os != "android")
        return;
    // A minimised program goes on, and its music changes meanwhile.
    Sound::setMuted(true);
}

void Game::onActivate() {
    log("前台运行！");
    if (GameConfig::os != "android")
        return;
    Sound::setMuted(false);
}

}
