#pragma once

#include "engine/display/Geometry.h"
#include "engine/text/StyledText.h"

namespace engine {

/// Where every character of a text stands. Places in the text are given in bytes of `text()`; one inside a character
/// or past the end counts as the nearest before it.
class TextLayout {
public:
    /// Lines are broken to fit `wrapWidth`: at spaces, or between Chinese characters. A longer word is cut. At 0 only
    /// the text itself ends its lines.
    TextLayout(StyledText text, double wrapWidth, TextAlign align, double leading);

    struct Character {
        std::size_t offset;
        char32_t code;
        /// Null when the bitmap font of the style has the character.
        const Font::Glyph* glyph;
        /// From the left edge of the text to the pen.
        double x;
        double advance;
        std::uint32_t run;
    };
    struct Line {
        /// Indices into `characters()`, with the white space that ends the line.
        std::size_t begin;
        std::size_t end;
        double x;
        double width;
        double top;
        double baseline;
        double height;
    };
    const std::string& text() const { return _text.text; }
    const std::vector<StyledText::Run>& runs() const { return _text.runs; }
    const std::vector<Character>& characters() const { return _characters; }
    /// At least one.
    const std::vector<Line>& lines() const { return _lines; }
    const TextStyle& style(const Character& character) const { return _text.runs[character.run].style; }

    /// Width of the widest line.
    double width() const { return _width; }
    double height() const { return _lines.back().top + _lines.back().height; }

    /// Where a cursor stands in front of the character at `offset`: a rectangle without width, as high as its line.
    Rectangle caret(std::size_t offset) const;
    /// The place in the text that is nearest to a point, to put the cursor there.
    std::size_t offsetAt(Point point) const;
    /// The character under a point.
    std::optional<std::size_t> characterAt(Point point) const;
    /// The link under a point; empty when there is none.
    const std::string& linkAt(Point point) const;
    /// What to fill to show a part of the text as selected: a rectangle for each line.
    std::vector<Rectangle> selection(std::size_t from, std::size_t to) const;

private:
    void place();
    void breakLines(double wrapWidth);
    void addLine(std::size_t begin, std::size_t end);
    void arrange(double wrapWidth, TextAlign align, double leading);
    std::size_t indexOf(std::size_t offset) const;
    double penAt(const Line& line, std::size_t index) const;
    const Line& lineAt(double y) const;
    const Character* find(Point point) const;

    StyledText _text;
    std::vector<Character> _characters;
    std::vector<Line> _lines;
    double _width = 0;
};

}
