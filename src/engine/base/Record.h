#pragma once

#include "engine/base/Value.h"

#include <cmath>
#include <unordered_map>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace engine {

class RecordType;

/// A shared object whose fields are known by name at run time: a reply, a row of a data table, the player.
///
///     struct ActionResult : Record {
///         std::int32_t result;
///         std::string msg;
///         double rate = NAN;
///         std::vector<Ref<Reward>> rewards;
///     };
///     BOOST_DESCRIBE_STRUCT(ActionResult, (Record), (result, msg, rate, rewards))
///
///     auto reply = toRecord<ActionResult>(message);
///
/// That is all a class has to say. The names are the server's keys. Fields may be bool, std::int32_t, std::uint32_t,
/// double, std::string, Value (anything, unchanged), Ref<Array>, Ref<Dictionary>, Ref of another record, and
/// std::vector of these. Numbers and booleans without a value of their own start as 0 and false as long as the class
/// has no constructor; doubles start as NAN by convention. A class derived from another record names that one in place
/// of `Record` and lists only what it adds. One list takes 50 names; a longer record is split over a base.
///
/// A class that goes to the server as a typed object says its name there:
///
///     static constexpr std::string_view className = "com.vo.common.ActionResult";
///
/// Records are created with `make` only and compared by identity.
class Record : public RefCounted {
public:
    Record() = default;
    Record(const Record&) : Record() {}
    Record& operator=(const Record&) { return *this; }

    const RecordType& type() const { return *_type; }

    bool has(std::string_view field) const;
    /// Absent when there is no such field.
    Value get(std::string_view field) const;
    /// Converts the value as an assignment would. A value that cannot become the field's type leaves the field as it
    /// was. False when there is no such field.
    bool set(std::string_view field, const Value& value);

    /// Sets every field that the dictionary or other record has under the same name.
    void fill(const Value& source);
    /// The fields by name. Nested records and lists are those of this record.
    Ref<Dictionary> toDictionary() const;

    /// `make` tells the object which class it is.
    template <class T>
    void onMade();

private:
    const RecordType* _type = nullptr;
};
BOOST_DESCRIBE_STRUCT(Record, (), ())

/// A new record with what the value has for its fields; null for null and absent.
template <std::derived_from<Record> T>
Ref<T> toRecord(const Value& value) {
    if (value.isNull())
        return nullptr;
    auto record = make<T>();
    record->fill(value);
    return record;
}

/// The same for a list, such as a reply's; entries that are no record are left out.
template <std::derived_from<Record> T>
std::vector<Ref<T>> toRecords(const Value& list) {
    std::vector<Ref<T>> records;
    records.reserve(list.size());
    for (std::size_t i = 0; i < list.size(); ++i)
        if (Ref<T> record = toRecord<T>(list[i]))
            records.push_back(std::move(record));
    return records;
}

/// The fields of one record class, found by name.
class RecordType {
public:
    /// How a field of some C++ type takes and gives dynamic values.
    struct Access {
        void (*assign)(void* field, const Value& value);
        Value (*read)(const void* field);
    };
    struct Field {
        Text name;
        const Access* access;
        std::ptrdiff_t offset;

        void set(Record& record, const Value& value) const {
            access->assign(reinterpret_cast<char*>(&record) + offset, value);
        }
        Value get(const Record& record) const { return access->read(reinterpret_cast<const char*>(&record) + offset); }
        /// The field itself, when it is a `T`; else null.
        template <class T>
        T* as(Record& record) const;
    };

    template <std::derived_from<Record> T>
    static const RecordType& of();
    /// The class that goes by this name on the wire, once the program has used it; else null.
    static const RecordType* named(std::string_view className);

    /// Empty for a class that is never sent as a typed object.
    const Text& className() const { return _className; }
    /// In the order in which the class lists them, those of the base first.
    const std::vector<Field>& fields() const { return _fields; }
    const Field* find(std::string_view name) const;
    Ref<Record> create() const { return _create(); }
    Ref<Record> clone(const Record& record) const { return _clone(record); }

private:
    RecordType(std::string_view className, std::vector<Field> fields, Ref<Record> (*create)(),
               Ref<Record> (*clone)(const Record&));

