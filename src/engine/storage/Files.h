#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

/// The files of the program: those it came with, those it fetched, and what it remembers. Nothing here throws; what
/// can fail tells the caller why.
namespace engine::files {

using Path = std::filesystem::path;

/// The program sets these once, before anything else reads them.
struct Directories {
    /// What came with the program; never written.
    Path application = ".";
    /// What can be fetched again. The system may empty it.
    Path cache = "cache";
    /// What must survive.
    Path settings = "settings";
};
Directories& directories();

/// The path that an address such as "my%20atlas.atf" stands for.
Path fromUrl(std::string_view url);

bool exists(const Path& path);
bool isDirectory(const Path& path);
bool isHidden(const Path& path);

/// The whole file, text or bytes.
std::optional<std::string> read(const Path& path, std::error_code* error = nullptr);

/// The first bytes of a file that has so many.
std::optional<std::string> readStart(const Path& path, std::size_t length);

/// Who may read a file, as far as the system keeps its users apart.
enum class Readers { Everyone, Owner };

/// From when on a new file outlives a power cut: once the system finds the time, or as soon as it is written, for which
/// the caller waits longer.
enum class Lasting { Later, AtOnce };

/// Replaces the file whole or, when that fails, leaves it as it was. Missing directories are created.
[[nodiscard]] std::error_code write(const Path& path, std::string_view content, Readers readers = Readers::Everyone,
                                    Lasting lasting = Lasting::Later);

/// Leaves the file to its owner alone.
void makePrivate(const Path& path);

/// Creates the directory and those above it.
[[nodiscard]] std::error_code createDirectory(const Path& path);

/// Deletes the file, or the directory with all it holds. What does not exist is no error.
[[nodiscard]] std::error_code remove(const Path& path);

/// All files below the directory, however deep, by name. Hidden files and directories are left out.
std::vector<Path> list(const Path& directory);

}
