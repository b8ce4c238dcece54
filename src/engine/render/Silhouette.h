#pragma once

#include "engine/render/ColorMatrix.h"

namespace engine {

/// Gives all that is drawn one colour and leaves its cover, for what lies around or beneath an object.
inline Ref<const ColorMatrix> silhouette(std::uint32_t color) {
    const auto channel = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
    return make<ColorMatrix>(
        std::array<float, 20>{0, 0, 0, 0, channel(16), 0, 0, 0, 0, channel(8), 0, 0, 0, 0, channel(0), 0, 0, 0, 1, 0});
}

}
