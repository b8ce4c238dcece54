/*
 * Converts between JSON text and Value by way of Boost.JSON's own tree. Reading lets the library
 * build the tree and then copies it into arrays and dictionaries; writing builds a tree from the
 * Value and has the library serialize it. Both directions recurse, and one depth limit holds for
 * both: the parser enforces it on the way in, a counter on the way out.
 */
#include "engine/formats/Json.h"

#include "engine/base/Record.h"
#include "engine/formats/FormatError.h"

#include <boost/json.hpp>

namespace engine::json {

namespace {

constexpr int maxDepth = 100;

Value fromJson(const boost::json::value& source) {
    switch (source.kind()) {
    case boost::json::kind::null:
        return nullptr;
    case boost::json::kind::bool_:
        return source.get_bool();
    case boost::json::kind::int64:
        return source.get_int64();
    case boost::json::kind::uint64:
        return source.get_uint64();
    case boost::json::kind::double_:
        return source.get_double();
    case boost::json::kind::string:
        return std::string_view(source.get_string());
    case boost::json::kind::array: {
        std::vector<Value> items;
        items.reserve(source.get_array().size());
        for (const auto& item : source.get_array())
            items.push_back(fromJson(item));
        return Value::array(std::move(items));
    }
    case boost::json::kind::object: {
        auto dictionary = make<Dictionary>();
        dictionary->fields.reserve(source.get_object().size());
        for (const auto& [key, value] : source.get_object())
            dictionary->fields.push_back({std::string_view(key), fromJson(value)});
        return dictionary;
    }
    }
    return {};
}

boost::json::value toJson(double number) {
    if (!std::isfinite(number))
        return nullptr;
    // Whole numbers as such: "3E9" is correct, yet not every reader takes it for an integer.
    constexpr double exact = 9007199254740992;
    // Up to this limit a double holds every whole number exactly, so the cast loses nothing: 3e9
    // is written as 3000000000, while 0.5 stays a double.
    if (number == std::trunc(number) && std::abs(number) <= exact)
        return static_cast<std::int64_t>(number);
    return number;
}

// Nothing remembers which values were visited. One that contains itself goes on until depth 101
// and throws there, and one held in two places is written out twice.
boost::json::value toJson(const Value& source, int depth = 0) {
    if (depth > maxDepth)
        throw FormatError("nested too deep for JSON");
    switch (source.kind()) {
    case Value::Kind::Boolean:
        return source.toBool();
    case Value::Kind::Integer:
        return source.toInt();
    case Value::Kind::Number:
        return toJson(source.toNumber());
    case Value::Kind::Text:
        return boost::json::string(source.text());
    case Value::Kind::Array: {
        boost::json::array array;
        for (const Value& item : source.asArray()->items)
            array.push_back(toJson(item, depth + 1));
        return array;
    }
    case Value::Kind::Dictionary: {
        boost::json::object object;
        // When a name occurs twice, the last value wins.
        for (const auto& [key, value] : source.asDictionary()->fields)
            object.insert_or_assign(key.str(), toJson(value, depth + 1));
        return object;
    }
    case Value::Kind::Object:
        if (const auto record = source.as<Record>())
            return toJson(record->toDictionary(), depth);
        return nullptr;
    default:
        return nullptr;
    }
}

}

Value parse(std::string_view text) {
    boost::json::error_code error;
    boost::json::parse_options options;
    options.max_depth = maxDepth;
    // With an error code given, malformed text is reported there and not by an exception of the
    // library, and empty text counts as malformed.
    const auto parsed = boost::json::parse({text.data(), text.size()}, error, {}, options);
    if (error)
        throw FormatError("not JSON: " + error.message());
    return fromJson(parsed);
}

std::string write(const Value& value) {
    return boost::json::serialize(toJson(value));
}

}