    Text _className;
    std::vector<Field> _fields;
    std::unordered_map<std::string_view, const Field*> _byName;
    Ref<Record> (*_create)();
    Ref<Record> (*_clone)(const Record&);
};

/// A copy of the record's own class. The records inside are shared with the original. What a class does not pass on it
/// takes back in an `onCloned()` of its own, which runs on the copy.
template <std::derived_from<Record> T>
Ref<T> clone(const Ref<T>& record) {
    // Through the base, because a record may have a field called "type".
    const Record* const original = record.get();
    return original ? boost::static_pointer_cast<T>(original->type().clone(*original)) : nullptr;
}

namespace detail {

template <class T>
constexpr bool isVector = false;
template <class T>
constexpr bool isVector<std::vector<T>> = true;

void assignField(bool& field, const Value& value);
void assignField(std::int32_t& field, const Value& value);
void assignField(std::uint32_t& field, const Value& value);
void assignField(double& field, const Value& value);
void assignField(std::string& field, const Value& value);
void assignField(Value& field, const Value& value);

template <class T>
void assignField(Ref<T>& field, const Value& value) {
    if (value.isNull())
        field = nullptr;
    else if (auto same = value.as<T>())
        field = std::move(same);
    else if constexpr (std::derived_from<T, Record>)
        if (value.asDictionary())
            field = toRecord<T>(value);
}

template <class T>
void assignField(std::vector<T>& field, const Value& value) {
    const Array* array = value.asArray();
    if (!array && !value.isNull())
        return;
    field.clear();
    if (!array)
        return;
    field.reserve(array->items.size());
    for (const Value& item : array->items) {
        T entry{};
        assignField(entry, item);
        field.push_back(std::move(entry));
    }
}

template <class T>
Value readField(const T& field) {
    if constexpr (isVector<T>) {
        std::vector<Value> items;
        items.reserve(field.size());
        for (const auto& item : field)
            items.push_back(readField<typename T::value_type>(item));
        return Value::array(std::move(items));
    } else {
        return Value(field);
    }
}

template <class T>
inline constexpr RecordType::Access accessTo = {
    [](void* field, const Value& value) { assignField(*static_cast<T*>(field), value); },
    [](const void* field) { return readField(*static_cast<const T*>(field)); }};

/// A name inherited from a base belongs to the base alone.
template <class T>
std::string_view ownClassName() {
    if constexpr (requires { T::className; }) {
        bool isOwn = true;
        boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>([&](auto base) {
            using Base = typename decltype(base)::type;
            if constexpr (requires { Base::className; })
                isOwn = isOwn && &Base::className != &T::className;
        });
        return isOwn ? T::className : std::string_view();
    } else {
        return {};
    }
}

/// Out of the header, because it is needed thousands of times.
void addField(std::vector<RecordType::Field>& fields, const char* name, const RecordType::Access& access,
              const void* field, const Record* record);

template <class T>
std::vector<RecordType::Field> fieldsOf() {
    static_assert(boost::describe::has_describe_members<T>::value,
                  "list the record's fields with BOOST_DESCRIBE_STRUCT");
    using Members = boost::describe::describe_members<T, boost::describe::mod_public | boost::describe::mod_inherited>;
    std::vector<RecordType::Field> fields;
    const Ref<T> sample(new T(), false);
    const Record* const start = sample.get();
    [&]<template <class...> class List, class... Member>(List<Member...>) {
        (addField(fields, Member::name, accessTo<std::remove_cvref_t<decltype((*sample).*Member::pointer)>>,
                  &((*sample).*Member::pointer), start),
         ...);
    }(Members());
    return fields;
}

}

template <std::derived_from<Record> T>
const RecordType& RecordType::of() {
    static const RecordType type(
        detail::ownClassName<T>(), detail::fieldsOf<T>(), []() -> Ref<Record> { return make<T>(); },
        [](const Record& record) -> Ref<Record> {
            const Ref<T> copy = make<T>(static_cast<const T&>(record));
            if constexpr (requires { copy->onCloned(); })
                copy->onCloned();
            return copy;
        });
    return type;
}

template <class T>
T* RecordType::Field::as(Record& record) const {
    return access == &detail::accessTo<T> ? reinterpret_cast<T*>(reinterpret_cast<char*>(&record) + offset) : nullptr;
}

template <class T>
void Record::onMade() {
    _type = &RecordType::of<T>();
}

}
