/*
 * Offers the application's pictures and data files as zip packs, together with a manifest that
 * names each pack's content and version. Everything rests on packsOf, which sorts a section's
 * files into packs; the manifest, the download and the size each call it anew, so they follow the
 * files on disk without a restart. Archives are built in memory for each request and not kept.
 */
#include "sandbox/web/Resources.h"

#include "engine/base/Strings.h"
#include "engine/formats/Zip.h"
#include "engine/storage/Files.h"
#include "sandbox/web/Web.h"

#include <array>
#include <chrono>
#include <stdexcept>

#include <zip.h>

using namespace engine;

namespace sandbox {

namespace {

constexpr const char* root = "/resources/";

/// A folder whose files are offered in packs.
struct Section {
    std::string_view name;
    // Relative to the application's directory. The closing slash is needed: pack puts the
    // archive's name straight behind it.
    std::string_view folder;
    // With the dot, as a path's extension() returns it.
    std::string_view extension;
};
// Two sections share the name "dyload": the manifest merges their packs of the same name into one
// entry, while each folder still has its own archive.
constexpr std::array sections = {Section{"dyload", "assets/atlasATF/dyload/", ".atf"},
                                 Section{"dyload", "assets/atlasXML/dyload/", ".xml"},
                                 Section{"dataXML", "assets/dataXML/", ".xml"}};

/// A file always belongs to the same pack, whatever else comes and goes: the client deletes what has left a pack even
/// when another one has taken it in.
std::string packOf(const Section& section, const std::string& file) {
    // The stem "Hero" goes to "atlas-h", whether it comes from Hero.atf or Hero.xml.
    return section.name == "dataXML" ? "data" : "atlas-" + toLowerAscii(file.substr(0, 1));
}

using Packs = std::map<std::string, std::vector<files::Path>>;

Packs packsOf(const World& world, const Section& section) {
    Packs packs;
    for (const auto& file : files::list(world.application / section.folder))
        if (file.extension() == section.extension)
            packs[packOf(section, file.stem().string())].push_back(file);
    return packs;
}

/// Changes with every file that is written: nobody has to count versions up.
std::int64_t changedAt(const files::Path& file) {
    // The file clock's epoch differs between platforms; the system clock's makes this milliseconds
    // since 1970.
    const auto time = std::chrono::file_clock::to_sys(std::filesystem::last_write_time(file));
    return std::chrono::duration_cast<std::chrono::milliseconds>(time.time_since_epoch()).count();
}

WebReply manifest(World& world, const WebRequest&) {
    std::map<std::string_view, std::map<std::string, std::pair<std::int64_t, std::string>>> found;
    for (const Section& section : sections)
        for (const auto& [name, packed] : packsOf(world, section)) {
            // On the first visit this creates the entry with version 0 and no text. For "dyload"
            // the second section meets the entry that the first has filled.
            auto& [version, entries] = found[section.name][name];
            // Has to be settled before the loop, which fills entries itself: asked inside, it
            // would stop the list after the first file.
            const bool isListed = !entries.empty();
            for (const auto& file : packed) {
                // The newest file gives the pack its version: times of 1000, 3000 and 2000 make
                // 3000. Files of a second folder count here too, though their names are not listed
                // again.
                version = std::max(version, changedAt(file));
                if (!isListed)
                    entries += "      <data name=\"" + file.stem().string() + "\"/>\n";
            }
        }
    std::string text = "<assets>\n";
    for (const auto& [section, packs] : found) {
        text += "  <" + std::string(section) + ">\n";
        for (const auto& [name, pack] : packs)
            text += "    <pack name=\"" + name + "\" version=\"" + std::to_string(pack.first) + "\">\n" + pack.second +
                    "    </pack>\n";
        text += "  </" + std::string(section) + ">\n";
    }
    return {text + "</assets>\n", 200, "text/xml"};
}

std::string zipOf(const std::vector<files::Path>& packed) {
    zip_error_t error;
    zip_error_init(&error);
    zip_source_t* const target = zip_source_buffer_create(nullptr, 0, 0, &error);
    zip_t* const archive = target ? zip_open_from_source(target, ZIP_TRUNCATE, &error) : nullptr;
    if (!archive)
        throw std::runtime_error("cannot make a pack");
    // Closing the archive gives up its hold on the buffer. This extra reference keeps the buffer
    // alive for reading and is returned by zip_source_free below.
    zip_source_keep(target);
    for (const auto& file : packed) {
        // From offset 0 to the end. The content is read only when the archive is closed, so the
        // file must still be there then.
        zip_source_t* const source = zip_source_file(archive, file.c_str(), 0, -1);
        // Entries carry the bare file name, without the folder.
        const zip_int64_t index = zip_file_add(archive, file.filename().c_str(), source, ZIP_FL_ENC_UTF_8);
        // Pictures are compressed already.
        if (file.extension() == ".atf")
            zip_set_file_compression(archive, static_cast<zip_uint64_t>(index), ZIP_CM_STORE, 0);
    }
    if (zip_close(archive) != 0)
        throw std::runtime_error("cannot write a pack");

    // The finished archive now lies in the buffer; going to its end tells the size to reserve.
    zip_source_open(target);
    zip_source_seek(target, 0, SEEK_END);
    std::string content(static_cast<std::size_t>(zip_source_tell(target)), '\0');
    zip_source_seek(target, 0, SEEK_SET);
    zip_source_read(target, content.data(), content.size());
    zip_source_close(target);
    zip_source_free(target);
    return content;
}

/// "/resources/pc/assets/dataXML/data.zip"
WebReply pack(World& world, const WebRequest& request) {
    // Drops the root and the segment after it: the search starts behind "/resources/", finds the
    // slash after "pc", and leaves "assets/dataXML/data.zip". That is compared with names built
    // from the packs and is not itself opened as a file.
    const std::string path = request.path.substr(request.path.find('/', std::string_view(root).size()) + 1);
    for (const Section& section : sections)
        for (const auto& [name, packed] : packsOf(world, section))
            if (path == std::string(section.folder) + name + ".zip")
                return {zipOf(packed), 200, "application/zip"};
    return {"There is no such pack.", 404};
}

}

// Adds up the files as they lie on disk, before any zipping: 1572864 bytes give 1.5.
double resourceMegabytes(const World& world) {
    std::uintmax_t bytes = 0;
    for (const Section& section : sections)
        for (const auto& [name, packed] : packsOf(world, section))
            for (const auto& file : packed)
                bytes += std::filesystem::file_size(file);
    return static_cast<double>(bytes) / (1 << 20);
}

const std::vector<WebService> resourceServices = {{"/resources/*/assets/assets.xml", manifest},
                                                  {"/resources/*.zip", pack}};

}
