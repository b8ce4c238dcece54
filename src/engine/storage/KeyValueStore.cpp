#include "engine/storage/KeyValueStore.h"

#include "engine/base/Log.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"

#include <map>
#include <set>

namespace engine {

namespace {

Ref<Dictionary> load(const files::Path& path) {
    std::error_code error;
    const auto text = files::read(path, &error);
    if (!text) {
        if (error != std::errc::no_such_file_or_directory)
            log("Settings not read: " + path.string() + ": " + error.message());
        return make<Dictionary>();
    }
    // Some values are written once and never again, and older versions let everybody read them.
    files::makePrivate(path);
    try {
        if (const Ref<Dictionary> values = json::parse(*text).asDictionary())
            return values;
        throw FormatError("not a dictionary");
    } catch (const FormatError& damage) {
        log("Settings lost: " + path.string() + ": " + damage.what());
        // The next value is written over it, and somebody may still read out of it what cannot be made again.
        std::error_code ignored;
        std::filesystem::rename(path, path.string() + ".damaged", ignored);
        return make<Dictionary>();
    }
}

}

Ref<KeyValueStore> KeyValueStore::open(std::string_view name) {
    static std::map<files::Path, WeakRef<KeyValueStore>> opened;
    const files::Path path = files::directories().settings / (std::string(name) + ".json");
    WeakRef<KeyValueStore>& known = opened[path];
    if (auto store = known.lock())
        return store;
    auto store = make<KeyValueStore>(path);
    known = store;
    return store;
}

KeyValueStore::KeyValueStore(files::Path path) : _path(std::move(path)), _values(load(_path)) {}

bool KeyValueStore::set(std::string_view key, Value value) {
    _values->set(key, std::move(value));
    return save();
}

bool KeyValueStore::remove(std::string_view key) {
    _values->remove(key);
    return save();
}

bool KeyValueStore::save() const {
    // Most callers open a store for one value only, which must not go with them while the file lacks it.
    static std::set<Ref<const KeyValueStore>> unsaved;
    // Some of it, such as a guest's account, cannot be fetched again.
    const std::error_code error =
        files::write(_path, json::write(_values), files::Readers::Owner, files::Lasting::AtOnce);
    if (!error) {
        unsaved.erase(this);
        return true;
    }
    unsaved.insert(this);
    log("Settings not saved: " + _path.string() + ": " + error.message());
    return false;
}

}
