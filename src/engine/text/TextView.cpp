/*
 * Shows a text by turning its layout into textured patches and handing these to the painter. A
 * changed setting drops both; `layout()` builds the layout again when something asks for it, and
 * `render` the patches. The layout is in units of the text, while the patches are made for one
 * pixel scale, so a new scale replaces only the patches and moves no line break.
 */
#include "engine/text/TextView.h"

#include "engine/render/Painter.h"
#include "engine/text/FontLibrary.h"
#include "engine/text/GlyphAtlas.h"

namespace engine {

namespace {

/// How many pixels a unit of the text gets. Enlarged texts are drawn larger, but in few steps only: a growing one would
/// else need new glyphs in every frame.
double glyphScale(const Matrix& matrix) {
    // This is the length of the transformed x axis, so a rotation does not count as enlargement.
    const double real = std::hypot(matrix.a, matrix.b);
    const double screen = FontLibrary::contentScale();
    constexpr double enlarged = 1.15;
    constexpr double steps[] = {1, 1.5, 2, 3, 4};
    // On a screen scale of 2, a real scale of 2.2 stays within 2.3 and gets 2, while 2.5 gets 3.
    // Shrunk texts use the first step, and beyond the last one the pictures are stretched.
    const auto enough = std::ranges::find_if(steps, [&](double step) { return real <= screen * step * enlarged; });
    return screen * (enough != std::end(steps) ? *enough : steps[4]);
}

}

/// The text as patches, for one scale of the screen.
class TextView::Drawing {
public:
    Drawing(const TextLayout& layout, double scale) : _scale(scale), _expected(layout.characters().size()) {
        for (const TextLayout::Line& line : layout.lines()) {
            const auto characters = std::span(layout.characters()).subspan(line.begin, line.end - line.begin);
            for (const TextLayout::Character& character : characters)
                add(character, layout.style(character), line);
            underline(layout, line);
        }
    }

    double scale() const { return _scale; }
    void draw(Painter& painter) const {
        for (const Piece& piece : _pieces)
            painter.draw(*piece.texture, piece.patches, piece.color);
    }

private:
    /// What goes out in one call.
    struct Piece {
        Ref<Texture> texture;
        std::uint32_t color;
        std::vector<Patch> patches;
    };

    void add(const Ref<Texture>& texture, std::uint32_t color, const Patch& patch) {
        // Patches of one texture and colour share a piece wherever they stand, so red, black and
        // red text from one texture takes two calls. Pieces go out in the order in which they
        // first appeared, not in text order.
        const auto same = [&](const Piece& piece) { return piece.texture == texture && piece.color == color; };
        auto piece = std::ranges::find_if(_pieces, same);
        if (piece == _pieces.end()) {
            piece = _pieces.insert(piece, {texture, color, {}});
            // Most texts are of one piece.
            piece->patches.reserve(_pieces.size() == 1 ? _expected : 0);
        }
        piece->patches.push_back(patch);
    }

    void add(const TextLayout::Character& character, const TextStyle& style, const TextLayout::Line& line) {
        if (!character.glyph)
            return add(*style.bitmapFont->glyph(character.code), character.x, style, line);
        if (!character.glyph->source)
            return;
        constexpr int steps = GlyphAtlas::steps;
        // Counts in fractions of a pixel, then splits off the whole pixels. With 4 steps, say,
        // 10.3 pixels become 41, which is pixel 10 and step 1. The second remainder keeps the step
        // from being negative left of zero: -3 gives pixel -1 and step 1.
        const int place = static_cast<int>(std::lround(character.x * _scale * steps));
        const int step = (place % steps + steps) % steps;
        const GlyphAtlas::Picture& picture = GlyphAtlas::shared().find(*character.glyph, style.size * _scale, step);
        if (!picture.texture)
            return;
        const double x = (place - step) / steps + picture.offset.x;
        const double y = std::round(line.baseline * _scale) + picture.offset.y;
        add(picture.texture, character.glyph->source->face->isColored() ? 0xFFFFFF : style.color,
            {{x / _scale, y / _scale, picture.source.width / _scale, picture.source.height / _scale}, picture.source});
    }

