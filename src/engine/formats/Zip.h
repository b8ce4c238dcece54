#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine {

/// Whether a name that came from outside stays below the directory it is put into.
bool isSafeRelativePath(std::string_view path);

/// Reads a zip archive. Everything throws a FormatError when the archive is damaged.
class ZipArchive {
public:
    /// What the archive may unpack to: a small one can claim to hold more than the device does.
    struct Limits {
        std::uint64_t entryBytes = 256 << 20;
        std::uint64_t totalBytes = 1 << 30;
    };
    struct Entry {
        /// As the archive has it. Ask `isSafeRelativePath` before using it as a path.
        std::string name;
        std::uint64_t size;
        bool isDirectory() const { return name.ends_with('/'); }
    };

    static ZipArchive fromFile(const std::filesystem::path& path, Limits limits);
    static ZipArchive fromFile(const std::filesystem::path& path) { return fromFile(path, {}); }
    static ZipArchive fromMemory(std::string data, Limits limits);
    static ZipArchive fromMemory(std::string data) { return fromMemory(std::move(data), {}); }

    /// In archive order.
    const std::vector<Entry>& entries() const { return _entries; }
    /// The unpacked content of an entry, its checksum verified.
    std::string read(std::size_t index) const;

private:
    struct Close {
        void operator()(zip* archive) const;
    };
    ZipArchive(std::unique_ptr<std::string> data, zip* archive, Limits limits);

    /// The open archive reads from it.
    std::unique_ptr<std::string> _data;
    std::unique_ptr<zip, Close> _archive;
    std::vector<Entry> _entries;
};

}
