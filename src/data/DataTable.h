#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"
#include "engine/formats/Xml.h"

#include <unordered_map>

namespace game {

/// The key of a table's entry. The number 37 and the text "37" are the same one.
class DataKey {
public:
    DataKey(std::int32_t number) : _number(number), _isNumber(true) {}
    DataKey(std::string_view text);
    DataKey(const std::string& text) : DataKey(std::string_view(text)) {}
    DataKey(const char* text) : DataKey(std::string_view(text)) {}

    std::string text() const { return _isNumber ? std::to_string(_number) : _text; }
    bool operator==(const DataKey&) const = default;

    struct Hash {
        std::size_t operator()(const DataKey& key) const {
            return key._isNumber ? std::hash<std::int32_t>()(key._number) : std::hash<std::string>()(key._text);
        }
    };

private:
    std::int32_t _number = 0;
    bool _isNumber = false;
    std::string _text;
};

/// Where a table's entries are and how their attributes become fields. What is not said follows the rule: a field is
/// read from the attribute of its name; a text as it is, a whole number as the one that the attribute begins with, a
/// double likewise. Fields of other types are not read.
struct TableFormat {
    using Names = std::vector<const char*>;

    /// The data file without its extension. A table without one is filled by a feature.
    const char* file = nullptr;
    /// The elements that are entries, inside the root or inside this child of it.
    const char* element = nullptr;
    const char* section = nullptr;
    /// The field that is the key, if not the record's first. With `byPosition` entries are numbered from 0.
    const char* key = nullptr;
    /// Fields whose attribute has another name.
    std::vector<std::pair<const char*, const char*>> renamed = {};
    /// Fields whose attribute must be a number as a whole: "2W" is 0.
    Names whole = {};
    /// Fields that are the client's own, whatever the file says.
    Names unread = {};
    /// What the log says before the key that somebody looked for in vain; null says nothing.
    const char* missing = nullptr;
    /// Only developers' builds read the file.
    bool isDebugOnly = false;

    static constexpr const char* byPosition = "";
};

/// What all tables have in common. Each makes itself known, so that one pass reads them all in the order in which they
/// are declared.
class DataTableBase {
public:
    static const std::vector<DataTableBase*>& all() { return registry(); }

    const TableFormat& format() const { return _format; }
    /// Replaces the entries by those of the file; of two with one key the later stays.
    void analysis(const XmlElement& root);
    void clear();
    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }

protected:
    DataTableBase(TableFormat format, const RecordType& (*type)());
    DataTableBase(const DataTableBase&) = delete;
    ~DataTableBase();

    virtual void complete(Record& entry, const XmlElement& row) = 0;
    Record* findRecord(const DataKey& key) const;
    Ref<Record> getRecord(const DataKey& key, bool isClone) const;
    void setRecord(const DataKey& key, Ref<Record> entry);
    const std::vector<Ref<Record>>& entries() const { return _entries; }

private:
    /// One field with the attribute that it is read from.
    struct Column {
        const RecordType::Field* field;
        const char* attribute;
        void (*read)(const RecordType::Field& field, Record& record, const XmlElement& row, const char* attribute);
    };
    static std::vector<DataTableBase*>& registry();
    void findColumns();
    DataKey keyOf(const Record& record, std::size_t position) const;

    const TableFormat _format;
    const RecordType& (*const _type)();
    std::vector<Column> _columns;
    const RecordType::Field* _key = nullptr;
    std::vector<Ref<Record>> _entries;
    std::unordered_map<DataKey, std::size_t, DataKey::Hash> _places;
};

/// Records by key, in the order of their file. One declaration is all that a table needs:
///
///     DataTable<BuffData> buffMap{{.file = "buff", .element = "buff"}};
///
/// An optional function completes each entry with what is no plain attribute.
template <class Entry>
class DataTable : public DataTableBase {
public:
    using Complete = void (*)(Entry& entry, const XmlElement& row);

    /// Defined where the tables are made: everybody includes their declarations, and reading records costs the compiler
    /// seconds.
    explicit DataTable(TableFormat format, Complete complete = nullptr);

    /// The table's own record, or a copy of it; null for a missing key, which the log tells.
    Ref<Entry> get(const DataKey& key, bool isClone = false) const {
        return Ref<Entry>(static_cast<Entry*>(getRecord(key, isClone).get()));
    }
    /// The table's own record, or null without a word.
    Ref<Entry> find(const DataKey& key) const { return Ref<Entry>(static_cast<Entry*>(findRecord(key))); }
    void set(const DataKey& key, Ref<Entry> entry) { setRecord(key, std::move(entry)); }

    /// Goes through the table's own records.
    class Iterator {
    public:
        explicit Iterator(const Ref<Record>* place) : _place(place) {}
        Ref<Entry> operator*() const { return Ref<Entry>(static_cast<Entry*>(_place->get())); }
        Iterator& operator++() {
            ++_place;
            return *this;
        }
        bool operator==(const Iterator&) const = default;

    private:
        const Ref<Record>* _place;
    };
    Iterator begin() const { return Iterator(entries().data()); }
    Iterator end() const { return Iterator(entries().data() + size()); }

private:
    void complete(Record& entry, const XmlElement& row) override {
        if (_complete)
            _complete(static_cast<Entry&>(entry), row);
    }

    const Complete _complete;
};

}