    void add(const BitmapFont::Glyph& glyph, double x, const TextStyle& style, const TextLayout::Line& line) {
        const BitmapFont& font = *style.bitmapFont;
        if (!font.texture())
            return;
        // The layout measured with the same factor, so pictures fit their advances: a font of size
        // 16 in a style of size 24 is drawn 1.5 times as large.
        const double scale = style.size / font.size();
        const double top = line.baseline - font.baseline() * scale;
        add(font.texture(), style.color,
            {{x + glyph.offset.x * scale, top + glyph.offset.y * scale, glyph.source.width * scale,
              glyph.source.height * scale},
             glyph.source});
    }

    /// One line under each stretch of a style, spaces included.
    void underline(const TextLayout& layout, const TextLayout::Line& line) {
        const auto& characters = layout.characters();
        for (std::size_t i = line.begin; i < line.end;) {
            const std::size_t begin = i;
            while (i < line.end && characters[i].run == characters[begin].run)
                ++i;
            const TextStyle& style = layout.style(characters[begin]);
            // Stops at the line's width, so hanging spaces get no underline; a stretch that holds
            // nothing else is skipped below.
            const double right = std::min(characters[i - 1].x + characters[i - 1].advance, line.x + line.width);
            if (!style.underline || right <= characters[begin].x)
                continue;
            // Whole pixels, and at least one: size 12 at scale 2 gives 1.5, rounded to 2 pixels,
            // which is 1 unit.
            const double thickness = std::max(1.0, std::round(style.size * _scale / 16)) / _scale;
            const double y = std::round((line.baseline + style.size * 0.12) * _scale) / _scale;
            const GlyphAtlas::Picture solid = GlyphAtlas::shared().solid();
            add(solid.texture, style.color,
                {{characters[begin].x, y, right - characters[begin].x, thickness}, solid.source});
        }
    }

    double _scale;
    std::size_t _expected;
    std::vector<Piece> _pieces;
};

TextView::TextView(std::string text, Ref<TextFormat> format) : _text(std::move(text)), _format(std::move(format)) {}

// Must stand behind the definition of `Drawing`, whose complete type is needed to delete it.
TextView::~TextView() = default;

void TextView::setText(std::string text) {
    if (_text == text)
        return;
    _text = std::move(text);
    layoutChanged();
}

void TextView::setFormat(Ref<TextFormat> format) {
    if (_format == format)
        return;
    _format = std::move(format);
    layoutChanged();
}

void TextView::setMarkup(bool markup) {
    if (_markup == markup)
        return;
    _markup = markup;
    layoutChanged();
}

void TextView::setWrapWidth(double width) {
    if (_wrapWidth == width)
        return;
    _wrapWidth = width;
    layoutChanged();
}

void TextView::layoutChanged() {
    // The drawing was made from this layout, so the two go together. References that `layout()`
    // gave out end here.
    _layout.reset();
    _drawing.reset();
    requestRedraw();
}

const TextLayout& TextView::layout() const {
    if (!_layout) {
        const TextFormat* format = _format.get();
        const TextAlign align = format ? format->align.value_or(TextAlign::Left) : TextAlign::Left;
        const double leading = format ? format->leading.value_or(0) : 0;
        _layout = std::make_unique<TextLayout>(
            _markup ? StyledText::markup(_text, format) : StyledText::plain(_text, format), _wrapWidth, align, leading);
    }
    return *_layout;
}

Point TextView::measure() const {
    return {_wrapWidth > 0 ? _wrapWidth : layout().width(), layout().height()};
}

Rectangle TextView::boundsIn(const DisplayObject* space) const {
    const Point size = measure();
    return matrixTo(space).boundsOf({0, 0, size.x, size.y});
}

void TextView::render(Painter& painter) {
    const Matrix& matrix = painter.state().matrix;
    const double scale = glyphScale(matrix);
    if (!_drawing || _drawing->scale() != scale)
        _drawing = std::make_unique<Drawing>(layout(), scale);
    // Glyphs are crisp only where their pixels meet those of the screen.
    Matrix nudge;
    // The nudge is in units of the text, hence the division: with a `tx` of 10.3 and an `a` of 2,
    // it is -0.15, which the matrix turns into -0.3 pixels. Turned or skewed texts cannot meet the
    // pixel grid and stay where they are.
    if (matrix.b == 0 && matrix.c == 0 && matrix.a != 0 && matrix.d != 0) {
        nudge.tx = (std::round(matrix.tx) - matrix.tx) / matrix.a;
        nudge.ty = (std::round(matrix.ty) - matrix.ty) / matrix.d;
    }
    const Painter::Scope scope(painter, nudge);
    _drawing->draw(painter);
}

}
