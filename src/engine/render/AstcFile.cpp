/*
 * Checks .astc files and unpacks them into a Bitmap with astcenc. A file is opened only when its
 * header is sound and all its blocks are there, so the later steps rely on the stored size without
 * checking again. Decoding divides the work between the calling thread and helpers that share one
 * context.
 */
#include "engine/render/AstcFile.h"

#include <algorithm>
#include <array>
#include <future>
#include <memory>

#include <astcenc.h>

namespace engine {

namespace {

constexpr std::size_t blockBytes = 16;
constexpr int maxSide = 8192;

int readLength(const std::uint8_t* bytes) {
    // Lowest byte first: 0, 4, 0 gives 4 << 8, which is 1024.
    return bytes[0] | bytes[1] << 8 | bytes[2] << 16;
}

std::size_t blocksSize(const AstcFile::Size& size) {
    // Rounds up, since a block that is only partly covered is stored whole: 10 pixels at side 4
    // take 9 / 4 + 1 = 3 blocks. The length must be at least 1.
    const auto count = [&](int length) { return static_cast<std::size_t>((length - 1) / size.blockSide + 1); };
    return count(size.width) * count(size.height) * blockBytes;
}

}

bool AstcFile::isSigned(std::span<const std::uint8_t> file) {
    constexpr std::array<std::uint8_t, 4> signature{0x13, 0xAB, 0xA1, 0x5C};
    return file.size() >= signature.size() && std::ranges::equal(file.first<4>(), signature);
}

std::optional<AstcFile::Size> AstcFile::sizeOf(std::span<const std::uint8_t> header) {
    constexpr std::array blockSides = {4, 5, 6, 8};
    // The length is checked first because the other conditions index into the header. Only square,
    // flat blocks and a depth of one pass.
    if (header.size() < headerSize || !isSigned(header) || std::ranges::count(blockSides, header[4]) == 0 ||
        header[5] != header[4] || header[6] != 1 || readLength(&header[13]) != 1)
        return {};
    const Size size{readLength(&header[7]), readLength(&header[10]), header[4]};
    // Three bytes could promise over 16 million pixels a side. The limit holds a decoded picture
    // to 8192 * 8192 * 4 bytes, or 256 MiB.
    const bool isSound = size.width > 0 && size.height > 0 && size.width <= maxSide && size.height <= maxSide;
    return isSound ? std::optional(size) : std::nullopt;
}

std::optional<AstcFile> AstcFile::open(std::vector<std::uint8_t> file) {
    const std::optional<Size> size = sizeOf(file);
    // Bytes after the last block are tolerated; blocks() leaves them out.
    if (!size || file.size() < headerSize + blocksSize(*size))
        return {};
    return AstcFile(std::move(file), *size);
}

std::span<const std::uint8_t> AstcFile::blocks() const {
    return std::span(_file).subspan(headerSize, blocksSize(_size));
}

std::optional<Bitmap> AstcFile::decode(unsigned threads) const {
    astcenc_config config;
    astcenc_context* made = nullptr;
    const auto side = static_cast<unsigned>(blockSide());
    if (astcenc_config_init(ASTCENC_PRF_LDR, side, side, 1, ASTCENC_PRE_FASTEST, ASTCENC_FLG_DECOMPRESS_ONLY,
                            &config) != ASTCENC_SUCCESS ||
        astcenc_context_alloc(&config, threads, &made) != ASTCENC_SUCCESS)
        return {};
    const std::unique_ptr<astcenc_context, void (*)(astcenc_context*)> context(made, astcenc_context_free);
    Bitmap bitmap(width(), height());
    void* slice = bitmap.pixels.data();
    astcenc_image image{static_cast<unsigned>(width()), static_cast<unsigned>(height()), 1, ASTCENC_TYPE_U8, &slice};
    const astcenc_swizzle channels{ASTCENC_SWZ_R, ASTCENC_SWZ_G, ASTCENC_SWZ_B, ASTCENC_SWZ_A};
    const auto data = blocks();
    const auto decodePart = [&](unsigned thread) {
        return astcenc_decompress_image(context.get(), data.data(), data.size(), &image, &channels, thread) ==
               ASTCENC_SUCCESS;
    };
    std::vector<std::future<bool>> others;
    // The caller does part 0 itself, so 4 threads start 3 helpers. Each needs an index of its own
    // within the context.
    for (unsigned thread = 1; thread < threads; ++thread)
        others.push_back(std::async(std::launch::async, decodePart, thread));
    bool isSound = decodePart(0);
    // Every helper is waited for, even after a failure, because they all write into the bitmap.
    for (std::future<bool>& other : others)
        isSound &= other.get();
    return isSound ? std::optional(std::move(bitmap)) : std::nullopt;
}

}
