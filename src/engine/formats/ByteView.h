#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

/// Bytes of somebody else's, wherever they lie. Takes texts too, because files and downloads come as such.
class ByteView : public std::span<const std::uint8_t> {
public:
    using span::span;
    ByteView(const std::vector<std::uint8_t>& bytes) : span(bytes) {}
    ByteView(std::string_view text) : span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()) {}
    ByteView(const char* text) : ByteView(std::string_view(text)) {}
    ByteView(const std::string& text) : ByteView(std::string_view(text)) {}
    ByteView(span bytes) : span(bytes) {}

    std::string_view asText() const { return {reinterpret_cast<const char*>(data()), size()}; }
};

}
