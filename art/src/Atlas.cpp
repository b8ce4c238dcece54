/*
 * Packs the painted pictures of a sheet into atlases and writes the XML that tells where each one
 * lies. packAtlases() cuts off clear rims, measures the rest in blocks and lets packTightly() find
 * places with stb_rect_pack; assemble() then copies the pixels and notes a region for each
 * picture. What found no place goes into a further atlas if the sheet spills. describeFont() works
 * apart from this: it looks for the ink in each cell of a drawn grid and describes the glyphs from
 * that.
 */
#include "Atlas.h"

#include "Files.h"

#include <algorithm>
#include <numeric>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_rect_pack.h>
#pragma GCC diagnostic pop

namespace art {

namespace {

constexpr int padding = 2;
// The rectangles given to the packer count in this unit, both size and place, and are multiplied
// by it to get pixels.
constexpr int blockSize = 4;
// packTightly() doubles its side from 64 up to this, so it has to be 64 times a power of two.
constexpr int largestSide = 4096;

struct Box {
    int left = 0, top = 0, right = 0, bottom = 0;
};

/** The inked part with one clear pixel around it, so that filtering still fades its edge out. */
Box inkOf(const Image& image) {
    // Starts inside out, so the first inked pixel sets all four sides; right and bottom lie one
    // past the ink. Ink from 5 to 9 in a width of 20 gives 5 and 10, then 4 and 11 with the clear
    // pixel. A picture without ink becomes one pixel, as place() cannot clamp to an empty part.
    Box ink{image.width, image.height, 0, 0};
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            if (Image::alpha(image.at(x, y)) != 0)
                ink = {std::min(ink.left, x), std::min(ink.top, y), std::max(ink.right, x + 1),
                       std::max(ink.bottom, y + 1)};
    if (ink.right == 0)
        return {0, 0, 1, 1};
    return {std::max(ink.left - 1, 0), std::max(ink.top - 1, 0), std::min(ink.right + 1, image.width),
            std::min(ink.bottom + 1, image.height)};
}

/** Rectangles are packed in whole blocks, so that no compressed block mixes two pictures. */
int blocksFor(int length) {
    // 30 pixels and 2 of padding on both sides make 34, which takes 9 blocks or 36 pixels.
    return (length + 2 * padding + blockSize - 1) / blockSize;
}

bool pack(std::vector<stbrp_rect>& rects, int width, int height) {
    std::vector<stbrp_node> nodes(size_t(width / blockSize));
    stbrp_context context;
    // The packer wants at least as many nodes as the target is wide, here in blocks. A false
    // result still leaves was_packed set on those that found a place.
    stbrp_init_target(&context, width / blockSize, height / blockSize, nodes.data(), int(nodes.size()));
    return stbrp_pack_rects(&context, rects.data(), int(rects.size())) != 0;
}

/** Packs into the smallest square or half square that takes all, or else as much as fits into the largest. */
void packTightly(std::vector<stbrp_rect>& rects) {
    const long area = std::accumulate(rects.begin(), rects.end(), 0l, [](long sum, const stbrp_rect& rect) {
        return sum + long(rect.w) * rect.h * blockSize * blockSize;
    });
    // Tries 64x32, 64x64, 128x64 and so on. The area test only saves attempts that cannot succeed.
    // The last call runs when not even the largest square takes everything, and marks what fits.
    for (int side = 64; side <= largestSide; side *= 2)
        for (int height : {side / 2, side})
            if (area <= long(side) * height && pack(rects, side, height))
                return;
    pack(rects, largestSide, largestSide);
}

/** Repeats the edge pixels outwards, so that linear filtering at the rim meets the picture's own colour. */
void place(const Image& image, const Box& part, int left, int top, Image& atlas) {
    const int width = part.right - part.left, height = part.bottom - part.top;
    for (int y = -padding; y < height + padding; ++y)
        for (int x = -padding; x < width + padding; ++x)
            atlas.at(left + x, top + y) =
                image.at(part.left + std::clamp(x, 0, width - 1), part.top + std::clamp(y, 0, height - 1));
}

/** How far the last pixel of a length reaches beyond it. */
double beyond(int length, double scale) {
    // A length of 5 at scale 1.5 is 7.5 pixels and is painted in 8, so the result is 0.5.
    return pixelsFor(length, scale) - length * scale;
}

Atlas assemble(const std::vector<stbrp_rect>& rects, const Sheet& sheet, const std::vector<Image>& images,
               const std::vector<Box>& parts) {
    // The atlas is cut to the blocks in use. Starting at 1 leaves a 4x4 image when nothing was
    // packed.
    int columns = 1, rows = 1;
    for (const stbrp_rect& rect : rects) {
        if (!rect.was_packed)
            continue;
        columns = std::max(columns, rect.x + rect.w);
        rows = std::max(rows, rect.y + rect.h);
    }
    Atlas atlas{Image(columns * blockSize, rows * blockSize), {}, sheet.scale};
    for (const stbrp_rect& rect : rects) {
        if (!rect.was_packed)
            continue;
        // id is the index given in packAtlases(), which still holds after packed rectangles have
        // been erased.
        const Box& part = parts[size_t(rect.id)];
        const Image& image = images[size_t(rect.id)];
        const Picture& picture = sheet.pictures[size_t(rect.id)];
        const double width = image.width - beyond(picture.width, sheet.scale);
        const double height = image.height - beyond(picture.height, sheet.scale);
        // The frame offsets are zero or negative: with 4 clear pixels cut off at the left, frameX
        // is -4. The frame has the full size before cutting, without the fraction of a pixel that
        // rounding up added.
        const Region region{picture.name,
                            rect.x * blockSize + padding,
                            rect.y * blockSize + padding,
                            std::min<double>(part.right, width) - part.left,
                            std::min<double>(part.bottom, height) - part.top,
                            -part.left,
                            -part.top,
                            width,
                            height};
        place(image, part, region.x, region.y, atlas.image);
        atlas.regions.push_back(region);
    }
    std::sort(atlas.regions.begin(), atlas.regions.end(),
              [](const Region& one, const Region& other) { return one.name < other.name; });
    return atlas;
}

std::string attribute(const char* name, double value) {
    return std::string(" ") + name + "=\"" + Value(value).text() + "\"";
}

}

std::string Atlas::description(const std::string& imageName) const {
    std::string xml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<TextureAtlas imagePath=\"" + imageName + ".png\"" +
                      (scale == 1 ? "" : attribute("scale", scale)) + ">\n";
    for (const Region& region : regions) {
        xml += "    <SubTexture name=\"" + region.name + "\"" + attribute("x", region.x) + attribute("y", region.y) +
               attribute("width", region.width) + attribute("height", region.height);
        // Equal sizes mean that nothing was cut, so the offsets are 0 and can be left out.
        if (region.width != region.frameWidth || region.height != region.frameHeight)
            xml += attribute("frameX", region.frameX) + attribute("frameY", region.frameY) +
                   attribute("frameWidth", region.frameWidth) + attribute("frameHeight", region.frameHeight);
        xml += "/>\n";
    }
    return xml + "</TextureAtlas>\n";
}

std::vector<Atlas> packAtlases(const Sheet& sheet, const std::vector<Image>& images) {
    std::vector<Box> parts;
    std::vector<stbrp_rect> rects;
    for (size_t i = 0; i < images.size(); ++i) {
        const Image& image = images[i];
        parts.push_back(sheet.pictures[i].keepsRim ? Box{0, 0, image.width, image.height} : inkOf(image));
        const int width = blocksFor(parts[i].right - parts[i].left), height = blocksFor(parts[i].bottom - parts[i].top);
        // 4092 pixels and their padding just fill 1024 blocks. A larger picture has to be refused
        // here, or the loop below would never get rid of its rectangle when the sheet spills.
        if (std::max(width, height) * blockSize > largestSide)
            throw ArtError("picture '" + sheet.pictures[i].name + "' is larger than an atlas can be");
        rects.push_back({int(i), width, height, 0, 0, 0});
    }

    std::vector<Atlas> atlases;
    // Runs at least once, so a sheet without pictures still gives one atlas.
    while (!rects.empty() || atlases.empty()) {
        packTightly(rects);
        atlases.push_back(assemble(rects, sheet, images, parts));
        std::erase_if(rects, [](const stbrp_rect& rect) { return rect.was_packed; });
        if (!rects.empty() && !sheet.spills)
            throw ArtError("atlas '" + sheet.path + "' is full: " + std::to_string(rects.size()) + " of " +
                           std::to_string(images.size()) + " pictures do not fit");
    }
    return atlases;
}

std::string describeFont(const BitmapFont& drawn, const Image& grid, double scale) {
    BitmapFont font = drawn;
    for (int* length : {&font.size, &font.cellWidth, &font.cellHeight})
        *length = pixelsFor(*length, scale);
    struct Glyph {
        int code;
        Box ink;
    };
    std::vector<Glyph> glyphs;
    int lineTop = font.cellHeight, lineBottom = 0;
    for (int code = font.firstCode; code <= font.lastCode; ++code) {
        const int column = (code - font.firstCode) % font.columns, row = (code - font.firstCode) / font.columns;
        const int left = column * font.cellWidth, top = row * font.cellHeight;
        // Inside out as in inkOf(): without ink, right stays at the cell's left side and the glyph
        // is left out. Alpha up to 8 counts as clear.
        Box ink{left + font.cellWidth, top + font.cellHeight, left, top};
        for (int y = top; y < top + font.cellHeight; ++y)
            for (int x = left; x < left + font.cellWidth; ++x)
                if (Image::alpha(grid.at(x, y)) > 8)
                    ink = {std::min(ink.left, x), std::min(ink.top, y), std::max(ink.right, x + 1),
                           std::max(ink.bottom, y + 1)};
        if (ink.right <= ink.left)
            continue;
        if (code >= '0' && code <= '9') {
            lineTop = std::min(lineTop, ink.top - top);
            lineBottom = std::max(lineBottom, ink.bottom - top);
        }
        glyphs.push_back({code, ink});
    }

    // Screens centre numbers by the line's height, so a line is as high as its digits; letters may hang out of it.
    std::string xml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<font>\n    <info face=\"" + font.picture + "\"" +
                      attribute("size", font.size) + " bold=\"1\" italic=\"0\" smooth=\"1\"/>\n    <common" +
                      attribute("lineHeight", lineBottom - lineTop) + attribute("base", lineBottom - lineTop) +
                      attribute("scaleW", grid.width) + attribute("scaleH", grid.height) +
                      " pages=\"1\" packed=\"0\"/>\n    <pages>\n        <page id=\"0\" file=\"" + font.picture +
                      ".png\"/>\n    </pages>\n    <chars" + attribute("count", int(glyphs.size()) + 1) + ">\n";
    auto add = [&](int code, const Box& ink, int rise, int advance) {
        xml += "        <char" + attribute("id", code) + attribute("x", ink.left) + attribute("y", ink.top) +
               attribute("width", ink.right - ink.left) + attribute("height", ink.bottom - ink.top) +
               attribute("xoffset", 0) + attribute("yoffset", rise) + attribute("xadvance", advance) +
               " page=\"0\" chnl=\"15\"/>\n";
    };
    add(' ', {}, 0, font.size / 4);
    for (const auto& [code, ink] : glyphs) {
        // Divides before it multiplies: the tenth glyph in 4 columns is in row 2, so with cells 50
        // high its top is 100. Ink starting 4 below that, where the digits start at 6, gets an
        // offset of -2.
        const int cellTop = (code - font.firstCode) / font.columns * font.cellHeight;
        // The dark outlines of neighbours may touch, which keeps long numbers compact.
        add(code, ink, ink.top - cellTop - lineTop, ink.right - ink.left - font.size / 15);
    }
    return xml + "    </chars>\n</font>\n";
}

}
