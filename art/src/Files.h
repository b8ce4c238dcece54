#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

namespace art {

std::string readFile(const std::filesystem::path& file);
/** Writes beside the target and renames, so that an interrupted run leaves no half-written file. */
void writeFile(const std::filesystem::path& file, std::string_view content);

/** A running digest that tells changed sources from unchanged ones. */
class Digest {
public:
    Digest& add(std::string_view bytes);
    std::string text() const;

private:
    std::uint64_t state = 14695981039346656037ull;
};

}
