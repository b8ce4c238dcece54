/*
 * Unpacks and packs zlib data held whole in memory, unpacking into a buffer that doubles until the
 * stream ends or outgrows the limit, and packing into one of worst-case size that is trimmed
 * afterwards.
 */
#include "engine/formats/Zlib.h"

#include "engine/formats/FormatError.h"

#include <algorithm>
#include <new>

#include <zlib.h>

namespace engine::zlib {

namespace {

struct Inflater : z_stream {
    // Zeroed fields make zlib use its own allocator. When this throws, the destructor does not
    // run, so `inflateEnd` meets only a stream that was set up.
    Inflater() : z_stream{} {
        if (inflateInit(this) != Z_OK)
            throw std::bad_alloc();
    }
    ~Inflater() { inflateEnd(this); }
};

}

std::vector<std::uint8_t> inflate(ByteView data, std::size_t limit) {
    Inflater stream;
    stream.next_in = const_cast<std::uint8_t*>(data.data());
    stream.avail_in = static_cast<uInt>(data.size());
    // One byte above the limit, so that data of just that size still comes to its end.
    std::vector<std::uint8_t> result(std::min(limit + 1, data.size() * 4 + 64));
    for (;;) {
        stream.next_out = result.data() + stream.total_out;
        stream.avail_out = static_cast<uInt>(result.size() - stream.total_out);
        const int status = ::inflate(&stream, Z_NO_FLUSH);
        if (stream.total_out > limit)
            throw FormatError("the compressed data grows too large");
        if (status == Z_STREAM_END)
            break;
        // Room left over without the end of the stream means that the input ran out early.
        if (status != Z_OK || stream.avail_out > 0)
            throw FormatError("the compressed data is damaged");
        result.resize(std::min(limit + 1, result.size() * 2));
    }
    result.resize(stream.total_out);
    return result;
}

std::vector<std::uint8_t> deflate(ByteView data) {
    // Enough even for data that does not shrink, so `compress` cannot fail for want of room.
    uLongf size = compressBound(data.size());
    std::vector<std::uint8_t> result(size);
    if (compress(result.data(), &size, data.data(), data.size()) != Z_OK)
        throw std::bad_alloc();
    result.resize(size);
    return result;
}

}
