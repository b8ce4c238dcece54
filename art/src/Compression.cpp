/*
 * Compresses an image with astcenc and writes it behind a short header. The constructor builds one
 * context for a fixed block size; save() uses it again for every image, one at a time, with all
 * threads working on the same image.
 */
#include "Compression.h"

#include "Files.h"
#include "Value.h"

#include <string>
#include <thread>
#include <vector>

#include <astcenc.h>

namespace art {

namespace {

void check(astcenc_error error) {
    if (error != ASTCENC_SUCCESS)
        throw ArtError(std::string("texture compression: ") + astcenc_get_error_string(error));
}

std::string header(unsigned blockSide, int width, int height) {
    std::string bytes("\x13\xab\xa1\x5c");
    bytes.append({char(blockSide), char(blockSide), char(1)});
    // Each length takes three bytes, lowest first: 300 becomes 44, 1, 0.
    for (int length : {width, height, 1})
        for (int shift : {0, 8, 16})
            bytes += char((length >> shift) & 0xff);
    return bytes;
}

}

Compression::Compression(unsigned threads, unsigned blockSide) : threads(threads), blockSide(blockSide) {
    astcenc_config config;
    check(astcenc_config_init(ASTCENC_PRF_LDR, blockSide, blockSide, 1, ASTCENC_PRE_FAST, 0, &config));
    check(astcenc_context_alloc(&config, threads, &context));
}

Compression::~Compression() {
    astcenc_context_free(context);
}

void Compression::save(const std::filesystem::path& file, const Image& image) {
    void* slice = const_cast<std::uint32_t*>(image.pixels.data());
    astcenc_image source{unsigned(image.width), unsigned(image.height), 1, ASTCENC_TYPE_U8, &slice};
    const astcenc_swizzle channels{ASTCENC_SWZ_R, ASTCENC_SWZ_G, ASTCENC_SWZ_B, ASTCENC_SWZ_A};
    const auto blocksAlong = [this](int length) { return (size_t(length) + blockSide - 1) / blockSide; };
    // Every block takes 16 bytes, and a started one counts in full: 10 pixels need 3 blocks of 4.
    std::vector<std::uint8_t> blocks(blocksAlong(image.width) * blocksAlong(image.height) * 16);

    // Every thread has to pass an index of its own, and keeps its result in its own slot to be
    // checked after all have ended.
    std::vector<astcenc_error> results(threads, ASTCENC_SUCCESS);
    {
        std::vector<std::jthread> workers;
        for (unsigned index = 0; index < threads; ++index)
            workers.emplace_back([&, index] {
                results[index] =
                    astcenc_compress_image(context, &source, &channels, blocks.data(), blocks.size(), index);
            });
    }
    for (astcenc_error result : results)
        check(result);
    // The context takes no further image until it is reset.
    check(astcenc_compress_reset(context));
    writeFile(file, header(blockSide, image.width, image.height).append(blocks.begin(), blocks.end()));
}

}
