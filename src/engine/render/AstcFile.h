#pragma once

#include "engine/render/Bitmap.h"

namespace engine {

/// A compressed picture in the standard .astc form, as many phones read it directly. Its blocks are squares of 4 to 8
/// pixels a side: the larger they are, the smaller is the file and the softer the picture.
class AstcFile {
public:
    static constexpr std::size_t headerSize = 16;
    struct Size {
        int width;
        int height;
        int blockSide;
    };

    static bool isSigned(std::span<const std::uint8_t> file);
    /// What the header tells; nothing when the file is of another kind.
    static std::optional<Size> sizeOf(std::span<const std::uint8_t> header);
    /// Takes over a whole file; nothing when it is cut off or of another kind.
    static std::optional<AstcFile> open(std::vector<std::uint8_t> file);

    int width() const { return _size.width; }
    int height() const { return _size.height; }
    int blockSide() const { return _size.blockSide; }
    std::span<const std::uint8_t> blocks() const;
    /// For graphics devices that cannot read it. Several threads share the work while a frame waits for it.
    std::optional<Bitmap> decode(unsigned threads = 1) const;

private:
    AstcFile(std::vector<std::uint8_t> file, Size size) : _file(std::move(file)), _size(size) {}

    std::vector<std::uint8_t> _file;
    Size _size;
};

}
