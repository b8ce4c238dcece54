#pragma once

#include "core/Engine.h"
#include "engine/storage/Files.h"

#include <set>

namespace game {

/// The list of resource packs: what belongs to each, and in which version. One that names files outside the cache
/// directory does not get them: such names are left out.
class ResourceManifest {
public:
    struct Pack {
        /// Not-a-number is neither newer nor older than anything.
        double version;
        /// Without directory and extension.
        std::set<std::string> files;
    };
    using Section = std::map<std::string, Pack>;

    /// What brings a cache directory up to date. All paths are relative to it.
    struct Changes {
        std::vector<std::string> deletions;
        /// The archives to fetch.
        std::vector<std::string> archives;
    };

    /// Throws a FormatError when the text is no XML, or something else than a manifest.
    static ResourceManifest parse(std::string_view text);

    /// The directories into which packs are unpacked, relative to the cache directory.
    static std::vector<std::string> directories();
    /// Every archive that the manifest names.
    std::vector<std::string> archives() const;
    /// How a cache directory that holds this manifest's files comes to those of the other one.
    Changes changesTo(const ResourceManifest& next, const files::Path& cache) const;

private:
    Section _dyload;
    Section _preload;
    Section _dataXml;

    /// A pack of atlases stands for two archives, one of pictures and one of descriptions.
    struct Group {
        Section ResourceManifest::* section;
        std::string directory;
        std::string extension;
    };
    static std::vector<Group> groups();
};

}
