#pragma once

#include "engine/render/Texture.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Many named pictures that share one texture.
class TextureAtlas : public RefCounted {
public:
    /// One picture as the atlas's description tells it, in pixels. `frame` is the untrimmed picture's place relative
    /// to the area, when borders were trimmed off.
    struct Region {
        std::string name;
        Rectangle area;
        std::optional<Rectangle> frame;
    };

    TextureAtlas(Ref<Texture> texture, const std::vector<Region>& regions);

    /// All pictures in one.
    const Ref<Texture>& texture() const { return _texture; }
    /// Null when there is none of that name.
    Ref<Texture> texture(std::string_view name) const;
    /// Names that begin like this, sorted without regard to capitals.
    std::vector<std::string> names(std::string_view prefix = {}) const;
    /// The pictures of `names`, in the same order: the frames of a sequence.
    std::vector<Ref<Texture>> textures(std::string_view prefix = {}) const;

private:
    struct ByLetters {
        using is_transparent = void;
        bool operator()(std::string_view one, std::string_view other) const;
    };
    Ref<Texture> _texture;
    std::map<std::string, Ref<Texture>, ByLetters> _regions;
};

}
