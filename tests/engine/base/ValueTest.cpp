/*
 * Pins down how a Value converts between kinds, compares and answers for parts it does not have.
 * Conversions and number texts run through tables, so a new rule needs one more row. The later
 * tests build arrays and dictionaries, because there identity and shared contents matter more than
 * the text a value shows.
 */
#include "engine/base/Value.h"

#include <cmath>

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Value, ConvertsToEveryKind) {
    struct Case {
        Value value;
        bool truth;
        int integer;
        double number;
        const char* text;
    };
    // Integers lose their fraction and wrap at 2^32, so 3e9 gives 3000000000 - 4294967296 =
    // -1294967296, and NaN gives 0. A text is a number only if the whole of it is one, apart from
    // blanks around it: "12 apples" is NaN, yet true because it is not empty.
    const Case cases[] = {
        {Value(), false, 0, NAN, ""},
        {nullptr, false, 0, 0, ""},
        {true, true, 1, 1, "true"},
        {0, false, 0, 0, "0"},
        {-7, true, -7, -7, "-7"},
        {NAN, false, 0, NAN, "NaN"},
        {-2.9, true, -2, -2.9, "-2.9"},
        {4294967297.0, true, 1, 4294967297.0, "4294967297"},
        {4294967295u, true, -1, 4294967295.0, "4294967295"},
        {3e9, true, -1294967296, 3e9, "3000000000"},
        {"", false, 0, 0, ""},
        {" 12 ", true, 12, 12, " 12 "},
        {"0x10", true, 16, 16, "0x10"},
        {"12 apples", true, 0, NAN, "12 apples"},
        {"inf", true, 0, NAN, "inf"},
        {"0x-1", true, 0, NAN, "0x-1"},
        {Value::array({1, nullptr, "a"}), true, 0, NAN, "1,,a"},
    };
    for (const Case& test : cases) {
        EXPECT_EQ(test.value.toBool(), test.truth) << test.text;
        EXPECT_EQ(test.value.toInt(), test.integer) << test.text;
        EXPECT_EQ(test.value.toText(), test.text);
        // NaN is unequal to itself, so EXPECT_EQ would fail on the very rows that expect it.
        if (std::isnan(test.number))
            EXPECT_TRUE(std::isnan(test.value.toNumber())) << test.text;
        else
            EXPECT_EQ(test.value.toNumber(), test.number) << test.text;
    }
}

TEST(Value, NumberTextsHaveNoNoise) {
    // Binary fractions carry a tiny error that must not show: 0.1 + 0.2 is really
    // 0.30000000000000004. Rounding must still keep the 16 digits of 9007199254740991.
    const std::pair<double, const char*> cases[] = {{58 * 0.8, "46.4"},
                                                    {0.1 + 0.2, "0.3"},
                                                    {12.345, "12.345"},
                                                    {1.5, "1.5"},
                                                    {100, "100"},
                                                    {-0.0, "0"},
                                                    {123456789012., "123456789012"},
                                                    {9007199254740991, "9007199254740991"},
                                                    {1e21, "1e+21"},
                                                    {0.000001, "0.000001"},
                                                    {INFINITY, "Infinity"}};
    for (const auto& [number, text] : cases)
        EXPECT_EQ(numberToText(number), text);

    // Halves round away from zero, so 12.25 becomes "12.3" and 2.5 becomes "3", where printf would
    // give 12.2 and 2. A negative number that rounds to zero loses its sign.
    const std::tuple<double, int, const char*> rates[] = {{33, 2, "33.00"},       {12.25, 1, "12.3"},  {2.5, 0, "3"},
                                                          {0.1 + 0.2, 2, "0.30"}, {-0.001, 2, "0.00"}, {NAN, 1, "NaN"}};
    for (const auto& [number, decimals, text] : rates)
        EXPECT_EQ(numberToText(number, decimals), text);
}

TEST(Value, LooseEqualityConvertsSimpleValuesOnly) {
    const Value list = Value::array({5});
    struct Case {
        Value left, right;
        bool loose, strict;
    };
    // Two texts compare as texts, so "05" is not "5" although both read as 5. Arrays are equal
    // only by identity: the same list matches itself but not another one holding 5.
    const Case cases[] = {
        {5, "5", true, false},      {5, 5.0, true, true},
        {true, 1, true, false},     {nullptr, Value(), true, false},
        {nullptr, 0, false, false}, {"", 0, true, false},
        {"05", "5", false, false},  {"x", NAN, false, false},
        {list, list, true, true},   {list, Value::array({5}), false, false},
        {list, "5", false, false},  {"5", 5, true, false},
    };
    for (const Case& test : cases) {
        // Both orders are checked, since the result must not depend on which side gets converted.
        EXPECT_EQ(test.left.looselyEquals(test.right), test.loose) << test.left.toText() << " " << test.right.toText();
        EXPECT_EQ(test.right.looselyEquals(test.left), test.loose) << test.right.toText() << " " << test.left.toText();
        EXPECT_EQ(test.left == test.right, test.strict) << test.left.toText() << " " << test.right.toText();
    }
}

TEST(Value, MissingPartsAreAbsent) {
    const Value value = Value::dictionary({{"list", Value::array({1, 2})}, {"none", nullptr}, {"list2", 1}});
    EXPECT_EQ(value["list"][1], Value(2));
    EXPECT_TRUE(value["list"][2].isAbsent());
    EXPECT_TRUE(value["list"][-1].isAbsent());
    // An absent part can be indexed further, so a long path needs no check at each step.
    EXPECT_TRUE(value["other"]["deeper"][3].isAbsent());
    EXPECT_FALSE(value["none"].isAbsent());
    // The dictionary is reached by reference, so changes made through it show in the const value.
    Dictionary& dictionary = *value.asDictionary();
    dictionary.set("none", 5);
    dictionary.remove("list");
    EXPECT_EQ(value["none"], Value(5));
    EXPECT_EQ(value.size(), 2u);
}

}
}
