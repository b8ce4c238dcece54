#pragma once

#include <filesystem>

namespace sandbox {

/// The folder with the server's own files: its first states, replies and battles. They are read when they are needed,
/// so changing them takes no build.
std::filesystem::path home();

}
