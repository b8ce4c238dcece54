/*
 * Builds a zip archive with libzip in a temporary folder and returns the bytes of the file, for
 * tests that need an archive in memory.
 */
#pragma once

#include "support/TemporaryDirectory.h"

#include <fstream>
#include <iterator>
#include <utility>
#include <vector>

#include <zip.h>

/// A zip archive with these entries: name and content.
inline std::string archiveOf(const std::vector<std::pair<std::string, std::string>>& files,
                             int method = ZIP_CM_DEFLATE) {
    const engine::TemporaryDirectory folder;
    const std::string path = (folder.path() / "a.zip").string();
    zip_t* const archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
    for (const auto& [name, content] : files) {
        // The source only points to the content, which libzip reads when the archive is closed;
        // until then the strings must stay alive.
        const auto index = zip_file_add(
            archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0), ZIP_FL_ENC_UTF_8);
        zip_set_file_compression(archive, static_cast<zip_uint64_t>(index), method, 0);
    }
    if (zip_close(archive) != 0)
        throw std::runtime_error("no archive");
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}
