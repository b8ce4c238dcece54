#include "engine/base/Dump.h"
#include "server/Frames.h"
#include "server/LogMask.h"

#include <cstdlib>

using namespace game;

namespace {

/// What comes out when the bytes arrive in pieces of this size.
std::string read(std::span<const std::uint8_t> bytes, std::size_t pieceSize) {
    FrameReader reader;
    std::string heard;
    while (!bytes.empty()) {
        const auto piece = bytes.first(std::min(pieceSize, bytes.size()));
        bytes = bytes.subspan(piece.size());
        reader.buffer().insert(reader.buffer().end(), piece.begin(), piece.end());
        reader.begin();
        while (const auto frame = reader.next()) {
            heard += frame->fault + '\n';
            if (frame->response)
                heard += std::to_string(frame->response->sn) + dump(withoutSecrets(frame->response->value));
        }
        reader.finish();
    }
    return heard;
}

}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    // However the line cuts it, the same is heard.
    if (read({data, size}, size) != read({data, size}, 13))
        std::abort();
    return 0;
}
