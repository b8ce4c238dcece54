/*
 * Checks where text breaks into lines and where characters, carets and links lie, without drawing
 * anything. The helpers build a layout and write its lines as one string. Places in the text are
 * byte offsets, and a Chinese character has three bytes, whereas a line refers to its characters
 * by index. Most expected numbers are multiples of the text size, which is the width of a Chinese
 * character.
 */
#include "engine/text/TextLayout.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Chinese characters are as wide as the text is high, which makes widths easy to tell.
constexpr double size = 20;

// A wrap width of zero means no wrapping; lines then end just at line breaks.
TextLayout layOut(const std::string& text, double wrapWidth = 0, TextAlign align = TextAlign::Left) {
    const auto format = make<TextFormat>(size);
    return TextLayout(StyledText::plain(text, format.get()), wrapWidth, align, 0);
}

std::string lines(const TextLayout& layout) {
    std::string result;
    for (const TextLayout::Line& line : layout.lines()) {
        const auto& characters = layout.characters();
        // Turns the index of a character into its byte offset. A line may end behind the last
        // character, and then the length of the text serves.
        const auto offset = [&](std::size_t i) {
            return i < characters.size() ? characters[i].offset : layout.text().size();
        };
        result += (result.empty() ? "" : "|") +
                  layout.text().substr(offset(line.begin), offset(line.end) - offset(line.begin));
    }
    return result;
}

}

TEST(TextLayout, BreaksLines) {
    // Spaces stay with the line they end and do not count against its width, so four spaces fit
    // into 10. A word too long for a line is split, and each line takes at least one character,
    // even at width 1. A comma may not begin a line and an opening bracket may not end one, so a
    // neighbour moves along. "\r\n" is one break, and a break at the end opens an empty last line.
    struct {
        const char* text;
        double width;
        const char* expected;
    } const cases[] = {
        {"龙龙龙龙龙", 0, "龙龙龙龙龙"},
        {"龙龙龙龙龙", 2 * size, "龙龙|龙龙|龙"},
        {"龙龙龙龙龙", 1, "龙|龙|龙|龙|龙"},
        {"the old dragon", 5 * size, "the old |dragon"},
        {"the old dragon", 7 * size, "the old dragon"},
        {"    ", 10, "    "},
        {"wwwwwwww", 3 * size, "wwww|wwww"},
        {"a wwwwwwww", 3 * size, "a |wwww|wwww"},
        {"攻击dragon", 4 * size, "攻击|dragon"},
        {"龙龙，龙", 2 * size, "龙|龙，|龙"},
        {"龙【龙】", 2 * size, "龙|【龙|】"},
        {"a\nb\r\nc\rd", 0, "a\n|b\r\n|c\r|d"},
        {"a\n\nb\n", 0, "a\n|\n|b\n|"},
        {"", 50, ""},
    };
    for (const auto& [text, width, expected] : cases)
        EXPECT_EQ(lines(layOut(text, width)), expected) << text;
}

TEST(TextLayout, FitsIntoItsOwnWidth) {
    // The width measured without wrapping must be enough as a wrap width. A rounding error or the
    // space at the end would otherwise cause a second line.
    for (const std::string text : {"Lv.60 AVATAR 12,345", "攻击力：1,200", "a  b "})
        EXPECT_EQ(layOut(text, layOut(text).width()).lines().size(), 1u) << text;
}

TEST(TextLayout, MeasuresAllCharactersOfTheGame) {
    for (const char* character : {"龙", "★", "×", "：", "，", "【", "】"})
        EXPECT_NEAR(layOut(character).width(), size, 0.01) << character;
    EXPECT_NEAR(layOut("−").width(), layOut("1").width(), 1);
    EXPECT_EQ(layOut("111").width(), layOut("000").width()) << "counters must not tremble";
    EXPECT_LT(layOut("AVAV").width(), 2 * layOut("A").width() + 2 * layOut("V").width()) << "kerning";
    // Invisible and control characters take no room.
    EXPECT_EQ(layOut("\u200B\uFEFF\x01").width(), 0);
    // Even an empty text has the height of one line.
    EXPECT_EQ(layOut("").height(), layOut("龙").height());
}

