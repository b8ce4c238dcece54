#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"

namespace engine {

/// A texture with a stretchable middle. What lies outside the middle keeps its size, so frames and buttons stay crisp
/// at any width and height.
struct SlicedTexture {
    Ref<Texture> texture;
    /// In units of the texture.
    Rectangle middle;

    /// Stretches in both directions.
    static SlicedTexture grid(Ref<Texture> texture, const Rectangle& middle) { return {std::move(texture), middle}; }
    /// Stretches sideways only: a fixed first slice, a stretchable second one, a fixed rest.
    static SlicedTexture alongX(Ref<Texture> texture, double first, double second);
    /// Stretches up and down only.
    static SlicedTexture alongY(Ref<Texture> texture, double first, double second);
    bool operator==(const SlicedTexture&) const = default;
};

/// Shows a sliced texture in any size. Setting width and height stretches the middle instead of scaling the picture.
class SlicedImage : public DisplayObject {
public:
    explicit SlicedImage(SlicedTexture texture, double textureScale = 1);

    const SlicedTexture& texture() const { return _texture; }
    void setTexture(SlicedTexture texture);
    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color);

    double width() const override { return _width * std::abs(scaleX()); }
    double height() const override { return _height * std::abs(scaleY()); }
    void setWidth(double width) override;
    void setHeight(double height) override;

    Rectangle boundsIn(const DisplayObject* space) const override;

protected:
    void render(Painter& painter) override;

private:
    SlicedTexture _texture;
    double _textureScale;
    double _width = 0;
    double _height = 0;
    std::uint32_t _color = 0xFFFFFF;
};

}
