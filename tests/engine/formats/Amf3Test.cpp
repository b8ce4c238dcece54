/*
 * Checks the AMF3 reader and writer, first with exact bytes and then with values sent through
 * both. Hand-made data is compared as JSON text, while kinds that JSON cannot tell apart, such as
 * null and absent or bytes, go through `roundTrip`. The last tests build data that is deep, cut
 * short or larger than it claims, and expect a `FormatError` for each.
 */
#include "engine/formats/Amf3.h"

#include "engine/base/Record.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"

#include <cmath>

#include <gtest/gtest.h>

namespace engine {
namespace {

using Data = std::vector<std::uint8_t>;

Value roundTrip(const Value& value) {
    return amf3::decode(amf3::encode(value));
}

// Holds further records of its own type, so one value covers the class name, a plain field and
// nested typed objects.
struct Move : Record {
    static constexpr std::string_view className = "com.vo.test.Move";
    std::int32_t x;
    std::vector<Ref<Move>> next;
};
// Boost.Describe knows only the members listed here; their names are the keys under which the
// decoded dictionary is read below.
BOOST_DESCRIBE_STRUCT(Move, (Record), (x, next))

TEST(Amf3, WritesNumbersInAsFewBytesAsTheyNeed) {
    struct Case {
        Value value;
        Data data;
    };
    // An integer takes seven bits a byte, and eight in a fourth byte, so the length changes at
    // 128, 16384 and 2097152. For 128 that is 0x81 0x00: a one in the upper group, nothing in the
    // lower. Only 29 bits with sign fit, -268435456 to 268435455; one more goes out as a double,
    // while 5.0 is whole and goes out as an integer.
    const Case cases[] = {
        {0, {4, 0}},
        {127, {4, 0x7F}},
        {128, {4, 0x81, 0x00}},
        {16383, {4, 0xFF, 0x7F}},
        {16384, {4, 0x81, 0x80, 0x00}},
        {2097151, {4, 0xFF, 0xFF, 0x7F}},
        {2097152, {4, 0x80, 0xC0, 0x80, 0x00}},
        {268435455, {4, 0xBF, 0xFF, 0xFF, 0xFF}},
        {-1, {4, 0xFF, 0xFF, 0xFF, 0xFF}},
        {-268435456, {4, 0xC0, 0x80, 0x80, 0x00}},
        {268435456, {5, 0x41, 0xB0, 0, 0, 0, 0, 0, 0}},
        {5.0, {4, 5}},
        {0.5, {5, 0x3F, 0xE0, 0, 0, 0, 0, 0, 0}},
    };
    for (const Case& test : cases) {
        EXPECT_EQ(amf3::encode(test.value), test.data) << test.value.toText();
        EXPECT_EQ(amf3::decode(test.data), test.value) << test.value.toText();
    }
}

TEST(Amf3, ReadsWhatServersWrite) {
    struct Case {
        const char* what;
        Data data;
        const char* json;
    };
    // The lowest bit of a header tells a thing given in place (1) from a reference (0), and the
    // rest is its length or index: 5 is two items or letters, 2 is reference 1. Texts, objects and
    // traits are counted in separate tables. In "the same object twice" the outer list is object
    // 0, so the repeated object is 1 and is written as 2.
    const Case cases[] = {
        {"undefined", {0}, "null"},
        {"text twice, by reference", {9, 5, 1, 6, 5, 'a', 'b', 6, 0}, R"(["ab","ab"])"},
        {"empty texts take no place in the table", {9, 7, 1, 6, 1, 6, 3, 'a', 6, 0}, R"(["","a","a"])"},
        {"list with names only", {9, 1, 3, 'a', 4, 1, 1}, R"({"a":1})"},
        {"list with names and items", {9, 3, 3, 'a', 4, 1, 1, 4, 2}, R"({"a":1,"0":2})"},
        {"dynamic objects sharing traits",
         {9, 5, 1, 10, 0x0B, 1, 3, 'a', 4, 1, 1, 10, 1, 0, 4, 2, 1},
         R"([{"a":1},{"a":2}])"},
        {"object of an unknown class with fixed and free fields",
         {10, 0x1B, 3, 'C', 3, 'x', 4, 1, 3, 'y', 4, 2, 1},
         R"({"x":1,"y":2})"},
        {"the same object twice", {9, 5, 1, 10, 0x0B, 1, 3, 'a', 2, 1, 10, 2}, R"([{"a":false},{"a":false}])"},
        {"object inside itself", {9, 3, 1, 9, 0}, "[null]"},
        {"date", {8, 1, 0x40, 0x59, 0, 0, 0, 0, 0, 0}, "100"},
        {"XML", {11, 9, '<', 'a', '/', '>'}, R"("<a/>")"},
        {"vector of integers", {13, 5, 0, 0xFF, 0xFF, 0xFF, 0xFE, 0, 0, 0, 1}, "[-2,1]"},
        {"vector of unsigned", {14, 3, 0, 0xFF, 0xFF, 0xFF, 0xFF}, "[4294967295]"},
        {"vector of doubles", {15, 3, 0, 0x3F, 0xE0, 0, 0, 0, 0, 0, 0}, "[0.5]"},
        {"vector of objects", {16, 3, 0, 3, 'C', 3}, "[true]"},
        {"map, whose object keys are left out", {17, 5, 0, 4, 7, 3, 9, 1, 1, 2}, R"({"7":true})"},
        {"only the first value", {3, 0xFF}, "true"},
    };
    for (const Case& test : cases)
        EXPECT_EQ(json::write(amf3::decode(test.data)), json::write(json::parse(test.json))) << test.what;
}

TEST(Amf3, KeepsKindsAndSharedThings) {
    const Value bytes = make<Bytes>(Data{0, 255});
    const Value inner = Value::dictionary({{"name", "牌"}, {"", 1}, {"none", nullptr}, {"open", false}, {"x", 1.25}});
    // The same dictionary goes in twice, so the second one can be written as a reference.
    const Value result = roundTrip(Value::array({inner, inner, bytes, Value(), NAN, "name"}));
    EXPECT_EQ(result.size(), 6u);
    EXPECT_EQ(result[0], result[1]);
    // Four of the five entries come back: an empty name marks the end of the named entries in
    // AMF3, so the one under "" cannot be written.
    EXPECT_EQ(result[0].size(), 4u);
    EXPECT_EQ(result[0]["name"], Value("牌"));
    EXPECT_EQ(result[0]["none"].kind(), Value::Kind::Null);
    EXPECT_EQ(result[0]["open"], Value(false));
    EXPECT_EQ(result[2].asBytes()->data, bytes.asBytes()->data);
    EXPECT_TRUE(result[3].isAbsent());
    // NaN is not equal to itself, so it cannot be compared like the others.
    EXPECT_TRUE(std::isnan(result[4].toNumber()));
}

TEST(Amf3, RecordsGoUnderTheirClassName) {
    const auto move = make<Move>();
    move->x = 3;
    move->next = {make<Move>(), make<Move>()};
    move->next[1]->x = 5;
    const Data data = amf3::encode(move);
    EXPECT_NE(ByteView(data).asText().find("com.vo.test.Move"), std::string::npos);

    const Value plain = amf3::decode(data);
    EXPECT_EQ(plain["next"][1]["x"], Value(5));
    // The same bytes give dictionaries by default and records only when asked for.
    const auto record = amf3::decode(data, amf3::TypedObjects::AsRecords).as<Move>();
    ASSERT_TRUE(record);
    EXPECT_EQ(record->next[1]->x, 5);
}

/// Objects that each hold the one before, once or more often: every one is nested only a little, together they are a
/// deep chain.
Data chain(int length, int times = 1) {
    // `high` and `low` split a header into two bytes of seven bits, enough for lengths up to 8191.
    // Small numbers are padded: reference 1 becomes 0x80 0x02, which reads as 2.
    const auto high = [](int header) { return static_cast<std::uint8_t>(0x80 | header >> 7); };
    const auto low = [](int header) { return static_cast<std::uint8_t>(header & 0x7F); };
    const int size = length << 1 | 1;
    // The list opens with an object that brings the traits and the name "a", whose value is null.
    // Later objects refer to both by index 0.
    Data data{9, high(size), low(size), 1, 10, 0x0B, 1, 3, 'a', 1, 1};
    for (int i = 1; i < length; ++i) {
        data.insert(data.end(), {10, 1});
        // The list itself is object 0, so index `i` is the object just before the one being
        // written. With `times` above one the same name is given repeatedly.
        for (int j = 0; j < times; ++j)
            data.insert(data.end(), {0, 10, high(i << 1), low(i << 1)});
        data.push_back(1);
    }
    return data;
}

TEST(Amf3, DeepAndMalformedDataIsAnError) {
    EXPECT_EQ(amf3::decode(chain(70)).size(), 70u);
    Data nested;
    // Each round opens a list of one item whose item is the next list, so reading it level by
    // level goes 100,000 deep.
    for (int i = 0; i < 100'000; ++i)
        nested.insert(nested.end(), {9, 3, 1});
    // `chain(70, 2)` is no deeper than the chain accepted above, but each object leads twice to
    // the one before, so 2^69 ways lead from the last to the first. The final case has as many
    // items as it claims, two million of them, and is refused all the same.
    const Data cases[] = {
        {},
        {18},
        {4, 0x80},
        {5, 0, 0},
        {6, 2},                                  // a text that is not there
        {6, 0xFF, 0xFF, 0xFF, 0xFF, 'a'},        // longer than the data
        {9, 0xFF, 0xFF, 0xFF, 0xFF, 1},          // more items than the data could hold
        {9, 2},                                  // an object that is not there
        {10, 5},                                 // traits that are not there
        {10, 7, 3, 'C'},                         // a format of its own
        {10, 0xFF, 0xFF, 0xFF, 0xFF, 1, 3, 'a'}, // more fields than the data could hold
        {13, 0xFF, 0xFF, 0xFF, 0xFF, 0},
        {12, 0xFF, 0xFF, 0xFF, 0xFF, 0},
        nested,
        chain(200),
        chain(70, 2),
        amf3::encode(Value::array(std::vector<Value>(2'000'000))),
    };
    // The loop variable is a reference into the array, so the distance from its start is the
    // number of the case.
    for (const Data& data : cases)
        EXPECT_THROW(amf3::decode(data), FormatError) << "case " << &data - cases;
}

}
}
