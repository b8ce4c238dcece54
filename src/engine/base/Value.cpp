/*
 * Implements the dynamic value, the dictionary behind its named fields, and the conversions
 * between numbers and text. A value holds either a plain number or boolean or one counted
 * reference to a shared object, and its kind decides which member of the union may be read.
 * Lookups that fail end at one common absent value, which allows chained reading without checks.
 * Number reading goes through `Digits`, which strips space and sign, and `read`, which consumes
 * the number and leaves the rest for the caller to judge.
 */
#include "engine/base/Value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>

namespace engine {

namespace {

// Lookups return references, so a miss needs an object that outlives the call.
const Value absent;

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view space = " \t\r\n\v\f";
    const auto first = text.find_first_not_of(space);
    if (first == std::string_view::npos)
        return {};
    return text.substr(first, text.find_last_not_of(space) - first + 1);
}

/// Text without white space and sign in front. The library's own number reading would also take "inf", "nan" and a
/// second sign, so what remains counts only when it begins like a number.
struct Digits {
    explicit Digits(std::string_view source) : text(trimmed(source)) {
        negative = text.starts_with('-');
        if (negative || text.starts_with('+'))
            text.remove_prefix(1);
        // A leading point is skipped for this check, so ".5" is judged by its "5", while "." alone
        // leaves nothing and is refused.
        const std::string_view start = text.substr(text.starts_with('.'), 1);
        if (start.empty() || !std::isdigit(static_cast<unsigned char>(start[0])))
            text = {};
    }

    std::string_view text;
    bool negative;
};

/// The decimal number at the start of the text; `end` is set behind it. The phones' library has no std::from_chars for
/// fractions. strtod takes more than a number of ours, such as "0x1p3", so it never sees the rest.
double readDecimal(std::string_view text, const char*& end) {
    // strtod needs a terminated text, hence the copy. For "12px" it holds "12"; for "0x1p3" it
    // holds "0".
    const std::string number(text.substr(0, text.find_first_not_of("0123456789.eE+-")));
    char* rest = nullptr;
    const double value = std::strtod(number.c_str(), &rest);
    // The distance read in the copy is carried over to the caller's text, since `rest` points into
    // a string that ends with this function.
    end = text.data() + (rest - number.c_str());
    return value;
}

/// Reads the number at the start of the digits and moves them on behind it; without a base, one with a fraction.
double read(Digits& digits, int base = 0) {
    const char* const end = digits.text.data() + digits.text.size();
    const char* rest = digits.text.data();
    double value = 0;
    if (base == 0) {
        value = readDecimal(digits.text, rest);
    } else {
        std::uint64_t whole = 0;
        rest = std::from_chars(rest, end, whole, base).ptr;
        value = static_cast<double>(whole);
    }
    // Nothing was consumed, as with "0x" when no digit follows the prefix.
    if (rest == digits.text.data())
        return std::numeric_limits<double>::quiet_NaN();
    // What is left over tells the caller whether the text was a number as a whole.
    digits.text = {rest, end};
    return digits.negative ? -value : value;
}

bool skipHexPrefix(Digits& digits) {
    const bool isHex = digits.text.starts_with("0x") || digits.text.starts_with("0X");
    if (isHex)
        digits.text.remove_prefix(2);
    return isHex;
}

}

// Created on first use, so the returned reference is valid even while other globals are being
// initialized.
const std::string& Text::empty() {
    static const std::string none;
    return none;
}

Value::Value(engine::Text text) : _kind(Kind::Text) {
    // A value of kind Text must hold an object: `text()` and the reference counting use the
    // pointer without a null check.
    if (!text._data)
        text = engine::Text(std::string());
    // Detaching hands over the reference that `text` owned, so the count stays as it is and the
    // destructor of this value releases it.
    _data.object = text._data.detach();
}

// A null pointer becomes the kind Null, which keeps the rule that every shared kind has an object
// to count.
Value::Value(const RefCounted* object, Kind kind) : _kind(object ? kind : Kind::Null) {
    if (!object)
        return;
    _data.object = object;
    intrusive_ptr_add_ref(object);
}

Value Value::dictionary(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    auto result = make<Dictionary>();
    result->fields.reserve(fields.size());
    // Going through `set` means that a repeated key keeps its first place and takes its last
    // value.
    for (const auto& [key, value] : fields)
        result->set(key, value);
    return result;
}

