/*
 * Steps a pointer through bytes that it does not own, so they have to outlive the reader; room is
 * checked before the pointer moves, and a failed read consumes nothing.
 */
#pragma once

#include "engine/formats/ByteView.h"
#include "engine/formats/FormatError.h"

#include <bit>
#include <concepts>

namespace engine {

/// Reads big-endian numbers one after another. Reading past the end throws a FormatError.
class ByteReader {
public:
    explicit ByteReader(ByteView bytes) : _next(bytes.data()), _end(bytes.data() + bytes.size()) {}

    std::size_t remaining() const { return static_cast<std::size_t>(_end - _next); }

    std::uint8_t byte() {
        require(1);
        return *_next++;
    }

    template <std::integral T>
    T integer() {
        require(sizeof(T));
        // Built unsigned and converted at the end, which serves signed types too: 0xFF 0xFE as a
        // signed 16-bit number is -2.
        std::make_unsigned_t<T> value = 0;
        for (std::size_t i = 0; i < sizeof(T); ++i)
            value = static_cast<std::make_unsigned_t<T>>(value << 8 | *_next++);
        return static_cast<T>(value);
    }

    double number() { return std::bit_cast<double>(integer<std::uint64_t>()); }

    ByteView bytes(std::size_t count) {
        require(count);
        _next += count;
        return ByteView(_next - count, count);
    }

private:
    void require(std::size_t count) const {
        // Compares with what is left, because a huge count added to the pointer could overflow.
        if (count > remaining())
            throw FormatError("the data ends too early");
    }

    const std::uint8_t* _next;
    const std::uint8_t* _end;
};

}
