/*
 * Turns AMF3 bytes into a Value and back, with one recursive pass each way. A value starts with a
 * kind byte; for texts and objects a packed number follows, whose low bits tell a reference from
 * content written in place. Texts, objects and class layouts have a table each, numbered by first
 * appearance, and the writer must number them just as the reader does, or references point at the
 * wrong thing. Containers being read gather their content on two stacks shared by all levels, and
 * each takes its own part off when it ends.
 */
#include "engine/formats/Amf3.h"

#include "engine/base/Record.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/SharedValues.h"

#include <cmath>
#include <iterator>

#include <boost/unordered/unordered_flat_map.hpp>

namespace engine::amf3 {

namespace {

// The byte that opens each value. The numbers follow from the position, from 0 for Undefined to 17
// for Map, so the order is part of the format and nothing may be inserted or moved.
enum Marker : std::uint8_t {
    Undefined,
    Null,
    False,
    True,
    Integer,
    Double,
    String,
    XmlDocument,
    Date,
    List,
    Object,
    Xml,
    ByteArray,
    IntVector,
    UintVector,
    DoubleVector,
    ObjectVector,
    Map
};

/// Takes what was pushed on a shared stack since `start` into a list of exactly that size: no list grows in steps, and
/// no claimed length is ever believed.
template <class T>
std::vector<T> takeFrom(std::vector<T>& stack, std::size_t start) {
    const auto first = stack.begin() + static_cast<std::ptrdiff_t>(start);
    std::vector<T> taken(std::make_move_iterator(first), std::make_move_iterator(stack.end()));
    stack.erase(first, stack.end());
    return taken;
}

class Decoder {
public:
    Decoder(ByteView data, TypedObjects typedObjects) : _reader(data), _typedObjects(typedObjects) {}

    Value value() {
        // Counted before the kind is known, so nulls and booleans use up the limit too.
        _shared.count();
        switch (_reader.byte()) {
        case Undefined:
            return {};
        case Null:
            return nullptr;
        case False:
            return false;
        case True:
            return true;
        // 0x1FFFFFFF shifted up by 3 is 0xFFFFFFF8, and shifting that back as a signed number
        // gives -1.
        case Integer:
            // The sign is the highest of 29 bits.
            return static_cast<std::int32_t>(uint29() << 3) >> 3;
        case Double:
            return _reader.number();
        case String:
            return text();
        case XmlDocument:
        case Xml:
            return shared([this](std::uint32_t size) { return Value(_reader.bytes(size).asText()); });
        case Date:
            return shared([this](std::uint32_t) { return Value(_reader.number()); });
        case List:
            return shared([this](std::uint32_t size) { return list(size); });
        case Object:
            return shared([this](std::uint32_t flags) { return object(flags); });
        case ByteArray:
            return shared([this](std::uint32_t size) {
                const ByteView bytes = _reader.bytes(size);
                return Value(make<Bytes>(std::vector(bytes.begin(), bytes.end())));
            });
        case IntVector:
            return shared([this](std::uint32_t size) {
                return vector(size, [this] { return Value(_reader.integer<std::int32_t>()); });
            });
        case UintVector:
            return shared([this](std::uint32_t size) {
                return vector(size, [this] { return Value(_reader.integer<std::uint32_t>()); });
            });
        case DoubleVector:
            return shared(
                [this](std::uint32_t size) { return vector(size, [this] { return Value(_reader.number()); }); });
        case ObjectVector:
            return shared([this](std::uint32_t size) { return objectVector(size); });
        case Map:
            return shared([this](std::uint32_t size) { return map(size); });
        default:
            throw FormatError("unknown kind of value");
        }
    }

private:
    struct Traits {
        std::vector<Text> fields;
        const RecordType* record = nullptr;
        bool isDynamic = false;
    };

    // Seven bits a byte, highest first, with the top bit set while more follow; a fourth byte
    // gives all its eight bits, 29 in all. 0x81 0x00 is 1 << 7 | 0, or 128.
    std::uint32_t uint29() {
        std::uint32_t value = 0;
        for (int i = 0; i < 3; ++i) {
            const std::uint8_t byte = _reader.byte();
            value = value << 7 | (byte & 0x7F);
            if (byte < 0x80)
                return value;
        }
        return value << 8 | _reader.byte();
    }

    template <class T>
    static T& entryOf(std::vector<T>& table, std::size_t index) {
        if (index >= table.size())
            throw FormatError("reference to nothing");
        return table[index];
    }

    // The low bit tells content (1) from a reference (0); the rest is the length or the table
    // index. An empty text has header 1 and gets no number, and the encoder leaves it out of its
    // table as well.
    Text text() {
        const std::uint32_t header = uint29();
        if (!(header & 1))
            return entryOf(_texts, header >> 1);
        if (header == 1)
            return {};
        return _texts.emplace_back(_reader.bytes(header >> 1).asText());
    }

    /// Everything but texts and simple values can be referred to. `read` gets the header without its reference bit.
    template <class Read>
    Value shared(Read read) {
        // `add` reserves the number before the content is read, so an object is numbered before
        // those inside it, as in the encoder.
        const std::uint32_t header = uint29();
        return header & 1 ? _shared.add([&] { return read(header >> 1); }) : _shared.at(header >> 1);
    }

