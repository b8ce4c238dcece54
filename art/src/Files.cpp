/*
 * Reads whole files, replaces files by way of a temporary neighbour and digests bytes. A file that
 * cannot be opened or written is reported as an ArtError.
 */
#include "Files.h"

#include "Value.h"

#include <cstdio>
#include <cstring>
#include <fstream>
#include <sstream>

namespace art {

std::string readFile(const std::filesystem::path& file) {
    std::ifstream input(file, std::ios::binary);
    if (!input)
        throw ArtError("cannot read " + file.string());
    std::ostringstream content;
    content << input.rdbuf();
    return std::move(content).str();
}

void writeFile(const std::filesystem::path& file, std::string_view content) {
    std::filesystem::create_directories(file.parent_path());
    auto unfinished = file;
    unfinished += ".part";
    {
        // The inner block closes the stream before the rename.
        std::ofstream output(unfinished, std::ios::binary);
        output.write(content.data(), static_cast<std::streamsize>(content.size()));
        // Forces out buffered bytes, so that a failed write shows before the old file is replaced.
        if (!output.flush())
            throw ArtError("cannot write " + file.string());
    }
    std::filesystem::rename(unfinished, file);
}

Digest& Digest::add(std::string_view bytes) {
    constexpr std::uint64_t prime = 1099511628211ull;
    // Mixing in the length keeps "ab", "c" apart from "a", "bc".
    state = (state ^ bytes.size()) * prime;
    while (bytes.size() >= 8) {
        std::uint64_t word;
        // Copied because the bytes may not be aligned for a 64-bit read.
        std::memcpy(&word, bytes.data(), 8);
        state = (state ^ word) * prime;
        state ^= state >> 29;
        bytes.remove_prefix(8);
    }
    for (unsigned char byte : bytes)
        state = (state ^ byte) * prime;
    return *this;
}

std::string Digest::text() const {
    // Sixteen digits, leading zeros included, and the final zero.
    char buffer[17];
    std::snprintf(buffer, sizeof buffer, "%016llx", static_cast<unsigned long long>(state));
    return buffer;
}

}
