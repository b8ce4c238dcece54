#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"

namespace engine {

/// Shows a texture. Without one it draws nothing and has no size.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = nullptr);

    const Ref<Texture>& texture() const { return _texture; }
    /// Keeps the size that the image had, unless it had none; `readjustSize` takes the new picture's own.
    void setTexture(Ref<Texture> texture);
    void readjustSize();
    /// Tints the picture; white leaves it as it is.
    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);

    Rectangle boundsIn(const DisplayObject* space) const override;

protected:
    void render(Painter& painter) override;

private:
    Ref<Texture> _texture;
    double _naturalWidth = 0;
    double _naturalHeight = 0;
    std::uint32_t _color = 0xFFFFFF;
};

}
