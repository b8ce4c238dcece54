/*
 * Makes a uniquely named directory on construction and deletes it with its contents on
 * destruction.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

namespace engine {

/// An empty directory of the test's own, gone with the object.
class TemporaryDirectory {
public:
    TemporaryDirectory() {
        std::string name = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        // Overwrites the six X in place, hence the writable string.
        if (!mkdtemp(name.data()))
            throw std::runtime_error("no temporary directory");
        _path = name;
    }
    ~TemporaryDirectory() {
        // Takes up a failed removal, as an exception leaving the destructor would end the program.
        std::error_code ignored;
        std::filesystem::remove_all(_path, ignored);
    }
    // The first of two copies to go would delete the directory under the other.
    TemporaryDirectory(const TemporaryDirectory&) = delete;
    TemporaryDirectory& operator=(const TemporaryDirectory&) = delete;

    const std::filesystem::path& path() const { return _path; }

private:
    std::filesystem::path _path;
};

}