Value Value::array(std::vector<Value> items) {
    auto result = make<engine::Array>();
    result->items = std::move(items);
    return result;
}

bool Value::toBool() const {
    switch (_kind) {
    case Kind::Absent:
    case Kind::Null:
        return false;
    case Kind::Boolean:
        return _data.boolean;
    case Kind::Integer:
        return _data.integer != 0;
    case Kind::Number:
        return _data.number != 0 && !std::isnan(_data.number);
    case Kind::Text:
        // Only the length matters here: the texts "0" and "false" are both true.
        return !text().empty();
    default:
        return true;
    }
}

std::int32_t Value::toInt() const {
    // Other kinds go through the number, so the text "3000000000" wraps to -1294967296.
    return _kind == Kind::Integer ? _data.integer : numberToInt(toNumber());
}

double Value::toNumber() const {
    switch (_kind) {
    case Kind::Null:
        return 0;
    case Kind::Boolean:
        return _data.boolean;
    case Kind::Integer:
        return _data.integer;
    case Kind::Number:
        return _data.number;
    case Kind::Text:
        // Blank text is 0 here, although `textToNumber` itself gives not-a-number for it.
        return trimmed(text()).empty() ? 0 : textToNumber(text());
    default:
        return std::numeric_limits<double>::quiet_NaN();
    }
}

std::string Value::toText() const {
    switch (_kind) {
    case Kind::Absent:
    case Kind::Null:
        return {};
    case Kind::Boolean:
        return _data.boolean ? "true" : "false";
    case Kind::Integer:
        return std::to_string(_data.integer);
    case Kind::Number:
        return numberToText(_data.number);
    case Kind::Text:
        return text();
    case Kind::Array: {
        std::string joined;
        // The address check is needed because `joined` can still be empty after the first item:
        // null followed by 5 gives ",5", not "5".
        for (const Value& item : asArray()->items)
            joined += (joined.empty() && &item == &asArray()->items.front() ? "" : ",") + item.toText();
        return joined;
    }
    default:
        return "[object]";
    }
}

const std::string& Value::text() const {
    return _kind == Kind::Text ? static_cast<const engine::Text::Data*>(_data.object)->text : engine::Text::empty();
}

Array* Value::asArray() const {
    return _kind == Kind::Array ? static_cast<engine::Array*>(const_cast<RefCounted*>(_data.object)) : nullptr;
}

Dictionary* Value::asDictionary() const {
    return _kind == Kind::Dictionary ? static_cast<engine::Dictionary*>(const_cast<RefCounted*>(_data.object))
                                     : nullptr;
}

Bytes* Value::asBytes() const {
    return _kind == Kind::Bytes ? static_cast<engine::Bytes*>(const_cast<RefCounted*>(_data.object)) : nullptr;
}

const Value& Value::operator[](std::string_view key) const {
    const Dictionary* dictionary = asDictionary();
    // The result refers into the dictionary's field list, so do not keep it across a `set` or
    // `remove`, which may move or erase the field.
    return dictionary ? dictionary->get(key) : absent;
}

const Value& Value::operator[](std::size_t index) const {
    const engine::Array* array = asArray();
    // A negative `int` index arrives here as a huge unsigned number and fails the bounds check,
    // giving the absent value.
    return array && index < array->items.size() ? array->items[index] : absent;
}

std::size_t Value::size() const {
    if (const engine::Array* array = asArray())
        return array->items.size();
    const Dictionary* dictionary = asDictionary();
    return dictionary ? dictionary->fields.size() : 0;
}

bool Value::operator==(const Value& other) const {
    // Integer and Number are one family: 5 equals 5.0. Not-a-number is unequal even to itself.
    if (isNumber() && other.isNumber())
        return toNumber() == other.toNumber();
    if (_kind != other._kind)
        return false;
    switch (_kind) {
    case Kind::Absent:
    case Kind::Null:
        return true;
    case Kind::Boolean:
        return _data.boolean == other._data.boolean;
    case Kind::Text:
        return text() == other.text();
    default:
        return _data.object == other._data.object;
    }
}

