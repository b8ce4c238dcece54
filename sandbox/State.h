#pragma once

#include "engine/base/Value.h"

#include <filesystem>

namespace sandbox {

/// What `path` names inside a value: "player.gold", or "cards.0.num" with entries of lists by number.
const engine::Value& valueAt(const engine::Value& root, std::string_view path);
/// The entries of a list, to be read or changed. Throws for what is none.
std::vector<engine::Value>& listOf(const engine::Value& value);

/// Everything that the server remembers, in one document that can be read and edited as JSON.
class State {
public:
    /// The records of `sample/`, with what the file has in place of the sample's. Without a file nothing is kept. Other
    /// beginnings are folders that change the sample one after the other; with them the file begins anew.
    explicit State(std::filesystem::path file, const std::vector<std::string>& beginnings = {});

    const engine::Value& root() const { return _root; }
    const engine::Value& get(std::string_view path) const { return valueAt(_root, path); }
    int number(std::string_view path) const { return get(path).toInt(); }
    /// The same for the list that the path names.
    std::vector<engine::Value>& list(std::string_view path) const;
    /// The entries of a list in turn: another one each time.
    engine::Value next(const std::string& path);
    /// Creates what the path lacks. Lists do not grow this way: append to `list`.
    void set(std::string_view path, engine::Value value);
    /// Returns what it is now.
    int add(std::string_view path, int amount);
    /// The record of a list whose field has this value; null when there is none.
    engine::Dictionary* find(std::string_view list, std::string_view field, const engine::Value& wanted) const;

    /// Writes what differs from the sample to the file, if anything has changed.
    void save();

private:
    std::filesystem::path _file;
    engine::Value _root;
    std::string _saved;
};

}
