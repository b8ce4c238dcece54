#pragma once

#include "engine/storage/Files.h"

namespace game {

/// Unpacks a downloaded archive into the directory. Entries whose names lead out of it are left out. Throws when the
/// archive is damaged, and then has written nothing, or when a file cannot be written.
void unpackArchive(std::string_view content, const engine::files::Path& directory);

}
