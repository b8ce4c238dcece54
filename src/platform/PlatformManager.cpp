/*
 * Builds the services once, hands them out by reference and drops them together at the end.
 * initialize takes the given kit or a desktop's, reads the device's facts from it and then makes
 * the services, some of which reach for earlier ones through this class. The getters for services
 * are valid only between initialize and reset.
 */
#include "platform/PlatformManager.h"

#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/WebAddress.h"
#include "engine/app/Application.h"
#include "engine/net/NetworkState.h"
#include "platform/DesktopKit.h"

namespace game {

namespace {

// Kept in one struct so that reset can drop them all with one assignment.
struct Services {
    Ref<SystemKit> system;
    DeviceInfo device;
    Ref<AccountService> accounts;
    Ref<GameLogin> login;
    Ref<ServerLine> line;
    Ref<Tracking> tracking;
    Ref<Sharing> sharing;
    Ref<Purchases> purchases;
    Ref<PushRegistration> push;
};
Services services;

}

void PlatformManager::initialize(Ref<SystemKit> system) {
    services.system = system ? std::move(system) : make<DesktopKit>();
    services.device = services.system->deviceInfo();
    services.accounts = make<AccountService>();
    services.login = make<GameLogin>();
    services.line = make<ServerLine>();
    services.tracking = make<Tracking>();
    services.tracking->event("open");
    services.sharing = make<Sharing>();
    // Its constructor may use line() and system(), so both have to be set by now.
    services.purchases = make<Purchases>();
    services.push = make<PushRegistration>();
    // Registration for messages waits until the player enters the game.
    if (GameConfig::isPush)
        services.line->addEventListener("EnterGame", services.push.get(), &PushRegistration::start);
}

void PlatformManager::reset() {
    // The line is null if initialize has not run, or after an earlier reset.
    if (services.line)
        services.line->dispose();
    services = {};
    channelData = nullptr;
    userId.clear();
    serverId = 0;
    isSignedInElsewhere = false;
}

SystemKit& PlatformManager::system() {
    return *services.system;
}

AccountService& PlatformManager::accounts() {
    return *services.accounts;
}

GameLogin& PlatformManager::login() {
    return *services.login;
}

ServerLine& PlatformManager::line() {
    return *services.line;
}

Purchases& PlatformManager::purchases() {
    return *services.purchases;
}

Sharing& PlatformManager::sharing() {
    return *services.sharing;
}

Tracking& PlatformManager::tracking() {
    return *services.tracking;
}

const DeviceInfo& PlatformManager::device() {
    // The facts as they were read in initialize; before that and after reset, the texts are empty.
    return services.device;
}

int PlatformManager::checkNetWork() {
    // Servers on this very machine are reached without any network.
    if (hostName(Edition::current().channelListHost) == "127.0.0.1" && networkState() == NetworkState::None)
        return static_cast<int>(NetworkState::Wifi);
    // The enum's own numbers are the result, so they have to stay the ones that the header
    // promises.
    return static_cast<int>(networkState());
}

void PlatformManager::exitGame() {
    Application::current()->exit();
}

}
