#pragma once

#include "engine/render/Texture.h"
#include "engine/text/Font.h"

namespace engine {

/// Keeps drawn glyphs in a few large textures, so that all texts of a screen go out together.
class GlyphAtlas {
public:
    static GlyphAtlas& shared();

    struct Picture {
        /// Null when there is nothing to see, as for a space.
        Ref<Texture> texture;
        Rectangle source;
        /// From the pen on the baseline, in pixels.
        Point offset;
    };
    /// Glyphs can start between two pixels, in this many steps: else letters would stand unevenly.
    static constexpr int steps = 4;
    const Picture& find(const Font::Glyph& glyph, double pixelSize, int step);

    /// Fully covered pixels, to draw lines with.
    Picture solid();

private:
    static constexpr int pageSize = 1024;
    /// Beyond this the atlas starts anew. Texts that are on screen keep their old textures until they change.
    static constexpr std::size_t maxPages = 8;

    /// A row of glyphs of about the same height.
    struct Shelf {
        int y;
        int height;
        int right;
    };
    struct Page {
        Ref<Texture> texture;
        std::vector<Shelf> shelves;
        int bottom;
    };
    struct Key {
        const Font::Source* source;
        std::uint32_t index;
        std::uint32_t size;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const {
            const std::uint64_t number = std::uint64_t{key.index} << 32 | key.size;
            return std::hash<std::uint64_t>()(number * 0x9E3779B97F4A7C15u ^
                                              reinterpret_cast<std::uintptr_t>(key.source));
        }
    };
    Picture draw(const Font::Glyph& glyph, double pixelSize, double shift);
    void addPage();
    /// Free room for a glyph; nothing when the page is full.
    static std::optional<Point> reserve(Page& page, int width, int height);

    std::vector<Page> _pages;
    std::unordered_map<Key, Picture, KeyHash> _pictures;
};

}
