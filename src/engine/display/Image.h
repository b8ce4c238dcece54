#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/display/HitMask.h"
#include "engine/render/Texture.h"

namespace engine {

/// Shows a texture. Without one it draws nothing and has no size.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = nullptr);

    const Ref<Texture>& texture() const { return _texture; }
    /// Keeps the size that the image had, unless it had none.
    void setTexture(Ref<Texture> texture);
    /// Takes the picture's own size, not scaled.
    void readjustSize();
    /// Tints the picture; white leaves it as it is.
    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);
    /// With a mask, laid over the whole picture, only its opaque places can be touched; null ends that.
    void setHitMask(Ref<HitMask> mask) { _hitMask = std::move(mask); }

    void dispose() override;
    Rectangle boundsIn(const DisplayObject* space) const override;
    DisplayObject* hitTest(Point local) override;

protected:
    void render(Painter& painter) override;

private:
    void takeSize();

    Ref<Texture> _texture;
    Ref<HitMask> _hitMask;
    double _naturalWidth = 0;
    double _naturalHeight = 0;
    std::uint32_t _color = 0xFFFFFF;
};

}
