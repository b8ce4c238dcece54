#pragma once

#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"

namespace engine {

/// A picture that a control shows as its background, icon or part: made from a texture, a sliced texture or any display
/// object. A texture is shared, the object that shows it belongs to one control, so give every control a skin of its
/// own.
class Skin {
public:
    Skin() = default;
    Skin(std::nullptr_t) {}
    Skin(const Ref<Texture>& texture) {
        if (texture)
            keep(make<Image>(texture));
    }
    /// The size is the one that the control starts from; 0 takes the picture's own.
    Skin(const SlicedTexture& texture, double width = 0, double height = 0) {
        const auto image = make<SlicedImage>(texture);
        if (width > 0)
            image->setWidth(width);
        if (height > 0)
            image->setHeight(height);
        keep(image);
    }
    template <std::derived_from<DisplayObject> T>
    Skin(const Ref<T>& object) {
        if (object)
            keep(object);
    }

    explicit operator bool() const { return _object != nullptr; }
    bool operator==(const Skin& other) const { return _object == other._object; }
    DisplayObject* operator->() const { return _object.get(); }
    DisplayObject* get() const { return _object.get(); }
    /// The size before any control has stretched the object.
    double naturalWidth() const { return _naturalWidth; }
    double naturalHeight() const { return _naturalHeight; }

private:
    void keep(const Ref<DisplayObject>& object) {
        _object = object;
        _naturalWidth = object->width();
        _naturalHeight = object->height();
    }

    Ref<DisplayObject> _object;
    double _naturalWidth = 0;
    double _naturalHeight = 0;
};

}
