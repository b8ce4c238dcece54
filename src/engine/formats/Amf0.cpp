/*
 * Converts between Value trees and AMF0 bytes, in which a marker byte tells how to read what
 * follows. Decoder and Encoder each call their own value method again for nested content. Data
 * that begins with the Amf3 marker goes to the other decoder instead, whereas encode writes AMF0
 * only. Content that does not fit the format ends in a FormatError.
 */
#include "engine/formats/Amf0.h"

#include "engine/base/Record.h"
#include "engine/formats/Amf3.h"
#include "engine/formats/ByteReader.h"
#include "engine/formats/ByteWriter.h"
#include "engine/formats/SharedValues.h"

namespace engine::amf0 {

namespace {

enum Marker : std::uint8_t {
    Number = 0,
    Boolean = 1,
    String = 2,
    Object = 3,
    Null = 5,
    Undefined = 6,
    Reference = 7,
    NamedList = 8,
    ObjectEnd = 9,
    List = 10,
    Date = 11,
    LongString = 12,
    Unsupported = 13,
    Xml = 15,
    TypedObject = 16,
    Amf3 = 17
};

class Decoder {
public:
    explicit Decoder(ByteView data) : _reader(data) {}

    Value value() {
        _shared.count();
        switch (_reader.byte()) {
        case Number:
            return _reader.number();
        case Boolean:
            return _reader.byte() != 0;
        case String:
            return text<std::uint16_t>();
        case LongString:
        case Xml:
            return text<std::uint32_t>();
        case Null:
            return nullptr;
        case Undefined:
        case Unsupported:
            return {};
        case Reference:
            // Points back to a list or object met earlier; these are the kinds that pass through
            // _shared.add, while texts, numbers and dates do not.
            return _shared.at(_reader.integer<std::uint16_t>());
        case NamedList:
            _reader.integer<std::uint32_t>(); // a size that nobody keeps to
            return object();
        case TypedObject:
            // The class name is read only to get past it, so a typed object becomes a plain
            // dictionary.
            text<std::uint16_t>();
            return object();
        case Object:
            return object();
        case List:
            return _shared.add([this] {
                std::vector<Value> items;
                for (auto left = _reader.integer<std::uint32_t>(); left > 0; --left)
                    items.push_back(value());
                return Value::array(std::move(items));
            });
        case Date: {
            const double time = _reader.number();
            _reader.integer<std::uint16_t>(); // a time zone, always 0
            // A date becomes an ordinary number, and encoding it again writes a Number.
            return time;
        }
        default:
            throw FormatError("unknown kind of value");
        }
    }

private:
    template <class Size>
    Text text() {
        return _reader.bytes(_reader.integer<Size>()).asText();
    }

    Value object() {
        return _shared.add([this] {
            auto dictionary = make<Dictionary>();
            // An empty key, two zero bytes, ends the fields, and the ObjectEnd byte must follow.
            // Fields are appended as they come, so a repeated key appears twice.
            for (Text key = text<std::uint16_t>(); !key.str().empty(); key = text<std::uint16_t>()) {
                Value field = value();
                dictionary->fields.push_back({std::move(key), std::move(field)});
            }
            if (_reader.byte() != ObjectEnd)
                throw FormatError("an object without its end");
            return Value(dictionary);
        });
    }

    ByteReader _reader;
    SharedValues _shared;
};

class Encoder {
public:
    void value(const Value& value) {
        switch (value.kind()) {
        case Value::Kind::Absent:
            return out.byte(Undefined);
        case Value::Kind::Boolean:
            out.byte(Boolean);
            return out.byte(value.toBool());
        // Both kinds share one marker, so an integer comes back as a number when decoded.
        case Value::Kind::Integer:
        case Value::Kind::Number:
            out.byte(Number);
            return out.number(value.toNumber());
        case Value::Kind::Text:
            return text(value.text());
        case Value::Kind::Array:
            return nested([&] { list(*value.asArray()); });
        case Value::Kind::Dictionary:
            out.byte(Object);
            return nested([&] { fields(*value.asDictionary()); });
        case Value::Kind::Object:
            // Only records can be written as objects; another kind of object becomes null.
            if (const auto object = value.as<Record>())
                return nested([&] { record(*object); });
            return out.byte(Null);
        default:
            return out.byte(Null);
        }
    }

    ByteWriter out;

private:
    template <class Write>
    void nested(Write write) {
        // The 101st level throws. References are never written, so this is also what ends a
        // structure that contains itself. The depth is not restored after a throw, which is no
        // matter as encode uses a new Encoder for each call.
        if (++_depth > 100)
            throw FormatError("nested too deep");
        write();
        --_depth;
    }

    void text(std::string_view text) {
        // The limit is in bytes: 65535 still fit the 16-bit length, 65536 need LongString with a
        // 32-bit one.
        const bool isLong = text.size() > 0xFFFF;
        out.byte(isLong ? LongString : String);
        if (!isLong)
            return name(text);
        out.integer(static_cast<std::uint32_t>(text.size()));
        out.bytes(text);
    }

    void name(std::string_view name) {
        // Names of fields and classes have no long form, so one that does not fit is refused;
        // cutting the length to 16 bits would make the reader lose its place.
        if (name.size() > 0xFFFF)
            throw FormatError("a name is too long");
        out.integer(static_cast<std::uint16_t>(name.size()));
        out.bytes(name);
    }

    void list(const Array& array) {
        out.byte(List);
        out.integer(static_cast<std::uint32_t>(array.items.size()));
        for (const Value& item : array.items)
            value(item);
    }

    void record(const Record& record) {
        const Text& className = record.type().className();
        // The marker decides whether a class name comes before the fields, so both conditions must
        // stay the same.
        out.byte(className.str().empty() ? Object : TypedObject);
        if (!className.str().empty())
            name(className);
        fields(*record.toDictionary());
    }

    void fields(const Dictionary& dictionary) {
        for (const auto& [key, field] : dictionary.fields) {
            // An empty name would end the object.
            if (key.str().empty())
                continue;
            name(key);
            value(field);
        }
        // Writes the zero length that the decoder takes as the end of the fields, also for an
        // empty dictionary.
        name({});
        out.byte(ObjectEnd);
    }

    int _depth = 0;
};

}

Value decode(ByteView data) {
    // The marker itself is not passed on, and empty data goes to Decoder without being indexed
    // here. Decoder reads one value and ignores bytes after it.
    if (!data.empty() && data[0] == Amf3)
        return amf3::decode(data.subspan(1));
    return Decoder(data).value();
}

std::vector<std::uint8_t> encode(const Value& value) {
    Encoder encoder;
    encoder.value(value);
    return std::move(encoder.out.data);
}

}
