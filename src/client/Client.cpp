/*
 * Turns the command line into options, builds the running program from them and takes it apart
 * again. The constructor goes from directories and edition to the window, then to the
 * configuration that needs the window's size, and starts the game last. Much of the program's
 * state lives in static objects outside the Client, so the destructor has to reset them one by
 * one. Errors reported while it lives end in showError.
 */
#include "client/Client.h"

#include "core/CustomPopUpManager.h"
#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/app/PictureDownload.h"
#include "engine/app/System.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/text/FontLibrary.h"
#include "modules/Modules.h"
#include "platform/PlatformManager.h"
#include "server/SocketManager.h"
#include "ui/alerts/ErrorTip.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/WebCanvas.h"

#include <cstdio>
#include <map>
#include <stdexcept>

namespace game {

namespace {

constexpr const char* programName = "sigilfall";

}

Client::Options Client::readOptions(int argc, char** argv) {
    Options options;
    const std::map<std::string, bool*> switches = {{"--debug", &options.isDebugger},
                                                   {"--log-messages", &options.isSocketLogger}};
    // Members rather than addresses, because options.directories may still be empty when this
    // table is made.
    const std::map<std::string, files::Path files::Directories::*> directories = {
        {"--application", &files::Directories::application},
        {"--cache", &files::Directories::cache},
        {"--settings", &files::Directories::settings}};
    for (int i = 1; i < argc; ++i) {
        const std::string argument = argv[i];
        // An option that lacks its value falls through to the exception at the end, like an
        // unknown one.
        const bool hasValue = i + 1 < argc;
        if (const auto found = switches.find(argument); found != switches.end()) {
            *found->second = true;
        } else if (const auto directory = directories.find(argument); directory != directories.end() && hasValue) {
            // The first directory option fills in the standard set, and later ones change it
            // further: after "--cache A --settings B" only the application's directory is still
            // the standard one.
            if (!options.directories)
                options.directories = standardDirectories(programName);
            *options.directories.*directory->second = argv[++i];
        } else if (argument == "--edition" && hasValue) {
            options.edition = argv[++i];
        } else if (argument == "--size" && hasValue &&
                   std::sscanf(argv[i + 1], "%dx%d", &options.width, &options.height) == 2) {
            // Steps over the size that sscanf has read. "1136x640" yields two numbers and gets
            // here; "1136" yields one and ends in the exception.
            ++i;
        } else {
            throw std::invalid_argument("Unknown option " + argument +
                                        "\nOptions: --debug --log-messages --application DIR --cache DIR "
                                        "--settings DIR --edition FILE --size WIDTHxHEIGHT");
        }
    }
    return options;
}

Client::Client(const Options& options) {
    // Comes first, since the font directory below is derived from it.
    files::directories() = options.directories ? *options.directories : standardDirectories(programName);
    Edition::load(options.edition);
    FontLibrary::setDirectory((files::directories().application / "assets/fonts").string());
    _application = make<Application>(Application::Settings{
        .title = "Sigilfall", .width = options.width, .height = options.height, .isDriven = options.isDriven});
    _application->setKeepAwake(true);
    enablePictureDownload();

    GameConfig::initialize(_application->screenWidth(), _application->screenHeight(), systemName());
    GameConfig::isDebugger = options.isDebugger;
    GameConfig::isOpenLogger = options.isDebugger;
    GameConfig::isSocketLogger = options.isSocketLogger;
    _application->setStageSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The handler holds this object, so it must not outlive it: the destructor takes it away
    // before anything else is torn down.
    setErrorHandler([this](std::string_view message) {
        log("出错了!!! message: " + std::string(message));
        showError();
    });

    // Has to precede start, which already asks the ModuleManager for the login by name.
    registerModules();
    _game = make<Game>();
    _application->stage().addChild(_game);
    // Game::start uses its stage, so the game must have been added to it by now.
    _game->start();
    _application->setStatisticsVisible(GameConfig::isDebugger);
}

Client::~Client() {
    // The disk may have been full when a guest got his account.
    KeyValueStore::saveAll();
    setErrorHandler(nullptr);
    ModuleManager::removeAll();
    WebCanvas::reset();
    PlatformManager::reset();
    SocketManager::reset();
    SocketConnection::reset();
    SoundManager::reset();
    UpdateManager::instance().clear();
    LayerManager::dispose();
    // The game leaves the stage while the application, and with it the stage, still exists.
    _game->removeFromParent(true);
    ResourceManager::reset();
    DataManager::reset();
    RewardListTip::enabled = true;
    // Game sets this flag after an update on Android. Left standing, it would make the next Client
    // read its data from the cache from the start.
    GameConfig::isLoadedRemoteResourceComplete = false;
}

void Client::showError() {
    // What fails in every frame would otherwise pile up tips until nothing moves.
    const Stage& stage = _application->stage();
    // Looks only at the topmost child, which is where the previous tip lies unless something has
    // been put over it.
    if (dynamic_cast<const ErrorTip*>(stage.childAt(stage.childCount() - 1)))
        return;
    // The tip gets the callback that ends the program.
    const auto tip = make<ErrorTip>(Callback<>([this] { _application->exit(); }));
    CustomPopUpManager::addPopUp(tip, nullptr, true);
    tip->setData(text("index_duankailianjie"), text("index_tixing"));
    // A page would hide the tip.
    WebCanvas::remove();
}

}
