#pragma once

#include "engine/base/Ref.h"
#include "engine/display/Geometry.h"
#include "engine/render/Bitmap.h"

#include <functional>
#include <optional>

namespace engine {

/// The pixels behind one or many textures, on the graphics device. Lives as long as any texture of it is shown.
class TextureStorage;

/// A picture to draw: a whole image or a region of one. Its size may include transparent borders that were trimmed
/// off when the image was packed.
class Texture : public RefCounted {
public:
    ~Texture() override;

    /// With a scale of 2, two pixels make one unit of the display.
    static Ref<Texture> fromBitmap(Bitmap bitmap, double scale = 1);
    /// Compressed picture data as phones read it; null when it is damaged.
    static Ref<Texture> fromCompressed(std::vector<std::uint8_t> file, double scale = 1);
    /// A compressed picture of whose file only the header is read: `restore` makes it whenever the graphics device
    /// needs it, for the first time when it is first drawn. Null when the header is that of another file.
    static Ref<Texture> fromHeader(std::span<const std::uint8_t> header, std::function<Ref<Texture>()> restore);
    static constexpr std::size_t headerSize = 16;
    /// Any picture file: compressed, PNG, JPEG or GIF; null when it is none or damaged.
    static Ref<Texture> fromFile(std::span<const std::uint8_t> file);
    static bool isCompressed(std::span<const std::uint8_t> file);
    /// A part of another texture, in pixels of that one's untrimmed picture; what lies outside is left out. `frame` is
    /// the untrimmed picture's place relative to the region.
    static Ref<Texture> fromRegion(const Ref<Texture>& parent, const Rectangle& region,
                                   std::optional<Rectangle> frame = {});

    /// Untrimmed size in display units.
    double width() const { return _frame.width / _scale; }
    double height() const { return _frame.height / _scale; }
    double scale() const { return _scale; }
    /// Regions that were made before keep theirs.
    void setScale(double scale) { _scale = scale > 0 ? scale : 1; }
    /// In pixels of the region: where the untrimmed picture lies relative to the pixels that are there.
    const Rectangle& frame() const { return _frame; }
    /// In pixels of the storage.
    const Rectangle& region() const { return _region; }
    TextureStorage& storage() const { return *_storage; }

    /// Sends the pixels to the graphics device. Else they go there when they are first drawn, and a large picture holds
    /// that frame up. Pixels that the device cannot read are first decoded on another thread: false until that is done,
    /// then this must be called again.
    bool prepare();
    /// Replaces some of the pixels of a whole bitmap texture. Larger than the texture, it changes nothing.
    void update(const Bitmap& part, int x, int y);
    /// Makes the picture again, as it was first made, when the graphics device has lost it. Without this the pixels
    /// stay in memory as well.
    void setRestore(std::function<Ref<Texture>()> restore);
    /// Frees the graphics memory at once; what still shows the texture draws nothing. A region gives up only itself.
    void dispose();

private:
    friend class Painter;
    Texture(Ref<TextureStorage> storage, double scale);

    Ref<TextureStorage> _storage;
    Rectangle _region;
    Rectangle _frame;
    double _scale = 1;
    bool _isWhole = true;
};

}
