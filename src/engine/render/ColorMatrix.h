#pragma once

#include "engine/base/Ref.h"

#include <array>

namespace engine {

/// Recolours pixels. Each row gives one channel of the result (red, green, blue, alpha) from the four old channels and
/// a constant; channels run from 0 to 1.
struct ColorMatrix : RefCounted {
    std::array<float, 20> values{1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};

    ColorMatrix() = default;
    explicit ColorMatrix(const std::array<float, 20>& values) : values(values) {}

    bool operator==(const ColorMatrix& other) const { return values == other.values; }

    /// This one first, then `outer`.
    ColorMatrix then(const ColorMatrix& outer) const {
        ColorMatrix result;
        for (std::size_t row = 0; row < 20; row += 5) {
            for (std::size_t column = 0; column < 5; ++column) {
                float sum = column == 4 ? outer.values[row + 4] : 0;
                for (std::size_t i = 0; i < 4; ++i)
                    sum += outer.values[row + i] * values[i * 5 + column];
                result.values[row + column] = sum;
            }
        }
        return result;
    }
};

}
