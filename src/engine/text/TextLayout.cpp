/*
 * Turns a styled text into placed characters and lines, and answers where a cursor, a tap or a
 * selection falls in them. The constructor works in three passes that build on each other:
 * characters are measured onto one endless line, that line is cut into ranges of character
 * indices, and each range then gets its height, width and final position. The queries only read
 * the result, turning byte offsets into character indices first.
 */
#include "engine/text/TextLayout.h"

#include "engine/text/FontLibrary.h"
#include "engine/text/Utf.h"

namespace engine {

namespace {

/// A line may be this much too long: widths that were added up in another order must not break it.
constexpr double tolerance = 0.01;

bool isLineEnd(char32_t c) {
    return c == '\n' || c == '\r';
}

bool isSpace(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000;
}

/// Scripts without spaces between words, and symbols such as stars.
bool isWide(char32_t c) {
    return c >= 0x2500;
}

/// Closing marks stay with what they close, opening ones with what follows.
bool mayBreakBetween(char32_t left, char32_t right) {
    constexpr std::u32string_view closing = U"，。、；：？！）】》〉」』”’…—～％·,.;:?!)]}%";
    constexpr std::u32string_view opening = U"（【《〈「『“‘([{";
    // Spaces stay on the line before them, so several in a row offer a break only behind the last.
    // U+3000 is also wide, which is why spaces are tested first.
    if (isSpace(right))
        return false;
    if (isSpace(left))
        return true;
    return (isWide(left) || isWide(right)) && closing.find(right) == closing.npos && opening.find(left) == opening.npos;
}

/// One style's measures in units of the display, whichever kind of font it has.
class Ruler {
public:
    // The face is looked up for a bitmap style too, since characters that its pictures lack are
    // taken from there.
    explicit Ruler(const TextStyle& style)
        : _style(style), _font(FontLibrary::find(style.face, style.bold, style.italic)),
          _scale(style.bitmapFont ? style.size / style.bitmapFont->size() : 1) {}

    double ascent() const {
        return _style.bitmapFont ? _style.bitmapFont->baseline() * _scale : Font::ascent * _style.size;
    }
    double height() const {
        return _style.bitmapFont ? _style.bitmapFont->lineHeight() * _scale : Font::lineHeight * _style.size;
    }

