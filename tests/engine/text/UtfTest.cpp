/*
 * Checks that UTF-8 text is counted and cut in 16-bit units, walked in both directions, and read
 * to its end even where its bytes are broken.
 */
#include "engine/text/Utf.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Utf, CountsAndCutsIn16BitUnits) {
    const std::string text = "a龙😀b";
    EXPECT_EQ(utf::length16(text), 5u);
    EXPECT_EQ(utf::substring16(text, 0, 2), "a龙");
    // The emoji fills units 2 and 3, so a cut after three units would split it and leaves it out.
    EXPECT_EQ(utf::substring16(text, 0, 3), "a龙") << "half an emoji is none";
    EXPECT_EQ(utf::substring16(text, 2, 2), "😀");
    EXPECT_EQ(utf::substring16(text, 4), "b");
    EXPECT_EQ(utf::substring16(text, 9), "");
}

TEST(Utf, WalksBothWaysAndWritesWhatItRead) {
    const std::string text = "aé龙😀";
    std::string copy;
    std::vector<std::size_t> starts;
    for (std::size_t position = 0; position < text.size();) {
        starts.push_back(position);
        // next() moves position past the character it returns, so the loop has no step of its own.
        utf::append(copy, utf::next(text, position));
    }
    EXPECT_EQ(copy, text);
    // starts holds 0, 1, 3 and 6, and is used up from its end.
    for (std::size_t position = text.size(); position > 0; starts.pop_back()) {
        position = utf::previous(text, position);
        EXPECT_EQ(position, starts.back());
    }
}

TEST(Utf, ReadsBrokenTextToItsEnd) {
    struct {
        std::string text;
        std::size_t length;
    } const cases[] = {
        {"\xE9\xBE", 2},         // cut off
        {"\x80z", 2},            // starts in the middle
        {"\xC0\xAF", 2},         // a slash in disguise
        {"\xED\xA0\x80", 3},     // half a pair
        {"\xF5\x80\x80\x80", 4}, // beyond the last character
        {"\xE9龙", 2},
    };
    // A byte that fits nowhere counts as one unit: in the last case E9 gives one and the whole
    // dragon another.
    for (const auto& [text, length] : cases) {
        EXPECT_EQ(utf::length16(text), length);
        std::size_t position = 0;
        EXPECT_EQ(utf::next(text, position), utf::replacement);
    }
}
