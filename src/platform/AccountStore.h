#pragma once

#include "core/Engine.h"

namespace game {

/// What this device remembers of the player's account, the same for every screen: "username", "password", "userId",
/// "guest" (1 for a guest account), "channelData" and a few marks. The password goes to the system's protected storage;
/// on a device without one it is gone with the program.
class AccountStore {
public:
    /// Absent when nothing is stored.
    static Value get(const std::string& key);
    static std::string text(const std::string& key) { return get(key).toText(); }
    /// Null and absent remove the entry.
    static void set(const std::string& key, const Value& value);
    static void setUser(const std::string& username, const std::string& password) {
        set("username", username);
        set("password", password);
    }
    static void removeUser() {
        set("username", nullptr);
        set("password", nullptr);
    }
};

}
