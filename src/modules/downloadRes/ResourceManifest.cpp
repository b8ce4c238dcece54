/*
 * Turns the XML list of resource packs into three sections and compares two such lists. parse
 * fills the sections through readSection, which drops unusable names. groups pairs each section
 * with the directories and extensions under which its files are stored, and both archives and
 * changesTo walk those pairs, so they build archive paths in the same way. changesTo also looks
 * into the cache directory but only reads there: it returns the deletions and downloads for the
 * caller to carry out.
 */
#include "modules/downloadRes/ResourceManifest.h"

#include "core/GameConfig.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Xml.h"
#include "engine/formats/Zip.h"

namespace game {

namespace {

/// The names of a manifest become parts of paths that are tested, deleted and written.
bool isUsable(const std::string& name) {
    const bool isSafe = isSafeRelativePath(name);
    if (!isSafe)
        log("资源名不安全：" + name);
    return isSafe;
}

// Adds to what the section already holds. When a pack name occurs twice, the later entry replaces
// the earlier one whole, its files included; the two are not merged.
void readSection(ResourceManifest::Section& section, const XmlElement& root, const char* name) {
    for (const XmlElement& element : root.children(name))
        for (const XmlElement& packElement : element.children("pack")) {
            const std::string packName = packElement.attribute("name");
            if (!isUsable(packName))
                continue;
            ResourceManifest::Pack pack{textToNumber(packElement.attribute("version")), {}};
            for (const XmlElement& data : packElement.children("data"))
                if (const std::string file = data.attribute("name"); isUsable(file))
                    pack.files.insert(file);
            section[packName] = std::move(pack);
        }
}

}

ResourceManifest ResourceManifest::parse(std::string_view text) {
    const XmlElement root = XmlElement::parse(text);
    // A hot spot's login page is XML, too. Taken for a list without packs, it would have all of them deleted.
    if (root.children("dyload").empty() && root.children("preload").empty() && root.children("dataXML").empty())
        throw FormatError("no list of resource packs");
    ResourceManifest manifest;
    readSection(manifest._dyload, root, "dyload");
    log("加载dyload资源完毕！");
    readSection(manifest._preload, root, "preload");
    log("加载preload资源完毕！");
    readSection(manifest._dataXml, root, "dataXML");
    return manifest;
}

// Without remote resources only the data XML takes part, so archives and changesTo then pass over
// the other two sections.
std::vector<ResourceManifest::Group> ResourceManifest::groups() {
    std::vector<Group> groups;
    if (GameConfig::isLoadRemoteResource)
        groups = {{&ResourceManifest::_dyload, GameConfig::dyloadAtlasAtfUrl, ".atf"},
                  {&ResourceManifest::_dyload, GameConfig::dyloadAtlasXmlUrl, ".xml"},
                  {&ResourceManifest::_preload, GameConfig::preloadAtlasAtfUrl, ".atf"},
                  {&ResourceManifest::_preload, GameConfig::preloadAtlasXmlUrl, ".xml"}};
    groups.push_back({&ResourceManifest::_dataXml, GameConfig::dataXmlUrl, ".xml"});
    return groups;
}

std::vector<std::string> ResourceManifest::directories() {
    return {GameConfig::dyloadAtlasAtfUrl, GameConfig::dyloadAtlasXmlUrl, GameConfig::preloadAtlasAtfUrl,
            GameConfig::preloadAtlasXmlUrl, GameConfig::dataXmlUrl};
}

std::vector<std::string> ResourceManifest::archives() const {
    std::vector<std::string> archives;
    for (const Group& group : groups())
        for (const auto& [name, pack] : this->*group.section)
            archives.push_back(group.directory + name + ".zip");
    return archives;
}

ResourceManifest::Changes ResourceManifest::changesTo(const ResourceManifest& next, const files::Path& cache) const {
    Changes changes;
    for (const Group& group : groups()) {
        const Section& section = this->*group.section;
        const Section& nextSection = next.*group.section;
        // A set, because two packs may list the same file, and a fresh one for each group, because
        // the same name stands for another path there.
        std::set<std::string> deletions;
        for (const auto& [name, pack] : section) {
            const auto successor = nextSection.find(name);
            if (successor == nextSection.end())
                log(group.directory + name + ".zip包已从服务器上删除！");
            for (const std::string& file : pack.files)
                if (successor == nextSection.end() || !successor->second.files.contains(file))
                    deletions.insert(file);
        }

        const auto pathOf = [&](const std::string& file) { return group.directory + file + group.extension; };
        // A file that has moved to another pack goes with its old one, so the new one has to bring it. After a power
        // cut there may be files with nothing in them.
        const auto isMissing = [&](const std::string& file) {
            return deletions.contains(file) || !files::readStart(cache / pathOf(file), 1);
        };
        for (const auto& [name, pack] : nextSection) {
            const auto own = section.find(name);
            // A pack that the old list lacks is not outdated; it is fetched only if one of its
            // files is missing. A lower version, say 2 after 3, brings no download by itself, and
            // neither does one that is not a number.
            const bool isOutdated = own != section.end() && own->second.version < pack.version;
            if (isOutdated)
                log("版本不一致重新下载资源包：" + name + ".zip");
            // If file "a" moves from pack P to pack Q while both stay at version 3, P puts "a"
            // among the deletions, isMissing is then true for it, and Q is fetched although it is
            // not outdated.
            if (isOutdated || std::ranges::any_of(pack.files, isMissing))
                changes.archives.push_back(group.directory + name + ".zip");
        }
        std::ranges::transform(deletions, std::back_inserter(changes.deletions), pathOf);
    }
    return changes;
}

}
