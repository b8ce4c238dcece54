#pragma once

#include "engine/base/Value.h"
#include "engine/text/Font.h"
#include "engine/text/TextFormat.h"

namespace engine {

/// How one stretch of a text looks, with nothing left open.
struct TextStyle {
    explicit TextStyle(const TextFormat* format);

    std::string face;
    Ref<BitmapFont> bitmapFont;
    double size;
    std::uint32_t color;
    bool bold;
    bool italic;
    bool underline;
    double letterSpacing;
    /// What the stretch leads to when it is tapped; empty for plain text.
    Text link;

    bool operator==(const TextStyle&) const = default;
};

/// A text together with its looks.
struct StyledText {
    struct Run {
        /// Where the run begins, in bytes; it ends where the next one begins.
        std::size_t begin;
        TextStyle style;
    };
    std::string text;
    /// At least one, the first at 0.
    std::vector<Run> runs;

    static StyledText plain(std::string text, const TextFormat* format);
    /// Reads `font` with `color` and `size`, `b`, `i`, `u`, `a` with `href`, `br`, and entities. Other tags are left
    /// out. What is no tag at all, such as "HP < 5", is shown as it stands.
    static StyledText markup(std::string_view source, const TextFormat* format);
};

}
