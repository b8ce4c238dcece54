#include "platform/PlatformManager.h"

#include "engine/app/Application.h"
#include "engine/net/NetworkState.h"
#include "platform/DesktopKit.h"

namespace game {

namespace {

struct Services {
    Ref<SystemKit> system;
    DeviceInfo device;
    Ref<AccountService> accounts;
    Ref<GameLogin> login;
    Ref<ServerLine> line;
};
Services services;

}

void PlatformManager::initialize(Ref<SystemKit> system) {
    services.system = system ? std::move(system) : make<DesktopKit>();
    services.device = services.system->deviceInfo();
    services.accounts = make<AccountService>();
    services.login = make<GameLogin>();
    services.line = make<ServerLine>();
}

void PlatformManager::reset() {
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

const DeviceInfo& PlatformManager::device() {
    return services.device;
}

int PlatformManager::checkNetWork() {
    return static_cast<int>(networkState());
}

void PlatformManager::exitGame() {
    Application::current()->exit();
}

}
