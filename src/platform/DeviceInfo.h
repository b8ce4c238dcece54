#pragma once

#include "core/Engine.h"

namespace game {

/// What servers want to know of the device and the installed program.
struct DeviceInfo {
    std::string appId;
    std::string appVersion;
    /// The same in every run: it is the key of the device's guest account.
    std::string deviceId;
    std::string deviceType;
    std::string deviceVersion;
    /// The network address, where the system tells it.
    std::string macId;

    /// The facts under the names that every login request gives them.
    Ref<Dictionary> toRequest() const {
        auto request = make<Dictionary>();
        request->set("udid", deviceId);
        request->set("versionid", appVersion);
        request->set("devicetype", deviceType);
        request->set("deviceversion", deviceVersion);
        request->set("appid", appId);
        request->set("mac", macId);
        return request;
    }
};

}
