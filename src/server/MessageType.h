#pragma once

#include <compare>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace game {

/// What a message to or from the server is about: the group it goes to and the command there. A reply comes back under
/// the type of its request.
struct MessageType {
    std::int32_t dest = 0;
    std::int32_t cmd = 0;

    constexpr MessageType() = default;
    constexpr MessageType(std::int32_t dest, std::int32_t cmd) : dest(dest), cmd(cmd) {}
    /// From "13-4", as logs write it. Anything else throws.
    constexpr explicit MessageType(std::string_view text) {
        const std::size_t dash = text.find('-');
        dest = toNumber(text.substr(0, dash));
        cmd = toNumber(dash == text.npos ? "" : text.substr(dash + 1));
    }
    /// What is wrong with a literal is found while compiling.
    consteval MessageType(const char* text) : MessageType(std::string_view(text)) {}

    std::string text() const { return std::to_string(dest) + '-' + std::to_string(cmd); }
    auto operator<=>(const MessageType&) const = default;

private:
    static constexpr std::int32_t toNumber(std::string_view digits) {
        constexpr std::size_t mostDigits = 9;
        if (digits.empty() || digits.size() > mostDigits || digits.find_first_not_of("0123456789") != digits.npos)
            throw std::invalid_argument("a message type is written as \"13-4\"");
        std::int32_t number = 0;
        for (const char digit : digits)
            number = 10 * number + (digit - '0');
        return number;
    }
};

}
