/*
 * Reads PNG, JPEG and GIF data with stb_image and writes PNG files with stb_image_write. Bitmaps
 * hold colours multiplied by alpha, while the PNG form wants them straight, so reading multiplies
 * and writing divides. Limits on the side, the pixel count and the growth of buffers turn away
 * pictures that would take too much memory.
 */
#include "engine/render/Bitmap.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace {

/// A file of a few bytes can promise a picture that fills the memory of a phone.
constexpr int maxPixels = 1 << 25;

/// It can also unpack to far more than it promised, and the library would make room for all that.
void* grow(void* block, std::size_t size) {
    constexpr std::size_t mostBytesPerPixel = 8;
    // The limit is 2^25 * 8 bytes, or 256 MiB. Null tells the library that memory ran out, so it
    // gives up on the file.
    return size <= maxPixels * mostBytesPerPixel ? std::realloc(block, size) : nullptr;
}

}

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_ONLY_GIF
#define STBI_NO_STDIO
#define STBI_NO_LINEAR
// This alone would admit 8192 by 8192, twice maxPixels, so decode checks the product as well.
#define STBI_MAX_DIMENSIONS 8192
#define STBI_MALLOC(size) std::malloc(size)
#define STBI_REALLOC(block, size) grow(block, size)
#define STBI_FREE(block) std::free(block)
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

namespace engine {

namespace {

std::uint8_t multiplied(int channel, int alpha) {
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    return static_cast<std::uint8_t>((channel * alpha + 127) / 255);
}

std::uint8_t divided(int channel, int alpha) {
    // Alpha must not be 0. The way back is not exact: 100 at alpha 128 gives 25564 / 128 = 199,
    // not 200. The cap catches a channel larger than its alpha.
    return static_cast<std::uint8_t>(std::min(255, (channel * 255 + alpha / 2) / alpha));
}

}

std::optional<Bitmap> Bitmap::decode(std::span<const std::uint8_t> file) {
    if (file.size() > std::numeric_limits<int>::max())
        return {};
    const int size = static_cast<int>(file.size());
    int width = 0, height = 0, channels = 0;
    // Reads only the header, so an oversized picture is refused before it is unpacked. Dividing
    // avoids an overflow: at height 8192 the width may be 4096.
    if (!stbi_info_from_memory(file.data(), size, &width, &height, &channels) || width <= 0 || height <= 0 ||
        width > maxPixels / height)
        return {};
    // The 4 asks for RGBA whatever the file holds; a JPEG gets alpha 255 throughout.
    const std::unique_ptr<stbi_uc, void (*)(void*)> decoded(
        stbi_load_from_memory(file.data(), size, &width, &height, &channels, 4), stbi_image_free);
    if (!decoded)
        return {};
    Bitmap bitmap(width, height);
    const stbi_uc* from = decoded.get();
    for (std::size_t i = 0; i < bitmap.pixels.size(); i += 4) {
        const int alpha = from[i + 3];
        for (std::size_t channel = i; channel < i + 3; ++channel)
            bitmap.pixels[channel] = multiplied(from[channel], alpha);
        bitmap.pixels[i + 3] = static_cast<std::uint8_t>(alpha);
    }
    return bitmap;
}

bool Bitmap::writePng(const std::string& path) const {
    if (isEmpty())
        return false;
    // Works on a copy. Fully transparent pixels stay as they are, as there is nothing to divide
    // by.
    std::vector<std::uint8_t> straight = pixels;
    for (std::size_t i = 0; i < straight.size(); i += 4)
        if (const int alpha = straight[i + 3]; alpha != 0)
            for (std::size_t channel = i; channel < i + 3; ++channel)
                straight[channel] = divided(straight[channel], alpha);
    int size = 0;
    const std::unique_ptr<std::uint8_t, void (*)(void*)> png(
        stbi_write_png_to_mem(straight.data(), width * 4, width, height, 4, &size), std::free);
    if (!png)
        return false;
    // Nobody shall find half a file.
    const std::string unfinished = path + ".part";
    std::FILE* file = std::fopen(unfinished.c_str(), "wb");
    if (!file)
        return false;
    const bool isWritten = std::fwrite(png.get(), 1, static_cast<std::size_t>(size), file) == std::size_t(size);
    // Closing writes out what is still buffered, so a full disk may show only here.
    const bool isClosed = std::fclose(file) == 0;
    std::error_code error;
    if (isWritten && isClosed)
        std::filesystem::rename(unfinished, path, error);
    if (isWritten && isClosed && !error)
        return true;
    std::filesystem::remove(unfinished, error);
    return false;
}

}
