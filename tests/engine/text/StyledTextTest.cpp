/*
 * Checks how markup becomes plain text with runs of style. The parser gives one text and a list of
 * runs that hold just their beginnings, and describe turns both into a single readable string for
 * the tables. Wrong markup is no error: the cases fix what is ignored, what stays visible as text
 * and what is closed. A last test keeps the time for long, badly formed input within bounds.
 */
#include "engine/text/StyledText.h"

#include <ctime>
#include <iomanip>
#include <sstream>

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Each stretch with what differs from plain text: "[ff0000 u]red".
std::string describe(const StyledText& styled) {
    // Made without a format, as the markup in the table is, so that just the differences set by
    // tags are written.
    const TextStyle plain(nullptr);
    std::string result;
    for (std::size_t i = 0; i < styled.runs.size(); ++i) {
        const auto& [begin, style] = styled.runs[i];
        std::ostringstream look;
        if (style.color != plain.color)
            look << std::hex << std::setw(6) << std::setfill('0') << style.color << std::dec << ' ';
        if (style.size != plain.size)
            look << style.size << ' ';
        look << (style.bold ? "b " : "") << (style.italic ? "i " : "") << (style.underline ? "u " : "");
        if (!style.link.str().empty())
            look << "->" << style.link.str() << ' ';
        // A plain first run gets no brackets, while a later one shows "[]" to mark the return to
        // plain text. The length loses one for the space at the end, or nothing when there is
        // none.
        if (i > 0 || !look.str().empty())
            result += "[" + look.str().substr(0, look.str().size() - !look.str().empty()) + "]";
        // A run ends where the next one begins, and the last one at the end of the text.
        const std::size_t end = i + 1 < styled.runs.size() ? styled.runs[i + 1].begin : styled.text.size();
        result += styled.text.substr(begin, end - begin);
    }
    return result;
}

}

TEST(StyledText, ReadsMarkup) {
    // Short colours are filled with zeros from the left, so "#c0ff" is 00c0ff. A closing tag ends
    // the latest open one of its own kind, even across others, and does nothing without one.
    // Values that make no sense, such as size 400, leave the style alone. A tag that is never
    // finished remains as text. Entities are decoded once, so "&amp;lt;" gives "&lt;", and half of
    // a surrogate pair becomes the replacement character.
    struct {
        const char* markup;
        const char* expected;
    } const cases[] = {
        {"plain", "plain"},
        {"", ""},
        {"<font color='#ff8000'>a</font>b", "[ff8000]a[]b"},
        {"<font color=\"#c0ff\">a</font>", "[00c0ff]a"},
        {"<font color=#ff>a</font>", "[0000ff]a"},
        {"<FONT Size = '30'  COLOR='#FF0000' >a</Font>", "[ff0000 30]a"},
        {"<font color='red' size='big'>a</font>", "a"},
        {"<font size='400'>a</font>", "a"},
        {"a<u>b<font color='#1'>c</font>d</u>e", "a[u]b[000001 u]c[u]d[]e"},
        {"<b><i>a</b>b</i>c", "[b i]a[i]b[]c"},
        {"<font color='#1'><font size='20'>a</font>b</font>c", "[000001 20]a[000001]b[]c"},
        {"</font>a</u>b", "ab"},
        {"<font color='#1'>never closed", "[000001]never closed"},
        {"<font color='#1>a</font> it's", "[000001]a[] it's"},
        {"<font color=>a</font>b", "ab"},
        {"<font ''=\"= color='#1'>a", "a"},
        {"a<br>b<br/>c<BR />d", "a\nb\nc\nd"},
        {"<p class='x'>a</p><img src='y'/>", "a"},
        {"<a href='shop'>buy</a> now", "[->shop]buy[] now"},
        {"HP < 5 <3 a<", "HP < 5 <3 a<"},
        {"<a href='shop'>buy <a>more</a> now</a>", "[->shop]buy more now"},
        {"broken <font color='#1'", "broken <font color='#1'"},
        {"&lt;u&gt; &quot;&apos;&amp;lt; &#40857;&#x9F99;", "<u> \"'&lt; 龙龙"},
        {"&nbsp;", "\u00A0"},
        {"R&D &unknown; &#; &#xZ; &", "R&D &unknown; &#; &#xZ; &"},
        {"&#xD800;", "\uFFFD"},
    };
    for (const auto& [markup, expected] : cases)
        EXPECT_EQ(describe(StyledText::markup(markup, nullptr)), expected) << markup;
}

TEST(StyledText, LeavesToTheFormatWhatNoTagSets) {
    const auto format = make<TextFormat>(24, 0x112233, true);
    // The tag names a colour only, so size and weight must come from the format.
    const StyledText styled = StyledText::markup("<font color='#ffffff'>a</font>", format.get());
    EXPECT_EQ(styled.runs[0].style.size, 24);
    EXPECT_TRUE(styled.runs[0].style.bold);
    EXPECT_EQ(styled.runs[0].style.color, 0xFFFFFFu);
}

TEST(StyledText, ALongTextTakesNoLongerThanItsLengthAsksFor) {
    // Each piece tempts a parser to search again and again: tags that stay open, closing tags
    // without a partner, tags without an end, and lone ampersands. With 200,000 bytes, work that
    // grows with the square of the length would take far too long.
    for (const std::string piece : {"<font size='5'>", "<b>x", "<a href='shop'>x", "</p>", "<a b", "&", "<b>x</i>"}) {
        std::string markup;
        while (markup.size() < 200'000)
            markup += piece;
        // This counts processor time, so waiting for other programs does not fail the test.
        const std::clock_t begin = std::clock();
        StyledText::markup(markup, nullptr);
        EXPECT_LT(double(std::clock() - begin) / CLOCKS_PER_SEC, 1) << piece;
    }
}