    /// One character's way along the line. Kerning moves it towards the one before.
    struct Step {
        const Font::Glyph* glyph = nullptr;
        double kerning = 0;
        double advance = 0;
    };
    Step next(char32_t character) {
        if (character == '\t') {
            Step step = next(' ');
            step.advance *= 4;
            return step;
        }
        const char32_t before = std::exchange(_before, character);
        // Stays null when a bitmap picture is used, so the next glyph of the face is not kerned
        // against one further back.
        const Font::Glyph* const glyphBefore = std::exchange(_glyphBefore, nullptr);
        if (const BitmapFont* bitmapFont = _style.bitmapFont.get()) {
            if (const BitmapFont::Glyph* glyph = bitmapFont->glyph(character))
                return {nullptr, bitmapFont->kerning(before, character) * _scale,
                        glyph->advance * _scale + _style.letterSpacing};
        }
        const Font::Glyph& glyph = _font.glyph(character);
        _glyphBefore = &glyph;
        if (!glyph.source)
            return {&glyph};
        return {&glyph, glyphBefore ? Font::kerning(*glyphBefore, glyph) * _style.size : 0,
                glyph.advance * _style.size + _style.letterSpacing};
    }

private:
    const TextStyle& _style;
    const Font& _font;
    const double _scale;
    char32_t _before = 0;
    const Font::Glyph* _glyphBefore = nullptr;
};

}

TextLayout::TextLayout(StyledText text, double wrapWidth, TextAlign align, double leading) : _text(std::move(text)) {
    place();
    breakLines(wrapWidth);
    arrange(wrapWidth, align, leading);
}

/// Puts all characters into one endless line.
void TextLayout::place() {
    _characters.reserve(_text.text.size());
    double x = 0;
    for (std::uint32_t run = 0; run < _text.runs.size(); ++run) {
        Ruler ruler(_text.runs[run].style);
        const std::size_t end = run + 1 < _text.runs.size() ? _text.runs[run + 1].begin : _text.text.size();
        for (std::size_t position = _text.runs[run].begin; position < end;) {
            const std::size_t offset = position;
            const char32_t code = utf::next(_text.text, position);
            const Ruler::Step step = ruler.next(code);
            // The character before takes up the kerning, so its advance ends where this one begins
            // and hit tests find neither gap nor overlap. With an advance of 8 and a kerning of
            // -1, it shrinks to 7.
            if (step.kerning != 0)
                _characters.back().advance += step.kerning;
            x += step.kerning;
            _characters.push_back({offset, code, step.glyph, x, step.advance, run});
            x += step.advance;
        }
    }
}

// Walks the endless line once; `begin` starts the current line and `chance` is the latest place to
// break. At a width of 30 and 10 for each character, "aa bb" reaches 40 at the first b. The chance
// lies right there, so the lines are "aa " and "bb".
void TextLayout::breakLines(double wrapWidth) {
    std::size_t begin = 0;
    std::size_t chance = 0;
    for (std::size_t i = 0; i < _characters.size(); ++i) {
        const Character& character = _characters[i];
        if (isLineEnd(character.code)) {
            if (character.code == '\r' && i + 1 < _characters.size() && _characters[i + 1].code == '\n')
                ++i;
            addLine(begin, i + 1);
            begin = i + 1;
            continue;
        }
        // The first character of a line is not tested, so one wider than the wrap width still gets
        // its line and the walk moves on.
        if (wrapWidth <= 0 || i == begin)
            continue;
        if (mayBreakBetween(_characters[i - 1].code, character.code))
            chance = i;
        const double right = character.x + character.advance - _characters[begin].x;
        if (right <= wrapWidth + tolerance || isSpace(character.code))
            continue;
        // A chance at or before `begin` belongs to an earlier line; without a newer one the word
        // is cut in front of this character.
        const std::size_t end = chance > begin ? chance : i;
        addLine(begin, end);
        begin = end;
        // What moved to the next line may itself be too long, or hold further places to break at.
        i = end;
    }
    // Also runs for an empty text and after a final line end, so there is always a last line, even
    // if empty.
    addLine(begin, _characters.size());
}

void TextLayout::addLine(std::size_t begin, std::size_t end) {
    _lines.push_back({begin, end, 0, 0, 0, 0, 0});
}

void TextLayout::arrange(double wrapWidth, TextAlign align, double leading) {
    double top = 0;
    for (Line& line : _lines) {
        // An empty line is as high as the text around it.
        const std::size_t sample = std::min(line.begin, _characters.size() - 1);
        // Only the last line can be empty, and its sample is the last character. Without any
        // characters the sample must not be read.
        std::uint32_t run = _characters.empty() ? 0 : _characters[sample].run;
        const std::uint32_t lastRun = line.end > line.begin ? _characters[line.end - 1].run : run;
        double descent = 0;
        // The runs of a line share the baseline of the largest ascent. Ascents of 10 and 20 with
        // descents of 4 and 6 give a height of 26.
        for (double ascent = 0; run <= lastRun; ++run) {
            const Ruler ruler(_text.runs[run].style);
            ascent = std::max(ascent, ruler.ascent());
            descent = std::max(descent, ruler.height() - ruler.ascent());
            line.baseline = top + ascent;
        }
        line.top = top;
        line.height = line.baseline + descent - top;
        top += line.height + leading;

        std::size_t end = line.end;
        while (end > line.begin && isLineEnd(_characters[end - 1].code))
            --end;
        line.width = penAt(line, end);
        // Spaces that a broken line ends with hang over its edge.
        const bool isBroken = end == line.end && end < _characters.size();
        // An unbroken line gives up spaces only until it fits: at a width of 30, "aaa " with 10
        // for each character shrinks from 40 to 30.
        while (end > line.begin && isSpace(_characters[end - 1].code) && (isBroken || line.width > wrapWidth) &&
               wrapWidth > 0)
            line.width = penAt(line, --end);
        _width = std::max(_width, line.width);
    }
    // Without wrapping, lines are aligned within the widest one, which is known only after the
    // loop above; hence the second pass.
    const double room = wrapWidth > 0 ? wrapWidth : _width;
    const double share = align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5 : 1;
    for (Line& line : _lines) {
        const double start = line.begin < line.end ? _characters[line.begin].x : 0;
        line.x = (room - line.width) * share;
        // A line that began at 300 on the endless line and now has an x of 30 moves by -270.
        // Distances within it stay, so `penAt` holds before and after.
        for (std::size_t i = line.begin; i < line.end; ++i)
            _characters[i].x += line.x - start;
    }
}

// Finds the last character that begins at or before the offset: with characters at 0, 1 and 3,
// offset 2 gives index 1. The end of the text gives the number of characters, which is no readable
// index.
std::size_t TextLayout::indexOf(std::size_t offset) const {
    const auto after = std::ranges::upper_bound(_characters, offset, {}, &Character::offset);
    if (offset >= _text.text.size() || after == _characters.begin())
        return offset >= _text.text.size() ? _characters.size() : 0;
    return static_cast<std::size_t>(after - _characters.begin()) - 1;
}

/// Distance of the pen from the start of its line, in front of a character or behind the last one.
double TextLayout::penAt(const Line& line, std::size_t index) const {
    if (line.begin == line.end)
        return 0;
    const Character& last = _characters[line.end - 1];
    const double x = index < line.end ? _characters[index].x : last.x + last.advance;
    return x - _characters[line.begin].x;
}

const TextLayout::Line& TextLayout::lineAt(double y) const {
    const auto below = std::ranges::find_if(_lines, [y](const Line& line) { return y < line.top + line.height; });
    return below != _lines.end() ? *below : _lines.back();
}

const TextLayout::Character* TextLayout::find(Point point) const {
    const Line& line = lineAt(point.y);
    if (point.y < line.top || point.y >= line.top + line.height)
        return nullptr;
    for (std::size_t i = line.begin; i < line.end; ++i)
        if (const Character& character = _characters[i];
            point.x >= character.x && point.x < character.x + character.advance)
            return &character;
    return nullptr;
}

// An index that starts a line belongs to that line, not to the end of the one before. The end of
// the text falls to the last line.
Rectangle TextLayout::caret(std::size_t offset) const {
    const std::size_t index = indexOf(offset);
    const auto line = std::ranges::find_if(_lines, [index](const Line& line) { return index < line.end; });
    const Line& found = line != _lines.end() ? *line : _lines.back();
    return {found.x + penAt(found, index), found.top, 0, found.height};
}

std::size_t TextLayout::offsetAt(Point point) const {
    const Line& line = lineAt(point.y);
    std::size_t index = line.begin;
    // The end of a broken line is the start of the next one, where the cursor would be drawn.
    const std::size_t end = &line == &_lines.back() ? line.end : line.end - 1;
    // Passes each character whose middle is not right of the point: for one from 10 to 20, 14
    // stays in front and 15 goes behind. A line end is not passed, or the cursor would land on the
    // next line.
    while (index < end && point.x >= _characters[index].x + _characters[index].advance / 2 &&
           !isLineEnd(_characters[index].code))
        ++index;
    return index < _characters.size() ? _characters[index].offset : _text.text.size();
}

std::optional<std::size_t> TextLayout::characterAt(Point point) const {
    const Character* character = find(point);
    return character ? std::optional(character->offset) : std::nullopt;
}

const std::string& TextLayout::linkAt(Point point) const {
    static const std::string none;
    const Character* character = find(point);
    return character ? style(*character).link.str() : none;
}

std::vector<Rectangle> TextLayout::selection(std::size_t from, std::size_t to) const {
    const std::size_t first = indexOf(std::min(from, to));
    const std::size_t last = indexOf(std::max(from, to));
    std::vector<Rectangle> areas;
    for (const Line& line : _lines) {
        // Clips the selection to this line; hanging spaces count, so a rectangle may reach past
        // the wrap width.
        const std::size_t begin = std::max(first, line.begin);
        const std::size_t end = std::min(last, line.end);
        if (begin >= end)
            continue;
        const double left = penAt(line, begin);
        areas.push_back({line.x + left, line.top, penAt(line, end) - left, line.height});
    }
    return areas;
}

}
