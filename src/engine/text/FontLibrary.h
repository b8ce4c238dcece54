#pragma once

#include "engine/text/Font.h"

namespace engine {

/// The faces that come with the program. Nothing is ever taken from the device, so a text has the same width
/// everywhere.
class FontLibrary {
public:
    static constexpr std::string_view defaultFace = "黑体-简";
    /// For text that a player types.
    static constexpr std::string_view inputFace = "微软雅黑";

    /// Where the font files lie. Set it before the first text is made.
    static void setDirectory(std::string directory);
    /// How many pixels of the screen make one unit of the stage: glyphs are drawn at that size, so that text is crisp.
    static void setContentScale(double scale);
    static double contentScale();

    /// An unknown name gives the default face.
    static const Font& find(std::string_view face, bool bold, bool italic);
};

}
