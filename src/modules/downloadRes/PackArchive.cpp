/*
 * Reads an archive held in memory and writes its files below a directory in two passes: the first
 * decompresses the usable entries into a list, the second writes that list to disk.
 */
#include "modules/downloadRes/PackArchive.h"

#include "core/Engine.h"
#include "engine/formats/Zip.h"

#include <system_error>

namespace game {

void unpackArchive(std::string_view content, const files::Path& directory) {
    const ZipArchive archive = ZipArchive::fromMemory(std::string(content));
    std::vector<std::pair<files::Path, std::string>> unpacked;
    for (std::size_t i = 0; i < archive.entries().size(); ++i) {
        const ZipArchive::Entry& entry = archive.entries()[i];
        const files::Path target = directory / entry.name;
        if (!isSafeRelativePath(entry.name))
            log("压缩包内的文件名不安全：" + entry.name);
        else if (!entry.isDirectory() && !files::isDirectory(target))
            unpacked.emplace_back(target, archive.read(i));
    }
    // Only now, because a damaged entry may come last.
    for (const auto& [target, file] : unpacked) {
        log("当前解压的文件：" + target.string());
        // Files written before a failure stay on disk; the exception names the failing one without
        // its directory.
        if (const std::error_code error = files::write(target, file))
            throw std::system_error(error, target.filename().string());
    }
}

}
