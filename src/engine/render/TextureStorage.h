#pragma once

#include "engine/base/Ref.h"
#include "engine/render/AstcFile.h"

#include <functional>
#include <future>
#include <variant>

namespace engine {

class Texture;

/// Pixels on the graphics device. They go there when they are first drawn, so that textures can be made before there
/// is a window, and again whenever the device has lost them.
class TextureStorage : public RefCounted {
public:
    using Source = std::variant<std::monostate, Bitmap, AstcFile>;
    using Restore = std::function<Ref<Texture>()>;

    explicit TextureStorage(Source source);
    /// A picture that `restore` makes when it is first needed.
    TextureStorage(int width, int height, Restore restore);
    /// An empty picture to draw into.
    TextureStorage(int width, int height);
    ~TextureStorage() override;

    int width() const { return _width; }
    int height() const { return _height; }

    /// Brings the pixels up to date on the device; false when there is nothing to draw.
    bool prepare();
    /// The same in steps that do not hold up a frame; false while it has to be called again.
    bool prepareAside();
    /// The device's name for the picture; 0 when it is not there.
    std::uint32_t name() const;
    /// Makes the picture the one that is drawn into.
    void bindAsTarget();

    /// Replaces some of the pixels.
    void update(const Bitmap& part, int x, int y);
    /// How often that has happened to any picture.
    static std::uint64_t updateCount();
    /// Without it the pixels stay in memory for the day when the device loses them.
    void setRestore(Restore restore) { _restore = std::move(restore); }
    void dispose();

private:
    friend class DrawList;
    void readAgain();
    void upload();
    void release();

    Source _source;
    /// What another thread makes of a source that the device cannot read.
    std::future<std::optional<Bitmap>> _decoded;
    Restore _restore;
    int _width = 0;
    int _height = 0;
    std::uint32_t _context = 0;
    std::uint32_t _name = 0;
    std::uint32_t _frameBuffer = 0;
    bool _isTarget = false;

    /// The batch that last used the storage, and the texture unit it has there.
    std::uint64_t _batch = 0;
    std::uint32_t _unit = 0;
};

}
