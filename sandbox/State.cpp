/*
 * Keeps the state as one tree of values whose places are named by dotted paths. The tree is built
 * in layers: first the sample, then either the folders of the beginnings or the saved file, each
 * laid over the rest by `overlay`. `save` goes the opposite way and writes only what `changes`
 * finds different from the sample. `list` and `find` lead into the tree itself, so what is changed
 * through them is part of the state at once.
 */
#include "sandbox/State.h"

#include "engine/base/Strings.h"
#include "engine/formats/Json.h"
#include "engine/storage/Files.h"
#include "sandbox/Home.h"

#include <stdexcept>

using namespace engine;

namespace sandbox {

namespace {

Value load(const std::filesystem::path& file) {
    std::error_code error;
    // A file that cannot be read ends in a `std::system_error`, which the constructor tells apart
    // from bad contents.
    const auto text = files::read(file, &error);
    if (!text)
        throw std::system_error(error, "cannot read " + file.string());
    return json::parse(*text);
}

/// Takes over what `changes` has. Records are taken over field by field, everything else as a whole.
void overlay(Dictionary& target, const Value& changes) {
    const Dictionary* source = changes.asDictionary();
    if (!source)
        throw std::runtime_error("the state is no JSON object");
    for (const auto& [key, value] : source->fields) {
        // {"player": {"gold": 5}} over {"player": {"gold": 1, "level": 2}} leaves gold 5 and level
        // 2. A list replaces the old one whole, so no entries of the sample remain behind a
        // shorter one.
        Dictionary* const inner = target.get(key).asDictionary();
        if (inner && value.asDictionary())
            overlay(*inner, value);
        else
            target.set(key, value);
    }
}

/// The reverse: the fields of `state` that `sample` has not or has otherwise.
Value changes(const Value& sample, const Value& state) {
    const Value changed = Value::dictionary();
    // Only fields that the state still has are looked at. One that was removed leaves no trace and
    // would be back from the sample at the next start; setting it to null is what lasts.
    for (const auto& [key, value] : state.asDictionary()->fields) {
        const Value& old = sample[key.str()];
        if (old.asDictionary() && value.asDictionary()) {
            if (const Value inner = changes(old, value); inner.size() > 0)
                changed.asDictionary()->set(key, inner);
        } else if (old.isAbsent() || json::write(old) != json::write(value)) {
            // Lists are compared as text and kept whole: one changed card writes all of `cards`.
            changed.asDictionary()->set(key, value);
        }
    }
    return changed;
}

Value loadSample() {
    const Value sample = Value::dictionary();
    // Where two files have the same field, the one listed later wins.
    for (const auto& feature : files::list(home() / "sample"))
        overlay(*sample.asDictionary(), load(feature));
    return sample;
}

}

// Goes down one name at a time: "cards.0.num" takes the field `cards`, its entry 0, then the field
// `num`. The result refers into `root`, so it must not be used after that place is replaced or
// removed.
const Value& valueAt(const Value& root, std::string_view path) {
    const Value* value = &root;
    for (const std::string& name : split(path, "."))
        value = value->asArray() ? &(*value)[static_cast<std::size_t>(Value(name).toInt())] : &(*value)[name];
    return *value;
}

// A constant value does not protect its list: the entries can be changed through this reference.
std::vector<Value>& listOf(const Value& value) {
    if (Array* const list = value.asArray())
        return list->items;
    throw std::invalid_argument("a value is no list");
}

State::State(std::filesystem::path file, const std::vector<std::string>& beginnings)
    : _file(std::move(file)), _root(loadSample()) {
    for (const std::string& beginning : beginnings)
        for (const auto& feature : files::list(home() / beginning))
            overlay(*_root.asDictionary(), load(feature));
    // With beginnings the old file is not even read, and the first `save` writes over it.
    if (!beginnings.empty() || _file.empty() || !files::exists(_file))
        return;
    // The handlers must keep their order. A `std::system_error` is a `std::exception` too, and
    // would otherwise get the advice to do without the file.
    try {
        overlay(*_root.asDictionary(), load(_file));
    } catch (const std::system_error&) {
        // There may be nothing wrong with what is in it.
        throw;
    } catch (const std::exception& error) {
        throw std::runtime_error(_file.string() + ": " + error.what() + "; without this file the server begins anew");
    }
}

std::vector<Value>& State::list(std::string_view path) const {
    if (Array* const list = get(path).asArray())
        return list->items;
    throw std::invalid_argument("the state has no list " + std::string(path));
}

// The counter lies in the state under `turns`, so the turn goes on after a restart once it is
// saved. With three entries and a counter of 4, entry 1 is returned and the counter becomes 5. The
// list must not be empty, as its size divides the counter.
Value State::next(const std::string& path) {
    const std::string turn = "turns." + path;
    const auto index = static_cast<std::size_t>(number(turn));
    add(turn, 1);
    return list(path).at(index % list(path).size());
}

void State::set(std::string_view path, Value value) {
    const auto dot = path.rfind('.');
    const std::string_view parent = dot == path.npos ? std::string_view() : path.substr(0, dot);
    const std::string_view name = dot == path.npos ? path : path.substr(dot + 1);
    // Calls itself upwards until something is there: for "a.b.c" without "a", first "a" is made,
    // then "a.b". It makes records, never lists. This has to come before `holder` is taken, which
    // would otherwise refer to the old null.
    if (!parent.empty() && get(parent).isNull())
        set(parent, Value::dictionary());
    const Value& holder = parent.empty() ? _root : get(parent);
    // An entry has to exist already; `at` throws for a number past the end.
    if (Array* const list = holder.asArray())
        list->items.at(static_cast<std::size_t>(Value(name).toInt())) = std::move(value);
    else if (Dictionary* const record = holder.asDictionary())
        record->set(name, std::move(value));
    else
        throw std::invalid_argument("the state has no place " + std::string(path));
}

int State::add(std::string_view path, int amount) {
    const int sum = number(path) + amount;
    set(path, sum);
    return sum;
}

// The first match counts. The record is the state's own, so fields set through the pointer are
// saved with the rest.
Dictionary* State::find(std::string_view list, std::string_view field, const Value& wanted) const {
    if (const Array* rows = get(list).asArray())
        for (const Value& row : rows->items)
            if (row[field].looselyEquals(wanted))
                return row.asDictionary();
    return nullptr;
}

void State::save() {
    if (_file.empty())
        return;
    // What play has left as it was comes from the sample at the next start, which may be a newer one.
    static const Value sample = loadSample();
    // The sample to compare with is read once for the whole program, at the first save; later
    // edits to its files do not count here before a restart.
    std::string text = json::write(changes(sample, _root));
    // `_saved` is empty at the start, so the first call writes in any case.
    if (text == _saved)
        return;
    if (const auto error = files::write(_file, text, files::Readers::Owner))
        throw std::runtime_error("cannot write " + _file.string() + ": " + error.message());
    // Set only after a write that worked, so a failed one is tried again at the next save.
    _saved = std::move(text);
}

}
