/*
 * Turns the rows of an XML file into records and keeps them by key in file order. The first
 * `analysis` of a table translates its format into columns, each a field with its attribute and
 * reader. Every row then passes through the columns, the table's own completion, the choice of its
 * key and `setRecord`. Entries lie in a vector and `_places` maps a key to an index in it, so both
 * must change together.
 */
#include "data/DataTable.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace game {

namespace {

bool contains(const TableFormat::Names& names, std::string_view name) {
    return std::ranges::find(names, name) != names.end();
}

const char* attributeOf(const TableFormat& format, const RecordType::Field& field) {
    const std::string_view name = field.name;
    for (const auto& [renamed, attribute] : format.renamed)
        if (renamed == name)
            return attribute;
    return field.name.str().c_str();
}

// A misspelt field name in a format thus stops the table's first read instead of leaving a field
// silently unfilled.
const RecordType::Field& findField(const RecordType& type, std::string_view name) {
    if (const RecordType::Field* field = type.find(name))
        return *field;
    throw std::invalid_argument("A table names a field that its record does not have: " + std::string(name));
}

// The XML method is a template argument, so all instances share one signature and fit
// `Column::read`.
template <class T, auto read>
void readInto(const RecordType::Field& field, Record& record, const XmlElement& row, const char* attribute) {
    *field.as<T>(record) = (row.*read)(attribute);
}

/// Null for a field that no attribute can fill.
auto readerOf(const RecordType::Field& field, Record& sample, bool isWhole)
    -> decltype(&readInto<double, &XmlElement::real>) {
    if (field.as<std::int32_t>(sample))
        return isWhole ? &readInto<std::int32_t, &XmlElement::wholeInt>
                       : &readInto<std::int32_t, &XmlElement::leadingInt>;
    if (field.as<double>(sample))
        return &readInto<double, &XmlElement::real>;
    if (field.as<std::string>(sample))
        return &readInto<std::string, &XmlElement::attribute>;
    return nullptr;
}

}

DataKey::DataKey(std::string_view text) {
    const char* const end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, _number);
    // Only text that the number would print again counts as a number: "37" does, but "037", "37a"
    // and numbers beyond 32 bits stay texts.
    _isNumber = error == std::errc() && rest == end && std::to_string(_number) == text;
    if (_isNumber)
        return;
    _number = 0;
    _text = text;
}

DataTableBase::DataTableBase(TableFormat format, const RecordType& (*type)())
    : _format(std::move(format)), _type(type) {
    registry().push_back(this);
}

std::vector<DataTableBase*>& DataTableBase::registry() {
    // Created by the first table's constructor and so destroyed after the static tables, whose
    // destructors still need it.
    static std::vector<DataTableBase*> tables;
    return tables;
}

DataTableBase::~DataTableBase() {
    std::erase(registry(), this);
}

void DataTableBase::analysis(const XmlElement& root) {
    if (_columns.empty())
        findColumns();
    // Also drops what other tables have put in: reading "skill" alone loses the skill cards and
    // pet skills until "card" and "petSkill" are read again.
    clear();
    const XmlElement parent = _format.section ? root.child(_format.section) : root;
    std::size_t position = 0;
    for (const XmlElement& row : parent.children(_format.element)) {
        const Ref<Record> entry = _type().create();
        for (const Column& column : _columns)
            column.read(*column.field, *entry, row, column.attribute);
        // Completion comes before the key, so a field that it sets can be the key.
        complete(*entry, row);
        setRecord(keyOf(*entry, position++), entry);
    }
}

void DataTableBase::clear() {
    _entries.clear();
    _places.clear();
}

void DataTableBase::findColumns() {
    const RecordType& type = _type();
    for (const auto& [renamed, attribute] : _format.renamed)
        findField(type, renamed);
    for (const TableFormat::Names* names : {&_format.whole, &_format.unread})
        for (const char* name : *names)
            findField(type, name);
    // `byPosition` takes neither branch and leaves `_key` null, which makes `keyOf` use the row's
    // position.
    if (!_format.key)
        _key = &type.fields().front();
    else if (_format.key != std::string_view(TableFormat::byPosition))
        _key = &findField(type, _format.key);

    const Ref<Record> sample = type.create();
    for (const RecordType::Field& field : type.fields()) {
        if (contains(_format.unread, field.name))
            continue;
        if (const auto read = readerOf(field, *sample, contains(_format.whole, field.name)))
            _columns.push_back({&field, attributeOf(_format, field), read});
    }
}

DataKey DataTableBase::keyOf(const Record& record, std::size_t position) const {
    if (!_key)
        return static_cast<std::int32_t>(position);
    const Value key = _key->get(record);
    return key.isText() ? DataKey(key.text()) : DataKey(key.toInt());
}

Record* DataTableBase::findRecord(const DataKey& key) const {
    const auto place = _places.find(key);
    return place == _places.end() ? nullptr : _entries[place->second].get();
}

Ref<Record> DataTableBase::getRecord(const DataKey& key, bool isClone) const {
    const Ref<Record> entry(findRecord(key));
    if (!entry && _format.missing)
        log(_format.missing + key.text());
    return isClone ? clone(entry) : entry;
}

void DataTableBase::setRecord(const DataKey& key, Ref<Record> entry) {
    // The current size is the index that a new entry gets. A repeated key keeps its first place:
    // rows 5, 7, 5 leave the last 5, then the 7.
    const auto [place, isNew] = _places.try_emplace(key, _entries.size());
    if (isNew)
        _entries.push_back(std::move(entry));
    else
        _entries[place->second] = std::move(entry);
}

}
