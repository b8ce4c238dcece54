/*
 * Gives records access to their fields by name. A RecordType holds each field's name, its
 * converters and its byte offset within the object; Record looks a name up there and lets the
 * field read or write itself. Types with a class name also enter a shared table when they are
 * built, which is how named() finds them.
 */
#include "engine/base/Record.h"

namespace engine {

namespace {

auto& namedTypes() {
    static std::unordered_map<std::string_view, const RecordType*> types;
    return types;
}

}

bool Record::has(std::string_view field) const {
    return type().find(field) != nullptr;
}

Value Record::get(std::string_view field) const {
    const RecordType::Field* found = type().find(field);
    return found ? found->get(*this) : Value();
}

bool Record::set(std::string_view field, const Value& value) {
    const RecordType::Field* found = type().find(field);
    if (found)
        found->set(*this, value);
    return found != nullptr;
}

// Goes through the source's fields, not this record's: names unknown here are skipped, and fields
// the source lacks keep their value. A source that is neither dictionary nor record changes
// nothing.
void Record::fill(const Value& source) {
    if (const Dictionary* dictionary = source.asDictionary())
        for (const auto& [key, value] : dictionary->fields)
            set(key, value);
    else if (const auto record = source.as<Record>())
        for (const RecordType::Field& field : record->type().fields())
            set(field.name, field.get(*record));
}

Ref<Dictionary> Record::toDictionary() const {
    auto dictionary = make<Dictionary>();
    dictionary->fields.reserve(type().fields().size());
    for (const RecordType::Field& field : type().fields())
        dictionary->fields.push_back({field.name, field.get(*this)});
    return dictionary;
}

RecordType::RecordType(std::string_view className, std::vector<Field> fields, Ref<Record> (*create)(),
                       Ref<Record> (*clone)(const Record&))
    : _className(className), _fields(std::move(fields)), _create(create), _clone(clone) {
    // The map points into _fields, so that vector must not change afterwards. If a name occurs
    // twice, emplace keeps the first, which find() then returns.
    for (const Field& field : _fields)
        _byName.emplace(field.name, &field);
    if (!className.empty())
        namedTypes().emplace(_className, this);
}

const RecordType* RecordType::named(std::string_view className) {
    const auto found = namedTypes().find(className);
    return found == namedTypes().end() ? nullptr : found->second;
}

const RecordType::Field* RecordType::find(std::string_view name) const {
    const auto found = _byName.find(name);
    return found == _byName.end() ? nullptr : found->second;
}

namespace detail {

void addField(std::vector<RecordType::Field>& fields, const char* name, const RecordType::Access& access,
              const void* field, const Record* record) {
    // The distance is measured from the Record part of a sample object. Field::set() and get() add
    // it to the Record address of another object of the same class, so it must not be taken from
    // any other base.
    fields.push_back({name, &access, static_cast<const char*>(field) - reinterpret_cast<const char*>(record)});
}

void assignField(bool& field, const Value& value) {
    field = value.toBool();
}

void assignField(std::int32_t& field, const Value& value) {
    field = value.toInt();
}

void assignField(std::uint32_t& field, const Value& value) {
    field = value.toUint();
}

void assignField(double& field, const Value& value) {
    field = value.toNumber();
}

void assignField(std::string& field, const Value& value) {
    if (value.isText())
        field = value.text();
    else
        field = value.toText();
}

void assignField(Value& field, const Value& value) {
    field = value;
}

}

}
