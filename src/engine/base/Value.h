#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class Value;

/// Immutable shared text: decoded messages repeat the same keys thousands of times.
class Text {
public:
    Text() = default;
    Text(std::string text) : _data(make<Data>(std::move(text))) {}
    Text(std::string_view text) : Text(std::string(text)) {}
    Text(const char* text) : Text(std::string(text)) {}

    const std::string& str() const { return _data ? _data->text : empty(); }
    operator std::string_view() const { return str(); }
    bool operator==(const Text& other) const { return _data == other._data || str() == other.str(); }
    bool operator==(std::string_view other) const { return str() == other; }
    bool operator==(const char* other) const { return str() == other; }

private:
    friend class Value;
    struct Data : RefCounted {
        explicit Data(std::string text) : text(std::move(text)) {}
        std::string text;
    };
    static const std::string& empty();
    Ref<Data> _data;
};

/// A list of dynamic values, shared by reference: two arrays are equal only when they are the same one.
class Array : public RefCounted {
public:
    std::vector<Value> items;
};

/// Raw bytes, shared by reference.
class Bytes : public RefCounted {
public:
    Bytes() = default;
    explicit Bytes(std::vector<std::uint8_t> data) : data(std::move(data)) {}
    std::vector<std::uint8_t> data;
};

class Dictionary;

/// A value whose kind is known only at run time: message contents, event data, stored settings.
/// Reading a value as another kind converts it as an assignment would; reading a part of something that has no such
/// part gives an absent value, so replies can be read without asking first.
class Value {
public:
    enum class Kind : std::uint8_t { Absent, Null, Boolean, Integer, Number, Text, Array, Dictionary, Bytes, Object };

    Value() noexcept : _kind(Kind::Absent) {}
    Value(std::nullptr_t) noexcept : _kind(Kind::Null) {}
    Value(std::same_as<bool> auto value) noexcept : _kind(Kind::Boolean) { _data.boolean = value; }
    Value(std::int32_t value) noexcept : _kind(Kind::Integer) { _data.integer = value; }
    Value(double value) noexcept : _kind(Kind::Number) { _data.number = value; }
    template <std::integral T>
        requires(!std::same_as<T, bool> && !std::same_as<T, std::int32_t>)
    Value(T value) noexcept : Value(fromWide(static_cast<double>(value), std::in_range<std::int32_t>(value))) {}
    Value(const char* text) : Value(engine::Text(text)) {}
    Value(std::string text) : Value(engine::Text(std::move(text))) {}
    Value(std::string_view text) : Value(engine::Text(text)) {}
    Value(engine::Text text);
    template <std::derived_from<RefCounted> T>
    Value(const Ref<T>& object) : Value(object.get()) {}
    template <std::derived_from<RefCounted> T>
    Value(T* object) : Value(object, kindOf<T>()) {}

    Value(const Value& other) noexcept : _kind(other._kind), _data(other._data) {
        if (isShared())
            intrusive_ptr_add_ref(_data.object);
    }
    Value(Value&& other) noexcept : _kind(std::exchange(other._kind, Kind::Absent)), _data(other._data) {}
    Value& operator=(Value other) noexcept {
        std::swap(_kind, other._kind);
        std::swap(_data, other._data);
        return *this;
    }
    ~Value() {
        if (isShared())
            intrusive_ptr_release(_data.object);
    }

    /// A new dictionary: `Value::dictionary({{"id", 5}, {"name", "Ann"}})`.
    static Value dictionary(std::initializer_list<std::pair<std::string_view, Value>> fields = {});
    static Value array(std::vector<Value> items = {});

    Kind kind() const { return _kind; }
    bool isAbsent() const { return _kind == Kind::Absent; }
    /// True for null and for absent.
    bool isNull() const { return _kind <= Kind::Null; }
    bool isNumber() const { return _kind == Kind::Integer || _kind == Kind::Number; }
    bool isText() const { return _kind == Kind::Text; }

    /// False for absent, null, false, 0, not-a-number and the empty text.
    bool toBool() const;
    /// The whole part, wrapped at 32 bits; 0 for what is no number.
    std::int32_t toInt() const;
    std::uint32_t toUint() const { return static_cast<std::uint32_t>(toInt()); }
    /// Not-a-number for text that holds none and for absent; 0 for null and the empty text.
    double toNumber() const;
    /// Decimal without superfluous zeros; empty for null and absent.
    std::string toText() const;
    /// The text without a copy; empty when the value is no text.
    const std::string& text() const;

    Array* asArray() const;
    Dictionary* asDictionary() const;
    Bytes* asBytes() const;
    /// The object held, when it is a `T`; else null.
    template <std::derived_from<RefCounted> T>
    Ref<T> as() const {
        return isShared() && _kind != Kind::Text ? Ref<T>(dynamic_cast<T*>(const_cast<RefCounted*>(_data.object)))
                                                 : Ref<T>();
    }

    /// Field of a dictionary or entry of an array; absent when there is none.
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& operator[](std::size_t index) const;
    const Value& operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }
    /// Number of entries of an array or dictionary; 0 otherwise.
    std::size_t size() const;

    /// Same kind and value; shared things are equal when they are the same one.
    bool operator==(const Value& other) const;
    /// Also the number 5 and the text "5", true and 1, null and absent.
    bool looselyEquals(const Value& other) const;

private:
    static Value fromWide(double value, bool fitsInteger) {
        return fitsInteger ? Value(static_cast<std::int32_t>(value)) : Value(value);
    }
    template <class T>
    static constexpr Kind kindOf();
    /// An object of a kind that only run time knows is given as `Kind::Object`.
    Value(const RefCounted* object, Kind kind);
    bool isShared() const { return _kind >= Kind::Text; }

    Kind _kind;
    union Data {
        bool boolean;
        std::int32_t integer;
        double number;
        const RefCounted* object;
    } _data{};
};

/// A dynamic record: text keys to values in the order in which they were set. Shared by reference.
class Dictionary : public RefCounted {
public:
    struct Field {
        Text key;
        Value value;
    };

    const Value& get(std::string_view key) const;
    bool has(std::string_view key) const { return find(key) != nullptr; }
    void set(Text key, Value value);
    void remove(std::string_view key);

    std::vector<Field> fields;

private:
    const Field* find(std::string_view key) const;
};

template <class T>
constexpr Value::Kind Value::kindOf() {
    if constexpr (std::derived_from<T, engine::Array>)
        return Kind::Array;
    else if constexpr (std::derived_from<T, engine::Dictionary>)
        return Kind::Dictionary;
    else if constexpr (std::derived_from<T, engine::Bytes>)
        return Kind::Bytes;
    else
        return Kind::Object;
}

/// Shortest decimal text that reads back as the same number, with the noise of binary fractions rounded off:
/// 58 * 0.8 gives "46.4".
std::string numberToText(double value);

/// With exactly so many decimals, halves rounded up: a rate of 12.25 with one decimal reads "12.3".
std::string numberToText(double value, int decimals);

/// What a 32-bit integer variable holds after this number is assigned to it.
std::int32_t numberToInt(double value);

/// The number that the text spells as a whole, white space around it ignored; not-a-number when it spells none.
double textToNumber(std::string_view text);

/// The decimal number with fraction and exponent that the text begins with; not-a-number when it begins with none.
double leadingNumber(std::string_view text);

/// The same for whole numbers, decimal or "0x" hexadecimal: "2.4" and "2W" give 2.
double leadingInteger(std::string_view text);

}
