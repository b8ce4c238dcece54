#include "engine/storage/KeyValueStore.h"

#include "engine/base/Log.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"

#include <map>
#include <set>

namespace engine {

namespace {

/// Those that could not be saved. Most callers open a store for one value only, which must not go with them while the
/// file lacks it.
std::set<Ref<KeyValueStore>>& unsaved() {
    static std::set<Ref<KeyValueStore>> stores;
    return stores;
}

/// Where a file goes that is written over: somebody may still read out of it what cannot be made again.
files::Path aside(const files::Path& path) {
    return path.string() + ".damaged";
}

bool move(const files::Path& from, const files::Path& to) {
    std::error_code error;
    std::filesystem::rename(from, to, error);
    return !error;
}

Ref<Dictionary> load(const files::Path& path, bool& isUnread) {
    std::error_code error;
    const auto text = files::read(path, &error);
    isUnread = error && error != std::errc::no_such_file_or_directory;
    if (isUnread)
        log("Settings not read: " + path.string() + ": " + error.message());
    if (!text)
        return make<Dictionary>();
    // Some values are written once and never again, and older versions let everybody read them.
    files::makePrivate(path);
    try {
        if (const Ref<Dictionary> values = json::parse(*text).asDictionary())
            return values;
        throw FormatError("not a dictionary");
    } catch (const FormatError& damage) {
        log("Settings lost: " + path.string() + ": " + damage.what());
        move(path, aside(path));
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

KeyValueStore::KeyValueStore(files::Path path) : _path(std::move(path)), _values(load(_path, _isUnread)) {}

bool KeyValueStore::set(std::string_view key, Value value) {
    _values->set(key, std::move(value));
    return save();
}

bool KeyValueStore::remove(std::string_view key) {
    _values->remove(key);
    return save();
}

bool KeyValueStore::save() {
    unsaved().insert(this);
    saveAll();
    return !unsaved().contains(this);
}

void KeyValueStore::saveAll() {
    std::erase_if(unsaved(), [](const Ref<KeyValueStore>& store) { return store->write(); });
}

bool KeyValueStore::write() {
    const bool isAside = _isUnread && move(_path, aside(_path));
    // Some of it, such as a guest's account, cannot be fetched again.
    const std::error_code error =
        files::write(_path, json::write(_values), files::Readers::Owner, files::Lasting::AtOnce);
    if (error)
        log("Settings not saved: " + _path.string() + ": " + error.message());
    // As long as nothing is written over it, the next to open it may have more luck.
    if (isAside && error)
        move(aside(_path), _path);
    _isUnread = _isUnread && error;
    return !error;
}

}
