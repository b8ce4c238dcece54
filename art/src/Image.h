#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace art {

/** Pixels as red, green, blue, alpha bytes, colours premultiplied by alpha. */
struct Image {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;

    Image() = default;
    Image(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

    std::uint32_t& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    std::uint32_t at(int x, int y) const { return pixels[size_t(y) * width + x]; }
    static unsigned alpha(std::uint32_t pixel) { return pixel >> 24; }
};

Image paint(const std::string& svg, int width, int height);

/** The file's ending chooses PNG (straight alpha) or JPEG (on black). */
void savePicture(const std::filesystem::path& file, const Image& image);

}