bool Value::looselyEquals(const Value& other) const {
    // Handled before any conversion, because null converts to 0 and would otherwise equal 0, false
    // and the empty text.
    if (isNull() || other.isNull())
        return isNull() && other.isNull();
    if (_kind == other._kind || _kind > Kind::Text || other._kind > Kind::Text)
        return *this == other;
    // What remains mixes booleans, numbers and text. True and "1" both become 1 and are equal;
    // "abc" becomes not-a-number and equals nothing.
    return toNumber() == other.toNumber();
}

const Dictionary::Field* Dictionary::find(std::string_view key) const {
    const auto found = std::ranges::find_if(fields, [&](const Field& field) { return field.key == key; });
    return found == fields.end() ? nullptr : &*found;
}

const Value& Dictionary::get(std::string_view key) const {
    const Field* field = find(key);
    return field ? field->value : absent;
}

void Dictionary::set(Text key, Value value) {
    // An existing field is overwritten in place, so changing a value does not alter the order of
    // the keys. The cast is sound because this method is not const and owns the list.
    if (const Field* field = find(key))
        const_cast<Field*>(field)->value = std::move(value);
    else
        fields.push_back({std::move(key), std::move(value)});
}

void Dictionary::remove(std::string_view key) {
    std::erase_if(fields, [&](const Field& field) { return field.key == key; });
}

std::string numberToText(double value) {
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value > 0 ? "Infinity" : "-Infinity";
    // Negative zero also compares equal to 0 and so loses its sign.
    if (value == 0)
        return "0";
    // Fifteen digits are what a double carries for sure; the shortest text of that rounded number has no noise. Whole
    // numbers have none: some are the numbers of accounts, and longer.
    char digits[40];
    double clean = value;
    if (value != std::trunc(value)) {
        // One digit before the point and 14 behind it make fifteen: 0.1 + 0.2 is written as
        // 3.00000000000000e-01 and read back as 0.3.
        const auto rounded = std::to_chars(digits, digits + sizeof digits, value, std::chars_format::scientific, 14);
        const char* end = nullptr;
        clean = readDecimal({digits, rounded.ptr}, end);
    }
    const double size = std::abs(clean);
    // Plain notation is kept from 0.000001 up to, but not including, 1e21. Beyond that an exponent
    // is used, which also keeps the text short enough for the buffer.
    const auto format = size >= 1e21 || size < 1e-6 ? std::chars_format::scientific : std::chars_format::fixed;
    return {digits, std::to_chars(digits, digits + sizeof digits, clean, format).ptr};
}

std::string numberToText(double value, int decimals) {
    constexpr double longestFixed = 1e21;
    // Written as a negation so that not-a-number, for which every comparison is false, takes this
    // way out as well.
    if (!(std::abs(value) < longestFixed))
        return numberToText(value);
    // For 12.25 with one decimal, the unit is 10: 122.5 rounds to 123 and gives 12.3. Halves move
    // away from zero, so -12.25 gives -12.3.
    const double unit = std::pow(10, decimals);
    // Adding 0 takes the sign off a negative zero.
    const double rounded = std::round(value * unit) / unit + 0.0;
    char digits[64];
    return {digits, std::to_chars(digits, digits + sizeof digits, rounded, std::chars_format::fixed, decimals).ptr};
}

std::int32_t numberToInt(double value) {
    if (!std::isfinite(value))
        return 0;
    // The remainder lies within 32 bits plus sign, so the cast to 64 bits cannot overflow; the
    // unsigned cast then wraps it. 4294967301 gives 5, and -1 stays -1.
    const double wrapped = std::fmod(std::trunc(value), 4294967296.0);
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(static_cast<std::int64_t>(wrapped)));
}

double textToNumber(std::string_view text) {
    Digits digits(text);
    // The prefix is removed while the arguments are evaluated; `read` holds the digits by
    // reference and therefore starts behind it.
    const double value = read(digits, skipHexPrefix(digits) ? 16 : 0);
    // Anything left over spoils the number: "12px" is not-a-number here, but 12 for
    // `leadingNumber`.
    return digits.text.empty() ? value : std::numeric_limits<double>::quiet_NaN();
}

double leadingNumber(std::string_view text) {
    Digits digits(text);
    return read(digits);
}

double leadingInteger(std::string_view text) {
    Digits digits(text);
    // "0x1F" gives 31. With base 10 the reading stops at a point, so ".5" yields not-a-number.
    return read(digits, skipHexPrefix(digits) ? 16 : 10);
}

}
