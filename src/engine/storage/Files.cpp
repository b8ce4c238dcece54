/*
 * Reads, writes, lists and removes files, and tells of failures by return values rather than
 * filesystem exceptions. `write` fills a second file beside the target and renames it into place,
 * so a failure before that leaves the old content as it was. For `Lasting::AtOnce` it flushes the
 * file before the renaming and the directory after it. Callers of `lastError` clear `errno` first,
 * or an older failure could be reported as theirs.
 */
#include "engine/storage/Files.h"

#include <algorithm>
#include <cerrno>
#include <fstream>

#include <fcntl.h>
#include <unistd.h>

namespace engine::files {

namespace {

/// Streams tell only that something failed; the system's own code tells what.
std::error_code lastError() {
    // A stream may fail without setting `errno`. A code of 0 would then pass for success, so EIO
    // takes its place.
    return {errno ? errno : EIO, std::generic_category()};
}

std::error_code writeDirectly(const Path& path, std::string_view content, Readers readers) {
    errno = 0;
    std::ofstream file(path, std::ios::binary | std::ios::trunc);
    // While there is nothing in it yet. Without a file, this would hide why there is none.
    if (file && readers == Readers::Owner)
        makePrivate(path);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    file.close();
    // A failed stream stays failed, so this one check covers opening, writing and closing, where
    // the last buffered bytes go out.
    return file ? std::error_code() : lastError();
}

/// Waits until the file, or the directory's list of files, lies on the device itself.
std::error_code flush(const Path& path) {
    errno = 0;
    // Reading access is enough for fsync, and a directory cannot be opened for writing.
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    // The error is taken before `close`, which may change `errno`.
    const std::error_code error = file >= 0 && fsync(file) == 0 ? std::error_code() : lastError();
    if (file >= 0)
        close(file);
    // Some shared folders cannot do this, and keep what is written all the same.
    const bool isImpossible = error == std::errc::invalid_argument || error == std::errc::not_supported ||
                              error == std::errc::function_not_supported;
    return isImpossible ? std::error_code() : error;
}

}

Directories& directories() {
    static Directories directories;
    return directories;
}

Path fromUrl(std::string_view url) {
    constexpr std::string_view space = "%20";
    std::string path(url);
    // Only spaces are decoded; other escapes stay as they are. "a%20b" becomes "a b", and the
    // search goes on from the new space.
    for (auto at = path.find(space); at != std::string::npos; at = path.find(space, at))
        path.replace(at, space.size(), " ");
    return path;
}

bool exists(const Path& path) {
    // A path that cannot be examined counts as missing.
    std::error_code ignored;
    return std::filesystem::exists(path, ignored);
}

bool isDirectory(const Path& path) {
    std::error_code ignored;
    return std::filesystem::is_directory(path, ignored);
}

bool isHidden(const Path& path) {
    const std::string name = path.filename().string();
    return name.starts_with('.') && name != "." && name != "..";
}

std::optional<std::string> read(const Path& path, std::error_code* error) {
    std::error_code failure;
    const auto size = std::filesystem::file_size(path, failure);
    std::string content;
    if (!failure) {
        errno = 0;
        content.resize(size);
        std::ifstream file(path, std::ios::binary);
        // If the file has become shorter since its size was taken, this fails instead of returning
        // half the content. An empty file succeeds and gives an empty string.
        if (!file.read(content.data(), static_cast<std::streamsize>(size)))
            failure = lastError();
    }
    if (error)
        *error = failure;
    return failure ? std::nullopt : std::optional(std::move(content));
}

std::optional<std::string> readStart(const Path& path, std::size_t length) {
    std::string start(length, '\0');
    std::ifstream file(path, std::ios::binary);
    // A file shorter than `length` gives nothing, not a shorter string.
    return file.read(start.data(), static_cast<std::streamsize>(length)) ? std::optional(std::move(start))
                                                                         : std::nullopt;
}

std::error_code write(const Path& path, std::string_view content, Readers readers, Lasting lasting) {
    if (const auto error = createDirectory(path.parent_path()))
        return error;
    // It lies in the target's own directory because a rename replaces a file in one step only
    // within one file system.
    Path unfinished = path;
    unfinished += ".part";
    std::error_code error = writeDirectly(unfinished, content, readers);
    // Or a power cut might leave the new name with nothing in it.
    if (!error && lasting == Lasting::AtOnce)
        error = flush(unfinished);
    if (!error)
        std::filesystem::rename(unfinished, path, error);
    std::error_code ignored;
    if (error)
        std::filesystem::remove(unfinished, ignored);
    else if (lasting == Lasting::AtOnce)
        // Not every file system can do this for a directory.
        ignored = flush(path.parent_path());
    return error;
}

void makePrivate(const Path& path) {
    using std::filesystem::perms;
    std::error_code ignored;
    // Replaces all permission bits, so group and others lose theirs.
    std::filesystem::permissions(path, perms::owner_read | perms::owner_write, ignored);
}

std::error_code createDirectory(const Path& path) {
    std::error_code error;
    // A bare file name has an empty parent path; there is nothing to create, and that counts as
    // success.
    if (!path.empty())
        std::filesystem::create_directories(path, error);
    return error;
}

std::error_code remove(const Path& path) {
    std::error_code error;
    // Takes a directory with all it holds. A path that does not exist is no error.
    std::filesystem::remove_all(path, error);
    return error;
}

std::vector<Path> list(const Path& directory) {
    std::vector<Path> found;
    std::error_code error;
    // An error ends the walk and keeps what was found so far; a missing directory gives an empty
    // list.
    for (std::filesystem::recursive_directory_iterator entry(directory, error), end; !error && entry != end;
         entry.increment(error)) {
        std::error_code ignored;
        // Without this the walk would still go down into a hidden directory and list its files.
        if (isHidden(entry->path()))
            entry.disable_recursion_pending();
        else if (entry->is_regular_file(ignored))
            found.push_back(entry->path());
    }
    // The file system promises no order, so sorting makes the result repeatable.
    std::ranges::sort(found);
    return found;
}

}
