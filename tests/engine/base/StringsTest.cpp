/*
 * Checks the string helpers against literal results, mostly at their edges: empty input,
 * neighbouring separators, unmatched braces and text beyond ASCII.
 */
#include "engine/base/Strings.h"

#include <gtest/gtest.h>

using namespace engine;

// Inserted text is not scanned again, so "{0}" filled with "{1}" stays "{1}". A placeholder
// without a matching value stays as written, even when its index is too long for an integer.
TEST(Strings, FillsPlaceholders) {
    struct {
        const char* text;
        std::vector<Value> values;
        const char* expected;
    } const cases[] = {
        {"{0} of {1}", {5, "ten"}, "5 of ten"},
        {"{1}{0}{1}", {"a", "b"}, "bab"},
        {"{0}", {"{1}", "b"}, "{1}"},
        {"{2} {} {x} {0", {"a"}, "{2} {} {x} {0"},
        {"{{0}}", {"a"}, "{a}"},
        {"{99999999999999999999999}", {"a"}, "{99999999999999999999999}"},
        {"", {}, ""},
    };
    for (const auto& [text, values, expected] : cases)
        EXPECT_EQ(fillPlaceholders(text, values), expected) << text;
}

TEST(Strings, JoinsWordsWithOneBlank) {
    EXPECT_EQ(joinWords({"Spend", "30", "Garnets"}), "Spend 30 Garnets");
    EXPECT_EQ(joinWords({"Spend ", "30", " Garnets"}), "Spend 30 Garnets");
    EXPECT_EQ(joinWords({"", "3", "", "cards"}), "3 cards");
}

TEST(Strings, ReplacesSplitsAndTrims) {
    EXPECT_EQ(replaceAll("a\\nb\\n", "\\n", "\n"), "a\nb\n");
    // The replacement contains the pattern, yet three letters become exactly six, because the
    // search goes on behind the inserted text.
    EXPECT_EQ(replaceAll("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(replaceAll("abc", "", "x"), "abc");
    EXPECT_EQ(split("1,,2,", ","), (std::vector<std::string>{"1", "", "2", ""}));
    EXPECT_EQ(split("", ","), std::vector<std::string>{""});
    EXPECT_EQ(trim("\t \u3000 龙 a\u3000\r\n"), "龙 a");
    EXPECT_EQ(trim(" \n "), "");
    EXPECT_EQ(toLowerAscii("ABZ龙É"), "abz龙É");
}
