#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace engine {

/// A decoded picture in memory: RGBA, 8 bits a channel, colours multiplied by alpha.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int width, int height)
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4) {
    }

    bool isEmpty() const { return pixels.empty(); }
    const std::uint8_t* at(int x, int y) const { return &pixels[static_cast<std::size_t>(y * width + x) * 4]; }
    std::uint8_t* at(int x, int y) { return &pixels[static_cast<std::size_t>(y * width + x) * 4]; }

    /// Reads PNG, JPEG or GIF data; nothing when it is none of these or damaged.
    static std::optional<Bitmap> decode(std::span<const std::uint8_t> file);
    /// Writes a PNG file; false when that fails.
    bool writePng(const std::string& path) const;
};

}