TEST(TextLayout, AlignsWithinTheWrapWidthOrTheWidestLine) {
    // The short line is 20 wide. Within 200, centring gives (200 - 20) / 2 = 90. Without a wrap
    // width the widest line counts, which is 60, so centring gives 20 and right alignment 40.
    struct {
        TextAlign align;
        double wrapWidth;
        double shortLine;
    } const cases[] = {
        {TextAlign::Left, 200, 0},    {TextAlign::Center, 200, 90},    {TextAlign::Right, 200, 180},
        {TextAlign::Center, 0, size}, {TextAlign::Right, 0, 2 * size},
    };
    for (const auto& [align, wrapWidth, shortLine] : cases)
        EXPECT_NEAR(layOut("龙龙龙\n龙", wrapWidth, align).lines()[1].x, shortLine, 0.01);
    EXPECT_NEAR(layOut("龙龙 龙", 2 * size, TextAlign::Right).lines()[0].x, 0, 0.01) << "the space hangs over";
}

TEST(TextLayout, FindsCursorPlacesAndBack) {
    // The lines are two characters, then one with the line break, then one. Offset 6 is both the
    // end of the first line and the start of the second, and the caret belongs to the second. The
    // break is byte 9, so the last line starts at 10.
    const TextLayout layout = layOut("龙龙龙\n龙", 2 * size);
    const double height = layout.lines()[0].height;
    struct {
        std::size_t offset;
        Point place;
    } const cases[] = {
        {0, {0, 0}},         {3, {size, 0}},        {6, {0, height}},
        {9, {size, height}}, {10, {0, 2 * height}}, {13, {size, 2 * height}},
    };
    for (const auto& [offset, place] : cases) {
        const Rectangle caret = layout.caret(offset);
        EXPECT_NEAR(caret.x, place.x, 0.01) << offset;
        EXPECT_NEAR(caret.y, place.y, 0.01) << offset;
        // One unit to the right of the caret is still nearest to the same place.
        EXPECT_EQ(layout.offsetAt({place.x + 1, place.y + height / 2}), offset);
    }
    // An offset behind the end counts as the end.
    EXPECT_EQ(layout.caret(99), layout.caret(13));
    EXPECT_EQ(layout.offsetAt({-50, -50}), 0u);
    EXPECT_EQ(layout.offsetAt({500, 500}), 13u);
    EXPECT_EQ(layout.offsetAt({500, height * 1.5}), 9u) << "in front of the line end";

    // The ends may come in either order. From 3 to 10 there is the second character of the first
    // line and the whole second line, but nothing of the third, which starts at 10.
    const auto selected = layout.selection(10, 3);
    ASSERT_EQ(selected.size(), 2u);
    EXPECT_NEAR(selected[0].x, size, 0.01);
    EXPECT_NEAR(selected[1].width, size, 0.01);
    EXPECT_TRUE(layout.selection(3, 3).empty());
}

TEST(TextLayout, TellsWhatWasTouched) {
    const auto format = make<TextFormat>(size);
    const TextLayout layout(StyledText::markup("龙<a href='shop'>龙</a>龙", format.get()), 0, TextAlign::Left, 0);
    EXPECT_EQ(layout.linkAt({1.5 * size, 5}), "shop");
    EXPECT_EQ(layout.linkAt({0.5 * size, 5}), "");
    EXPECT_EQ(layout.characterAt({2.5 * size, 5}), 6u);
    // A touch beside the text hits no character, whereas offsetAt moves to the nearest place.
    EXPECT_EQ(layout.characterAt({3.5 * size, 5}), std::nullopt);
    EXPECT_EQ(layout.characterAt({5, -1}), std::nullopt);
}

TEST(TextLayout, PutsMixedSizesOnOneBaseline) {
    const auto format = make<TextFormat>(size);
    const TextLayout layout(StyledText::markup("a<font size='40'>b</font>\nc", format.get()), 0, TextAlign::Left, 6);
    ASSERT_EQ(layout.lines().size(), 2u);
    // The largest character sets the height of a line, so 40 against 20 doubles it. The extra 6 is
    // room between the lines and not part of either height.
    EXPECT_NEAR(layout.lines()[0].height, 2 * layout.lines()[1].height, 0.01);
    EXPECT_NEAR(layout.lines()[1].top, layout.lines()[0].height + 6, 0.01);
}
