/*
 * Draws each glyph once per size and subpixel step and packs the pictures into texture pages.
 * find() looks in the cache first; on a miss draw() has the face render the glyph, reserves room
 * on the last page and uploads it there. Pages are divided into shelves that fill from left to
 * right. When the page limit is reached, pages and cache are emptied together, which ends the life
 * of references that find() returned earlier.
 */
#include "engine/text/GlyphAtlas.h"

namespace engine {

namespace {

/// Keeps neighbours from showing at the edges of a scaled glyph.
constexpr int gap = 1;

}

GlyphAtlas& GlyphAtlas::shared() {
    // Never destroyed: its textures must not outlive the graphics device's own clean-up at exit.
    static GlyphAtlas& atlas = *new GlyphAtlas;
    return atlas;
}

const GlyphAtlas::Picture& GlyphAtlas::find(const Font::Glyph& glyph, double pixelSize, int step) {
    // Size in 64ths of a pixel and step share one number: 12.5 pixels at step 3 give 800 * 4 + 3 =
    // 3203. The step must stay between 0 and 3, or it would run into the next size.
    const auto size =
        static_cast<std::uint32_t>(std::lround(pixelSize * 64)) * steps + static_cast<std::uint32_t>(step);
    const Key key{glyph.source, glyph.index, size};
    const auto known = _pictures.find(key);
    if (known != _pictures.end())
        return known->second;
    // Drawing may start the atlas anew, so the entry is made afterwards.
    Picture picture = draw(glyph, pixelSize, static_cast<double>(step) / steps);
    return _pictures.emplace(key, std::move(picture)).first->second;
}

GlyphAtlas::Picture GlyphAtlas::solid() {
    if (_pages.empty())
        addPage();
    // The middle pixel of the white block, so that its neighbours are white too.
    return {_pages.back().texture, {1, 1, 1, 1}, {}};
}

GlyphAtlas::Picture GlyphAtlas::draw(const Font::Glyph& glyph, double pixelSize, double shift) {
    if (!glyph.source)
        return {};
    const FontFace::Drawing drawing = glyph.source->face->draw(glyph.index, pixelSize, shift, glyph.source->look);
    const int width = drawing.picture.width;
    const int height = drawing.picture.height;
    // The 4 gaps are the 3 rows of the white block and the gap below it. What passes here fits on
    // a new page, so the second reserve() below cannot fail.
    if (drawing.picture.isEmpty() || width + gap > pageSize || height + 4 * gap > pageSize)
        return {};
    if (_pages.empty())
        addPage();
    std::optional<Point> place = reserve(_pages.back(), width, height);
    if (!place) {
        addPage();
        place = reserve(_pages.back(), width, height);
    }
    const Ref<Texture>& texture = _pages.back().texture;
    texture->update(drawing.picture, static_cast<int>(place->x), static_cast<int>(place->y));
    return {texture, {place->x, place->y, double(width), double(height)}, {double(drawing.left), double(drawing.top)}};
}

void GlyphAtlas::addPage() {
    if (_pages.size() == maxPages) {
        _pages.clear();
        _pictures.clear();
    }
    constexpr int solidSize = 3;
    Bitmap bitmap(pageSize, pageSize);
    for (int y = 0; y < solidSize; ++y)
        std::fill_n(bitmap.at(0, y), solidSize * 4, 0xFF);
    _pages.push_back({Texture::fromBitmap(std::move(bitmap)), {}, solidSize + gap});
}

std::optional<Point> GlyphAtlas::reserve(Page& page, int width, int height) {
    const auto fits = [&](const Shelf& shelf) {
        // A shelf may be only a little too high, to save room: a glyph 20 high accepts shelves
        // from 20 to 27.
        return shelf.height >= height && shelf.height <= height + height / 4 + 2 && shelf.right + width <= pageSize;
    };
    auto shelf = std::ranges::find_if(page.shelves, fits);
    if (shelf == page.shelves.end()) {
        if (page.bottom + height > pageSize)
            return {};
        // Some spare height lets later, slightly taller glyphs join: a glyph 20 high opens a shelf
        // of 22, which then takes heights from 16 to 22.
        const int roomy = std::min(height + height / 8, pageSize - page.bottom);
        page.shelves.push_back({page.bottom, roomy, 0});
        page.bottom += roomy + gap;
        shelf = std::prev(page.shelves.end());
    }
    const Point place{static_cast<double>(shelf->right), static_cast<double>(shelf->y)};
    shelf->right += width + gap;
    return place;
}

}
