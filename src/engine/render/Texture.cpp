/*
 * Builds textures as views of a shared storage: the region says which of its pixels belong to the
 * texture, and the frame where the untrimmed picture lies around them. The factories for files and
 * bitmaps make a new storage, while `fromRegion` shares its parent's without copying pixels.
 * `_isWhole` tells the two kinds apart when pixels are changed or given up.
 */
#include "engine/render/Texture.h"

#include "engine/base/Log.h"
#include "engine/render/TextureStorage.h"

namespace engine {

// The region reads `_storage`, which is safely filled by then because it is declared first.
Texture::Texture(Ref<TextureStorage> storage, double scale)
    : _storage(std::move(storage)), _region{0, 0, double(_storage->width()), double(_storage->height())},
      _frame(_region), _scale(scale) {}

Texture::~Texture() = default;

Ref<Texture> Texture::fromBitmap(Bitmap bitmap, double scale) {
    return Ref<Texture>(new Texture(make<TextureStorage>(std::move(bitmap)), scale), false);
}

Ref<Texture> Texture::fromCompressed(std::vector<std::uint8_t> data, double scale) {
    std::optional<AstcFile> file = AstcFile::open(std::move(data));
    if (!file) {
        log("a compressed picture is damaged");
        return {};
    }
    return Ref<Texture>(new Texture(make<TextureStorage>(std::move(*file)), scale), false);
}

Ref<Texture> Texture::fromHeader(std::span<const std::uint8_t> header, std::function<Ref<Texture>()> restore) {
    // The header repeats the number so that its users need not know `AstcFile`; this keeps both
    // equal.
    static_assert(headerSize == AstcFile::headerSize);
    const std::optional<AstcFile::Size> size = AstcFile::sizeOf(header);
    if (!size)
        return {};
    return Ref<Texture>(new Texture(make<TextureStorage>(size->width, size->height, std::move(restore)), 1), false);
}

Ref<Texture> Texture::fromFile(std::span<const std::uint8_t> file) {
    if (isCompressed(file))
        return fromCompressed({file.begin(), file.end()});
    auto bitmap = Bitmap::decode(file);
    return bitmap ? fromBitmap(std::move(*bitmap)) : nullptr;
}

bool Texture::isCompressed(std::span<const std::uint8_t> file) {
    return AstcFile::isSigned(file);
}

Ref<Texture> Texture::fromRegion(const Ref<Texture>& parent, const Rectangle& region, std::optional<Rectangle> frame) {
    if (!parent)
        return {};
    const Rectangle& outer = parent->_region;
    // From the parent's untrimmed pixels to those of the storage: a parent at 100 with an offset
    // of -5 puts x = 10 at 105.
    const Rectangle wanted{outer.x + parent->_frame.x + region.x, outer.y + parent->_frame.y + region.y, region.width,
                           region.height};
    Ref<Texture> texture(new Texture(parent->_storage, parent->_scale), false);
    texture->_isWhole = false;
    // Cut to the parent's pixels, so that neighbours in the same storage never show.
    texture->_region = wanted.intersection(outer);
    texture->_frame = frame.value_or(Rectangle{0, 0, region.width, region.height});
    // Makes up for what was cut off. With x = 0 in that example, 95 was wanted and 100 remains, so
    // the frame starts at -5.
    texture->_frame.x += wanted.x - texture->_region.x;
    texture->_frame.y += wanted.y - texture->_region.y;
    return texture;
}

bool Texture::prepare() {
    return _storage->prepareAside();
}

void Texture::update(const Bitmap& part, int x, int y) {
    if (_isWhole)
        _storage->update(part, x, y);
}

void Texture::setRestore(std::function<Ref<Texture>()> restore) {
    // Applies to the shared storage, and so to all textures of it, even when called on a region.
    _storage->setRestore(std::move(restore));
}

void Texture::dispose() {
    // Disposing of the storage also empties the regions made from it. A region swaps in an empty
    // storage instead, so `storage()` still has something to return.
    if (_isWhole)
        _storage->dispose();
    else
        _storage = make<TextureStorage>(TextureStorage::Source());
}

}
