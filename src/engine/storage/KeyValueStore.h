#pragma once

#include "engine/base/Value.h"
#include "engine/storage/Files.h"

namespace engine {

/// Settings that survive restarts: texts, numbers, booleans and dictionaries under a key. Everyone who opens a name
/// gets the same store. Other users of the machine cannot read it. Still, passwords do not belong here: the file is
/// plain text.
class KeyValueStore : public RefCounted {
public:
    /// A store without a file, or with one that is damaged or cannot be read, is empty. Before it is written over, that
    /// one goes beside it, as ".damaged".
    static Ref<KeyValueStore> open(std::string_view name);

    /// Absent when nothing is stored, which differs from a stored false or null.
    const Value& get(std::string_view key) const { return _values->get(key); }
    bool has(std::string_view key) const { return _values->has(key); }

    /// On disk when the call returns. When that fails, the result is false, and the value goes there with the next that
    /// can be saved.
    bool set(std::string_view key, Value value);
    bool remove(std::string_view key);
    /// Tries again to save what could not be, as on a full disk.
    static void saveAll();

private:
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);
    explicit KeyValueStore(files::Path path);
    bool save();
    bool write();

    files::Path _path;
    /// There is a file, but it could not be read.
    bool _isUnread = false;
    Ref<Dictionary> _values;
};

}
