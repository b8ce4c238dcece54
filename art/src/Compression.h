#pragma once

#include "Image.h"

#include <memory>

struct astcenc_context;

namespace art {

/** Writes standard ASTC files of square blocks. Its tables take a while to build, so one serves all files. */
class Compression {
public:
    Compression(unsigned threads, unsigned blockSide);
    ~Compression();

    void save(const std::filesystem::path& file, const Image& image);

private:
    astcenc_context* context = nullptr;
    unsigned threads;
    unsigned blockSide;
};

}
