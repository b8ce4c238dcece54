#pragma once

#include "engine/render/Bitmap.h"

namespace engine {

/// A compressed picture in the standard .astc form with blocks of 4 by 4 pixels, as many phones read it directly.
class AstcFile {
public:
    static constexpr std::size_t headerSize = 16;
    struct Size {
        int width;
        int height;
    };

    static bool isSigned(std::span<const std::uint8_t> file);
    /// What the header tells; nothing when the file is of another kind.
    static std::optional<Size> sizeOf(std::span<const std::uint8_t> header);
    /// Takes over a whole file; nothing when it is cut off or of another kind.
    static std::optional<AstcFile> open(std::vector<std::uint8_t> file);

    int width() const { return _width; }
    int height() const { return _height; }
    std::span<const std::uint8_t> blocks() const;
    /// For graphics devices that cannot read it.
    std::optional<Bitmap> decode() const;

private:
    AstcFile(std::vector<std::uint8_t> file, int width, int height)
        : _file(std::move(file)), _width(width), _height(height) {}

    std::vector<std::uint8_t> _file;
    int _width;
    int _height;
};

}
