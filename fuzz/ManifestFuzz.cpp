/*
 * Checks that neither manifests nor archives can reach out of the cache directory. The input is
 * cut into parts; the paths that come from the manifests are tested by name, while the archive is
 * really unpacked and the files around the cache are counted afterwards. The directories are set
 * up once per process, and each run clears the cache behind it.
 */
#include "engine/base/Log.h"
#include "engine/formats/FormatError.h"
#include "modules/downloadRes/PackArchive.h"
#include "modules/downloadRes/ResourceManifest.h"

#include <cstdlib>

#include <unistd.h>

using namespace game;

namespace {

/// The cache directory, with things around it that must stay as they are.
struct Device {
    Device() {
        setLogSink([](std::string_view) {});
        // A true result is an error; without this file the count at the end of a run would mean
        // nothing.
        if (files::write(root / "victim.xml", "mine"))
            std::abort();
    }
    ~Device() { std::filesystem::remove_all(root); }

    // The process number keeps fuzzers that run side by side apart.
    const files::Path root = std::filesystem::temp_directory_path() / ("fuzz-" + std::to_string(getpid()));
    // Lies three levels deep, so that a path that climbs a few steps still ends below root, where
    // it is noticed.
    const files::Path cache = root / "a/b/cache";
};

void requireInside(const files::Path& cache, const std::string& path) {
    // Resolves ".." by name alone, without the disk: "assets/../x" becomes "x" beside assets and
    // aborts. An absolute path replaces the cache altogether and aborts as well.
    const std::string normal = (cache / path).lexically_normal().string();
    if (!normal.starts_with(cache.string() + "/assets/"))
        std::abort();
}

}

/// Two manifests and an archive, each ended by "~~~".
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Device device;
    std::string_view input(reinterpret_cast<const char*>(data), size);
    // Cuts off the next part: "ab~~~cd" gives "ab" and leaves "cd". Without a mark the whole rest
    // is taken, and later parts are empty.
    const auto take = [&] {
        const std::string_view part = input.substr(0, input.find("~~~"));
        input.remove_prefix(std::min(input.size(), part.size() + 3));
        return part;
    };
    try {
        const ResourceManifest stored = ResourceManifest::parse(take());
        const ResourceManifest next = ResourceManifest::parse(take());
        const ResourceManifest::Changes changes = stored.changesTo(next, device.cache);
        for (const auto& paths : {changes.deletions, changes.archives, next.archives()})
            for (const std::string& path : paths)
                requireInside(device.cache, path);
    } catch (const FormatError&) {
    }
    // Has a try of its own, so that the archive is unpacked even when a manifest was refused.
    try {
        unpackArchive(input, device.cache / "assets");
    } catch (const std::exception&) {
    }
    const auto around = files::list(device.root);
    const auto isOutside = [&](const files::Path& file) { return !file.string().starts_with(device.cache.string()); };
    // The one file allowed outside is victim.xml.
    if (std::ranges::count_if(around, isOutside) != 1)
        std::abort();
    // The next input must find an empty cache, or its result would depend on the runs before it.
    std::filesystem::remove_all(device.cache);
    return 0;
}
