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
    virtual void analysis(const XmlElement& root) = 0;
    virtual void clear() = 0;

protected:
    DataTableBase(TableFormat format, const RecordType& (*type)());
    DataTableBase(const DataTableBase&) = delete;
    ~DataTableBase() = default;

    std::vector<XmlElement> rows(const XmlElement& root) const;
    void read(Record& record, const XmlElement& row);
    DataKey keyOf(const Record& record, std::size_t position) const;
    void logMissing(const DataKey& key) const;

private:
    /// One field with the attribute that it is read from.
    struct Column {
        const RecordType::Field* field;
        const char* attribute;
        void (*read)(const RecordType::Field& field, Record& record, const XmlElement& row, const char* attribute);
    };
    static std::vector<DataTableBase*>& registry();
    void findColumns();

    const TableFormat _format;
    const RecordType& (*const _type)();
    std::vector<Column> _columns;
    const RecordType::Field* _key = nullptr;
};

/// Records by key, in the order of their file. One declaration is all that a table needs:
///
///     static inline DataTable<BuffData> buffMap{{.file = "buff", .element = "buff"}};
///
/// An optional function completes each entry with what is no plain attribute.
template <std::derived_from<Record> Entry>
class DataTable : public DataTableBase {
public:
    using Complete = void (*)(Entry& entry, const XmlElement& row);

    explicit DataTable(TableFormat format, Complete complete = nullptr)
        : DataTableBase(std::move(format), &RecordType::of<Entry>), _complete(complete) {}

    /// The table's own record, or a copy of it; null for a missing key, which the log tells.
    Ref<Entry> get(const DataKey& key, bool isClone = false) const {
        const Ref<Entry> entry = find(key);
        if (!entry)
            logMissing(key);
        return isClone ? clone(entry) : entry;
    }
    /// The table's own record, or null without a word.
    Ref<Entry> find(const DataKey& key) const {
        const auto place = _places.find(key);
        return place == _places.end() ? nullptr : _entries[place->second];
    }

    void set(const DataKey& key, Ref<Entry> entry) {
        const auto [place, isNew] = _places.try_emplace(key, _entries.size());
        if (isNew)
            _entries.push_back(std::move(entry));
        else
            _entries[place->second] = std::move(entry);
    }
    void clear() override {
        _entries.clear();
        _places.clear();
    }
    void analysis(const XmlElement& root) override {
        clear();
        std::size_t position = 0;
        for (const XmlElement& row : rows(root)) {
            const Ref<Entry> entry = make<Entry>();
            read(*entry, row);
            if (_complete)
                _complete(*entry, row);
            set(keyOf(*entry, position++), entry);
        }
    }

    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

private:
    const Complete _complete;
    std::vector<Ref<Entry>> _entries;
    std::unordered_map<DataKey, std::size_t, DataKey::Hash> _places;
};

}