    void namedFields() {
        for (Text key = text(); !key.str().empty(); key = text()) {
            Value field = value();
            // Whatever the value itself put on `_fields` is gone again by now, so this field lands
            // right after its siblings.
            _fields.push_back({std::move(key), std::move(field)});
        }
    }

    Value dictionary(std::size_t start) {
        auto dictionary = make<Dictionary>();
        dictionary->fields = takeFrom(_fields, start);
        return dictionary;
    }

    /// A list can have named entries as well; it then reads as a dictionary that has the numbers as names too.
    Value list(std::uint32_t size) {
        const std::size_t firstField = _fields.size();
        const std::size_t firstItem = _items.size();
        namedFields();
        for (std::uint32_t i = 0; i < size; ++i)
            _items.push_back(value());
        auto items = takeFrom(_items, firstItem);
        if (_fields.size() == firstField)
            return Value::array(std::move(items));
        // With one named entry "a" and two items the names are "a", "0", "1", in this order.
        for (std::size_t i = 0; i < items.size(); ++i)
            _fields.push_back({std::to_string(i), std::move(items[i])});
        return dictionary(firstField);
    }

    // Gives the position of the object's layout in `_traits`. The flags come without the object's
    // own reference bit: bit 0 is set for a layout written here, bit 1 for a custom format, bit 2
    // for extra named fields, and the rest counts the fixed ones. The encoder's 35 for a record of
    // two fields arrives as 17, binary 10001: written here, no extras, 17 >> 3 = 2 fields.
    std::size_t traits(std::uint32_t flags) {
        if (!(flags & 1)) {
            entryOf(_traits, flags >> 1);
            return flags >> 1;
        }
        if (flags & 2)
            throw FormatError("object in a format of its own");
        Traits traits;
        traits.isDynamic = flags & 4;
        const Text className = text();
        if (_typedObjects == TypedObjects::AsRecords)
            traits.record = RecordType::named(className);
        for (std::uint32_t i = 0; i < flags >> 3; ++i) {
            // Names do not pass through `value`, so they are counted here.
            _shared.count();
            traits.fields.push_back(text());
        }
        _traits.push_back(std::move(traits));
        return _traits.size() - 1;
    }

    Value object(std::uint32_t flags) {
        // By position: objects inside bring traits of their own.
        const std::size_t index = traits(flags);
        const std::size_t start = _fields.size();
        for (std::size_t i = 0; i < _traits[index].fields.size(); ++i) {
            Value field = value();
            _fields.push_back({_traits[index].fields[i], std::move(field)});
        }
        if (_traits[index].isDynamic)
            namedFields();
        Value fields = dictionary(start);
        // Null when objects are to be dictionaries, or when `named` gave nothing for the class.
        if (!_traits[index].record)
            return fields;
        const Ref<Record> record = _traits[index].record->create();
        record->fill(fields);
        return record;
    }

    template <class ReadItem>
    Value vector(std::uint32_t size, ReadItem readItem) {
        _reader.byte(); // whether its length is fixed
        return items(size, readItem);
    }

    Value objectVector(std::uint32_t size) {
        _reader.byte();
        text(); // the class of the items, which name theirs again
        return items(size, [this] { return value(); });
    }

    template <class ReadItem>
    Value items(std::uint32_t size, ReadItem readItem) {
        const std::size_t start = _items.size();
        for (std::uint32_t i = 0; i < size; ++i) {
            // Plain numbers do not pass through `value`, so each item is counted here; those of an
            // object vector are counted in both places.
            _shared.count();
            _items.push_back(readItem());
        }
        return Value::array(takeFrom(_items, start));
    }

    Value map(std::uint32_t size) {
        _reader.byte(); // whether its keys are held weakly
        const std::size_t start = _fields.size();
        for (std::uint32_t i = 0; i < size; ++i) {
            const Value key = value();
            // Read even if the key is dropped below, since the reader has to get past it and later
            // references may point into it.
            Value field = value();
            // An object as a key has no name to find it by.
            if (key.kind() <= Value::Kind::Text)
                _fields.push_back({key.toText(), std::move(field)});
        }
        return dictionary(start);
    }

    ByteReader _reader;
    TypedObjects _typedObjects;
    std::vector<Text> _texts;
    SharedValues _shared;
    std::vector<Traits> _traits;
    std::vector<Value> _items;
    std::vector<Dictionary::Field> _fields;
};

class Encoder {
public:
    void value(const Value& value) {
        switch (value.kind()) {
        case Value::Kind::Absent:
            return out.byte(Undefined);
        case Value::Kind::Null:
            return out.byte(Null);
        case Value::Kind::Boolean:
            return out.byte(value.toBool() ? True : False);
        case Value::Kind::Integer:
        case Value::Kind::Number:
            return number(value.toNumber());
        case Value::Kind::Text:
            out.byte(String);
            return text(value.text());
        case Value::Kind::Array:
            return list(*value.asArray());
        case Value::Kind::Dictionary:
            return dictionary(*value.asDictionary());
        case Value::Kind::Bytes:
            return byteArray(*value.asBytes());
        case Value::Kind::Object:
            if (const auto object = value.as<Record>())
                return record(*object);
            return out.byte(Null);
        }
    }

