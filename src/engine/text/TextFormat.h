#pragma once

#include "engine/text/BitmapFont.h"

#include <optional>
#include <string>

namespace engine {

enum class TextAlign { Left, Center, Right };

/// How a text looks. What is not set falls back to the defaults below. Formats are shared: labels tell them apart by
/// identity, so never change one that is in use.
struct TextFormat : RefCounted {
    TextFormat() = default;
    explicit TextFormat(double size, std::uint32_t color = 0xFFFFFF, std::optional<bool> bold = {})
        : size(size), color(color), bold(bold) {}

    /// A face or a registered bitmap font by name; the default face for an empty or unknown name.
    std::string face;
    /// Draws with ready-made pictures instead of a face.
    Ref<BitmapFont> bitmapFont;
    std::optional<double> size;
    std::optional<std::uint32_t> color;
    std::optional<bool> bold;
    std::optional<bool> italic;
    std::optional<bool> underline;
    std::optional<TextAlign> align;
    /// Extra space between lines.
    std::optional<double> leading;
    /// Extra space after each character.
    std::optional<double> letterSpacing;

    static constexpr double defaultSize = 12;
    static constexpr std::uint32_t defaultColor = 0;
};

}
