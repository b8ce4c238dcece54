#include "support/BuiltFiles.h"

#include "engine/text/FontLibrary.h"

std::filesystem::path builtApplication() {
    return std::filesystem::path(FONT_DIRECTORY).parent_path().parent_path();
}

namespace {

/// Lets every test program measure text, from whichever folder it is started.
[[maybe_unused]] const bool areFontsSet = (engine::FontLibrary::setDirectory(FONT_DIRECTORY), true);

}
