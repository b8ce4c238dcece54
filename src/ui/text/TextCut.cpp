/*
 * Cuts texts to fit where they are shown: at picture marks, at row ends or at the end of a label.
 * For rows, the layout measures the text without its markup and its line ends become counts of
 * visible characters. The marked-up source is then walked part by part with the same count, so
 * tags do not shift a cut. setTextWithin works on plain trial and error instead, with the label
 * itself as the measure.
 */
#include "ui/text/TextCut.h"

#include "engine/base/Strings.h"
#include "engine/text/TextLayout.h"
#include "engine/text/Utf.h"

namespace game {

namespace {

using namespace engine;

constexpr std::string_view breakMark = "#!br#";

/// Where a row ends and where the next one begins, counted in visible characters. Between them lies the white space
/// that the text was broken at.
struct Row {
    std::size_t end;
    std::size_t next;
};
constexpr Row toTheEnd{std::string::npos, std::string::npos};

bool isBlank(const TextLayout::Character& character) {
    return character.code <= U' ';
}

// If the first line of "ab cd" ends at 3, after the blank, the row is {2, 3}: the blank is counted
// but not shown.
Row rowOf(const TextLayout& layout, const TextLayout::Line& line) {
    // Blanks at the very end stay: a picture may follow.
    if (line.end == layout.characters().size())
        return toTheEnd;
    std::size_t end = line.end;
    while (end > line.begin && isBlank(layout.characters()[end - 1]))
        --end;
    return {end, line.end};
}

/// Whether the first line had to end within a word because nothing else fits.
bool isFirstWordTorn(const TextLayout& layout) {
    constexpr char32_t firstIdeograph = 0x2E80;
    // Needs a layout of two lines or more; with one line, the character at end would lie past the
    // last one.
    const std::size_t end = layout.lines().front().end;
    const auto isInWord = [&](const auto& character) { return !isBlank(character) && character.code < firstIdeograph; };
    return isInWord(layout.characters()[end - 1]) && isInWord(layout.characters()[end]);
}

/// The smallest piece that a marked-up text can be cut into: a tag, or one visible character in whichever way it is
/// written.
struct Part {
    std::string source;
    bool isVisible;
};

// Needs a text that is not empty. "<b>" is a tag, "&amp;" one visible character in five bytes, and
// "< 5" begins with a plain "<" because no letter follows it.
Part firstPart(std::string_view text) {
    constexpr std::size_t longestEntity = 10;
    const bool isTagLike = text.starts_with("</") || (text.size() > 1 && text[0] == '<' && std::isalpha(text[1]));
    const std::size_t end = isTagLike             ? text.find('>')
                            : text.front() == '&' ? text.substr(0, longestEntity).find(';')
                                                  : text.npos;
    if (end != text.npos) {
        const std::string_view source = text.substr(0, end + 1);
        const std::string shown = StyledText::markup(source, nullptr).text;
        // What shows exactly as written is not markup, so just its first character is taken.
        if (shown != source)
            return {std::string(source), !shown.empty()};
    }
    std::size_t length = 0;
    utf::next(text, length);
    return {std::string(text.substr(0, length)), true};
}

std::string closingTag(const std::string& tag) {
    return "</" + tag.substr(1, tag.find_first_of(" >") - 1) + ">";
}

std::vector<std::string> cutInto(const std::vector<Row>& rows, std::string_view text) {
    std::vector<std::string> cuts;
    std::vector<std::string> openTags;
    std::size_t index = 0;
    for (const Row& row : rows) {
        std::string& cut = cuts.emplace_back();
        for (const std::string& tag : openTags)
            cut += tag;
        // A row stops as soon as its count is reached, so tags right at the break go to the next
        // row. Between end and next the blanks are dropped, but tags are still copied to keep the
        // nesting whole.
        while (!text.empty() && index < row.next) {
            const Part part = firstPart(text);
            text.remove_prefix(part.source.size());
            if (!part.isVisible && !part.source.starts_with("</"))
                openTags.push_back(part.source);
            else if (!part.isVisible && !openTags.empty())
                openTags.pop_back();
            if (!part.isVisible || index < row.end)
                cut += part.source;
            index += part.isVisible;
        }
        for (auto tag = openTags.rbegin(); tag != openTags.rend(); ++tag)
            cut += closingTag(*tag);
    }
    return cuts;
}

}

std::vector<std::string> splitAtMarks(const std::string& text) {
    std::string rest = replaceAll(replaceAll(text, "\\n", breakMark), "\n", breakMark);
    std::vector<std::string> pieces;
    const auto add = [&](std::string piece) {
        if (!piece.empty())
            pieces.push_back(std::move(piece));
    };
    while (true) {
        const std::size_t start = rest.find("#!");
        // A mark without its closing "#" gives npos too, and the remainder is kept as text. For
        // "a#!x#b", start is 1 and end is 4, which yields "a", "x" and "b".
        const std::size_t end = start == std::string::npos ? start : rest.find('#', start + 2);
        if (end == std::string::npos)
            break;
        add(rest.substr(0, start));
        add(rest.substr(start + 2, end - start - 2));
        rest.erase(0, end + 1);
    }
    add(std::move(rest));
    return pieces;
}

std::vector<std::string> wrapMarkup(const std::string& text, const Ref<TextFormat>& format, double firstWidth,
                                    double width) {
    const TextLayout layout(StyledText::markup(text, format.get()), std::max(firstWidth, 1.0), TextAlign::Left, 0);
    if (layout.lines().size() == 1)
        return {text};
    if (firstWidth < width) {
        // The row {0, 0} takes nothing, so the whole text moves on to the wider rows.
        const Row first = isFirstWordTorn(layout) ? Row{0, 0} : rowOf(layout, layout.lines().front());
        const std::vector<std::string> cuts = cutInto({first, toTheEnd}, text);
        // The remainder is laid out again because the other line ends were found with the narrower
        // width. Both widths are now equal, so this branch is not entered a second time.
        std::vector<std::string> rows = wrapMarkup(cuts.back(), format, width, width);
        rows.insert(rows.begin(), cuts.front());
        return rows;
    }
    std::vector<Row> rows;
    for (const TextLayout::Line& line : layout.lines())
        rows.push_back(rowOf(layout, line));
    return cutInto(rows, text);
}

void setTextWithin(Label& label, const std::string& text, int lines) {
    const auto fits = [&](const std::string& shown) {
        label.setText(shown);
        label.validate();
        return label.lineCount() <= lines;
    };
    if (fits(text))
        return;
    std::vector<std::size_t> ends;
    for (std::size_t position = 0; position < text.size(); utf::next(text, position))
        ends.push_back(position);
    const auto cut = [&](std::size_t end) { return std::string(trim(std::string_view(text).substr(0, end))) + "…"; };
    // A binary search, which relies on every shorter cut fitting when a longer one does.
    const auto tooLong = std::ranges::partition_point(ends, [&](std::size_t end) { return fits(cut(end)); });
    // The search leaves its last trial in the label, so the longest fitting cut is set again. If
    // even "…" alone is too much, it is shown all the same.
    fits(tooLong == ends.begin() ? "…" : cut(*std::prev(tooLong)));
}

}