    ByteWriter out;

private:
    /// A whole number goes as an integer however the program came to it: servers look at the kind.
    void number(double value) {
        // A signed number of 29 bits reaches from -268435456 to 268435455. Not-a-number fails the
        // first comparison and infinity the range, so both go as doubles.
        constexpr double limit = 1 << 28;
        if (value == std::trunc(value) && value >= -limit && value < limit) {
            out.byte(Integer);
            // Keeps the lower 29 bits of the two's complement: -1 becomes 0x1FFFFFFF, written as
            // four bytes of 0xFF.
            return uint29(static_cast<std::uint32_t>(static_cast<std::int32_t>(value)) & 0x1FFFFFFF);
        }
        out.byte(Double);
        out.number(value);
    }

    void uint29(std::uint32_t value) {
        // From 1 << 21 on there are four bytes and the last holds eight bits, so the shifts are
        // 22, 15 and 8. Below that they are 14 and 7, and leading zero groups are left out: 128
        // skips shift 14, writes 0x81 at shift 7 and ends with 0x00.
        const bool isLong = value >= 1 << 21;
        const int lastBits = isLong ? 8 : 7;
        for (int shift = lastBits + 14; shift >= lastBits; shift -= 7)
            if (isLong || value >> shift)
                out.byte(static_cast<std::uint8_t>(value >> shift | 0x80));
        out.byte(static_cast<std::uint8_t>(isLong ? value : value & 0x7F));
    }

    /// Writes a reference when the thing was written before; otherwise the caller writes it now.
    template <class Table, class Key>
    bool reference(Table& table, const Key& key, int shift) {
        // The size is taken before the key goes in, so it is the key's number. The mark below the
        // number has a 0 on top and ones under it: with shift 1, number 3 becomes 6; with shift 2
        // it becomes 13, binary 1101, an object written here whose layout is known.
        const auto [known, isNew] = table.emplace(key, static_cast<std::uint32_t>(table.size()));
        if (!isNew)
            uint29(known->second << shift | ((1u << (shift - 1)) - 1));
        return !isNew;
    }

    // The table holds views, not copies, so the characters must stay in place until encoding ends.
    void text(std::string_view text) {
        if (!text.empty() && reference(_texts, text, 1))
            return;
        uint29(static_cast<std::uint32_t>(text.size()) << 1 | 1);
        out.bytes(text);
    }

    void list(const Array& array) {
        out.byte(List);
        if (reference(_shared, &array, 1))
            return;
        uint29(static_cast<std::uint32_t>(array.items.size()) << 1 | 1);
        text({});
        for (const Value& item : array.items)
            value(item);
    }

    void byteArray(const Bytes& bytes) {
        out.byte(ByteArray);
        if (reference(_shared, &bytes, 1))
            return;
        uint29(static_cast<std::uint32_t>(bytes.data.size()) << 1 | 1);
        out.bytes(bytes.data);
    }

    void dictionary(const Dictionary& dictionary) {
        out.byte(Object);
        if (reference(_shared, &dictionary, 1))
            return;
        // All dictionaries share one layout, kept under the null key.
        if (!reference(_traits, nullptr, 2)) {
            uint29(0b1011); // no fixed fields, any others
            text({});
        }
        for (const auto& [key, field] : dictionary.fields) {
            // An empty name would end the object.
            if (key.str().empty())
                continue;
            text(key);
            value(field);
        }
        text({});
    }

    void record(const Record& record) {
        out.byte(Object);
        if (reference(_shared, &record, 1))
            return;
        const RecordType& type = record.type();
        if (!reference(_traits, &type, 2)) {
            // Bit 3 stays clear: a record has its fixed fields only, so no empty name ends it as
            // it ends a dictionary.
            uint29(static_cast<std::uint32_t>(type.fields().size()) << 4 | 0b0011);
            text(type.className());
            for (const RecordType::Field& field : type.fields())
                text(field.name);
        }
        for (const RecordType::Field& field : type.fields()) {
            const Value content = field.get(record);
            // Were it freed after writing, a later value could get the same address and go out as
            // a reference to this one.
            _kept.push_back(content);
            value(content);
        }
    }

    boost::unordered_flat_map<std::string_view, std::uint32_t> _texts;
    boost::unordered_flat_map<const RefCounted*, std::uint32_t> _shared;
    boost::unordered_flat_map<const RecordType*, std::uint32_t> _traits;
    /// Values made on the way: the tables above know them by address.
    std::vector<Value> _kept;
};

}

Value decode(ByteView data, TypedObjects typedObjects) {
    return Decoder(data, typedObjects).value();
}

std::vector<std::uint8_t> encode(const Value& value) {
    Encoder encoder;
    encoder.value(value);
    return std::move(encoder.out.data);
}

}
