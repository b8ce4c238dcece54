#pragma once

#include "engine/storage/Files.h"

namespace engine {

/// What the device says of itself, such as "Linux", "Windows", "Android" or "iOS".
std::string systemName();

/// Beside the program, and where the system keeps a program's own files.
files::Directories standardDirectories(const std::string& programName);

}
