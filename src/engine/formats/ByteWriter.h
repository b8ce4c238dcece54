/*
 * Appends everything to one public vector, which whoever is done writing can move out.
 */
#pragma once

#include "engine/formats/ByteView.h"

#include <bit>
#include <concepts>

namespace engine {

/// Puts big-endian numbers and bytes one after another.
class ByteWriter {
public:
    void byte(std::uint8_t value) { data.push_back(value); }

    template <std::integral T>
    void integer(T value) {
        // A 16-bit 258 takes the shifts 8 and 0 and gives 0x01 0x02.
        for (int shift = 8 * (sizeof(T) - 1); shift >= 0; shift -= 8)
            data.push_back(static_cast<std::uint8_t>(value >> shift));
    }

    void number(double value) { integer(std::bit_cast<std::uint64_t>(value)); }

    void bytes(ByteView bytes) { data.insert(data.end(), bytes.begin(), bytes.end()); }

    std::vector<std::uint8_t> data;
};

}
