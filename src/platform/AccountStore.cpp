/*
 * Splits the account's entries between two places: the password goes through the platform's system
 * kit, the other keys to a key-value store. Callers use the same get() and set() for both.
 */
#include "platform/AccountStore.h"

#include "engine/storage/KeyValueStore.h"
#include "platform/PlatformManager.h"

namespace game {

namespace {

constexpr const char* storeName = "account";

bool isSecret(const std::string& key) {
    return key == "password";
}

// The store's name in front, as in "account.password", sets it apart from other secrets.
std::string secretName(const std::string& key) {
    return std::string(storeName) + "." + key;
}

}

Value AccountStore::get(const std::string& key) {
    if (!isSecret(key))
        return KeyValueStore::open(storeName)->get(key);
    const std::string secret = PlatformManager::system().secret(secretName(key));
    // The kit returns empty text for a missing secret; an absent value makes it look like any
    // other missing entry.
    return secret.empty() ? Value() : Value(secret);
}

void AccountStore::set(const std::string& key, const Value& value) {
    if (isSecret(key))
        PlatformManager::system().setSecret(secretName(key), value.toText());
    else if (value.isNull())
        KeyValueStore::open(storeName)->remove(key);
    else
        KeyValueStore::open(storeName)->set(key, value);
}

}
