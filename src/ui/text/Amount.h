#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>

namespace game {

/// From where on an amount is written in thousands, and how exactly.
struct AmountRule {
    std::int32_t from;
    /// What is no whole thousand gets just so many decimals, 3 at most; without a number it is written exactly.
    std::optional<int> decimals = {};
};

inline constexpr AmountRule wholeAmount{std::numeric_limits<std::int32_t>::max()};
inline constexpr AmountRule shopPrice{1000};
inline constexpr AmountRule honourAmount{0};
inline constexpr AmountRule awardCount{1001, 2};

/// "999", "12.345k".
std::string formatAmount(std::int32_t amount, const AmountRule& rule);

/// "12.30%". What is not known is 0.
std::string formatPercent(double percent, int decimals);

/// The player level that something needs, as markup: red while the player's own is lower.
std::string formatRequiredLevel(std::int32_t level);

}
