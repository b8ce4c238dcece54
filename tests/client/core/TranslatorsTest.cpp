/*
 * Checks by fixed examples how the translators write font tags, strip tags from typed text and
 * print seconds as a clock.
 */
#include "core/Translators.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

TEST(HtmlTranslator, WritesColoursWithoutLeadingZeros) {
    EXPECT_EQ(HtmlTranslator::toFormat("blue", 255), "<font color='#ff'>blue</font>");
    EXPECT_EQ(HtmlTranslator::toFormat("red", 16711680, 20), "<font color='#ff0000' size='20'>red</font>");
}

TEST(HtmlTranslator, TakesTagsAndLoneBracketsOutOfWhatPlayersType) {
    // Without a closing bracket, the < of "a < b" goes alone and leaves two spaces.
    for (const auto& [typed, clean] :
         {std::pair{"<b>word</b>", "word"}, {"a < b", "a  b"}, {"1<2>3", "13"}, {"<>x>", "x"}, {"<", ""}})
        EXPECT_EQ(HtmlTranslator::deleteHtmlCode(typed), clean) << typed;
}

TEST(StringTranslator, CountsDown) {
    // 3725 is 1 hour, 2 minutes and 5 seconds; 59.9 loses its fraction, and 100 hours take three
    // digits.
    for (const auto& [seconds, text] :
         {std::pair{3725.0, "01:02:05"}, {59.9, "00:00:59"}, {360000.0, "100:00:00"}, {0.0, "00:00:00"}})
        EXPECT_EQ(StringTranslator::formatTime(seconds), text);
}

}
