#include "engine/text/FontLibrary.h"

namespace {

/// Lets every test program measure text, from whichever folder it is started.
[[maybe_unused]] const bool areFontsSet = (engine::FontLibrary::setDirectory(FONT_DIRECTORY), true);

}
