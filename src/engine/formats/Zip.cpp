/*
 * Opens archives through libzip, from a file or from memory, and unpacks single entries. Both ways
 * of opening end in the constructor, which holds the stated size of every entry against the limits
 * before anything is unpacked. Reading then relies on these sizes: it allocates exactly that much
 * and throws when the data turns out shorter or longer.
 */
#include "engine/formats/Zip.h"

#include "engine/formats/FormatError.h"

#include <algorithm>

#include <zip.h>

namespace engine {

namespace {

[[noreturn]] void fail(zip_error_t* error) {
    // Copied first, because the message belongs to the error that is cleaned up next.
    const std::string message = zip_error_strerror(error);
    zip_error_fini(error);
    throw FormatError("zip archive: " + message);
}

zip_t* open(zip_source_t* source, zip_error_t& error) {
    zip_t* const archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
    if (archive)
        return archive;
    // An opened archive takes over the source, but after a failure it is still ours to free. It
    // may be null here; then the error already says why.
    zip_source_free(source);
    fail(&error);
}

/// No deflated data grows further than this.
constexpr std::uint64_t highestRatio = 1032;

}

// Only whole parts count as a step up: "a/../b" is refused, "a..b" is not. The explicit length of
// 3 brings the zero character into the search.
bool isSafeRelativePath(std::string_view path) {
    // Back slashes and colons mean directories and drives on some systems only.
    if (path.empty() || path.starts_with('/') || path.find_first_of(std::string_view("\\:\0", 3)) != path.npos)
        return false;
    const std::filesystem::path parts = path;
    return std::find(parts.begin(), parts.end(), "..") == parts.end();
}

void ZipArchive::Close::operator()(zip* archive) const {
    zip_discard(archive);
}

ZipArchive ZipArchive::fromFile(const std::filesystem::path& path, Limits limits) {
    zip_error_t error;
    zip_error_init(&error);
    return {nullptr, open(zip_source_file_create(path.string().c_str(), 0, -1, &error), error), limits};
}

ZipArchive ZipArchive::fromMemory(std::string data, Limits limits) {
    // The library takes this for an archive without entries, but it is a download that came to nothing.
    if (data.empty())
        throw FormatError("zip archive: no data");
    zip_error_t error;
    zip_error_init(&error);
    // The library reads from this buffer without a copy. On the heap the string keeps its address
    // when the archive object is moved, which matters for short texts stored inside the string
    // itself.
    auto kept = std::make_unique<std::string>(std::move(data));
    zip_t* const archive = open(zip_source_buffer_create(kept->data(), kept->size(), 0, &error), error);
    return {std::move(kept), archive, limits};
}

ZipArchive::ZipArchive(std::unique_ptr<std::string> data, zip* archive, Limits limits)
    : _data(std::move(data)), _archive(archive) {
    std::uint64_t total = 0;
    const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(archive, 0));
    for (zip_uint64_t i = 0; i < count; ++i) {
        zip_stat_t stat;
        if (zip_stat_index(archive, i, ZIP_FL_ENC_RAW, &stat) != 0)
            fail(zip_get_error(archive));
        // Dividing avoids the overflow that multiplying could bring. With 10 packed bytes, 11351 /
        // 1032 is 10 and passes, 11352 / 1032 is 11 and does not.
        const bool isPossible = stat.size / highestRatio <= stat.comp_size;
        // The total never exceeds its limit, so the subtraction cannot wrap.
        if (!isPossible || stat.size > limits.entryBytes || stat.size > limits.totalBytes - total)
            throw FormatError("zip archive: unpacks to too much");
        total += stat.size;
        // Added in archive order, so that an index means the same entry here and in the library.
        _entries.push_back({stat.name, stat.size});
    }
}

std::string ZipArchive::read(std::size_t index) const {
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(_archive.get(), index, 0), zip_fclose);
    if (!file)
        fail(zip_get_error(_archive.get()));
    std::string content(_entries.at(index).size, '\0');
    std::size_t done = 0;
    // The checksum is compared at the end of the entry only, so one read goes beyond the last byte.
    for (char beyond;;) {
        // For 5 bytes, one or more reads fill the content, then a read of one byte into `beyond`
        // must give 0. An empty entry starts with that last read.
        const bool isFull = done == content.size();
        const auto count =
            zip_fread(file.get(), isFull ? &beyond : content.data() + done, isFull ? 1 : content.size() - done);
        if (count < 0)
            throw FormatError("zip archive: " + std::string(zip_file_strerror(file.get())));
        if (count == 0 && isFull)
            return content;
        if (count == 0 || isFull)
            throw FormatError("zip archive: an entry has another size than it says");
        done += static_cast<std::size_t>(count);
    }
}

}
