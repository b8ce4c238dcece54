#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/ThemeBase.h"
#include "engine/render/TextureAtlas.h"

namespace gallery {

using namespace engine;

/// How every control of the gallery looks. A theme says it once for each kind of control, and for each style name that
/// tells controls of one kind apart; pages then only make controls. Give a control its style name before it is shown.
class GalleryTheme : public ThemeBase {
public:
    /// Style names.
    static constexpr const char* note = "note";
    static constexpr const char* red = "red";
    static constexpr const char* yellow = "yellow";
    /// For buttons that bring their own pictures.
    static constexpr const char* plain = "plain";

    GalleryTheme();

    /// A picture of the theme's atlas; null when there is none of that name.
    Ref<Texture> picture(const std::string& name) const { return _atlas ? _atlas->texture(name) : nullptr; }
    /// A picture with a rim that keeps its size while the middle stretches.
    SlicedTexture frame(const std::string& name, double rim = 10) const;

private:
    void dressButtons();
    void dressChoices();
    void dressLists();
    void dressInputs();

    Ref<TextureAtlas> _atlas;
};

}
