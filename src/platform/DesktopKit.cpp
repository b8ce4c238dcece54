/*
 * Serves a desktop with the program's own means: a device id that it makes itself, in-game alerts
 * for questions, and a map in memory for secrets. The id is kept in a store and survives a
 * restart; the secrets last only as long as this object.
 */
#include "platform/DesktopKit.h"

#include "core/Edition.h"
#include "engine/app/Application.h"
#include "engine/app/System.h"
#include "engine/storage/KeyValueStore.h"
#include "ui/alerts/CustomAlert.h"

#include <random>

namespace game {

namespace {

/// Nobody may guess it: who knows it has the device's guest account.
std::string newDeviceId() {
    std::random_device source;
    std::string id;
    // 32 digits of 4 bits each make 128 bits. The source yields whole 32-bit numbers, whose count
    // divides evenly by 16, so the remainder favours no digit.
    for (int i = 0; i < 32; ++i)
        id += "0123456789abcdef"[source() % 16];
    return id;
}

// Made on first use and then read back. If the store is lost a new id arises, and AccountService
// would ask for a guest account under that one.
std::string deviceId() {
    const auto store = KeyValueStore::open("device");
    if (!store->has("id"))
        store->set("id", newDeviceId());
    return store->get("id").toText();
}

}

DeviceInfo DesktopKit::deviceInfo() {
    const Edition& edition = Edition::current();
    return {.appId = edition.appId,
            .appVersion = edition.version,
            .deviceId = deviceId(),
            .deviceType = systemName(),
            .deviceVersion = systemName(),
            .macId = {}};
}

void DesktopKit::ask(const Question& question, Callback<Answer> onAnswer) {
    // Every result other than OK counts as a cancel.
    const auto answer = [onAnswer](std::uint32_t detail) {
        onAnswer(detail == CustomAlert::OK ? Answer::Confirm : Answer::Cancel);
    };
    CustomAlertClassics::show(question.message, true, CustomAlert::CloseHandler(answer), question.confirm,
                              question.cancel);
}

void DesktopKit::restart(const std::string& message, const std::string& button) {
    // The program leaves only when the alert is closed, so the player can read the message first.
    const auto leave = [] { Application::current()->exit(RESTART); };
    CustomAlertClassics::alert(message, CustomAlert::CloseHandler(leave), button);
}

std::string DesktopKit::secret(const std::string& name) {
    const auto found = _secrets.find(name);
    return found == _secrets.end() ? std::string() : found->second;
}

void DesktopKit::setSecret(const std::string& name, const std::string& value) {
    // Empty text removes the entry; secret() returns empty text for a missing name, so both look
    // the same to a caller.
    if (value.empty())
        _secrets.erase(name);
    else
        _secrets[name] = value;
}

}
