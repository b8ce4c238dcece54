/*
 * Writes amounts, percentages and required levels as the short texts that labels show.
 */
#include "ui/text/Amount.h"

#include "core/ResourceManager.h"
#include "core/Translators.h"
#include "data/DataManager.h"

#include <cmath>
#include <cstdio>

namespace game {

std::string formatAmount(std::int32_t amount, const AmountRule& rule) {
    if (amount < rule.from)
        return std::to_string(amount);
    const int decimals = amount % 1000 == 0 ? 0 : rule.decimals.value_or(3);
    std::int64_t scale = 1;
    for (int i = 0; i < decimals; ++i)
        scale *= 10;
    // Rounds halves up in whole numbers: 12345 with two decimals gives 1235, so "12.35".
    const std::int64_t scaled = (amount * scale + 500) / 1000;
    std::string number = std::to_string(scaled / scale);
    if (decimals > 0) {
        const std::string digits = std::to_string(scaled % scale);
        // Leading zeros are put back: 1050 with two decimals gives 105, whose rest 5 becomes "05".
        number += "." + std::string(static_cast<std::size_t>(decimals) - digits.size(), '0') + digits;
        // Turns "1.500" into "1.5". The point is never left bare, as whole thousands have no
        // decimals here.
        if (!rule.decimals)
            number.erase(number.find_last_not_of('0') + 1);
    }
    return number + text("wan");
}

std::string formatPercent(double percent, int decimals) {
    std::array<char, 32> text{};
    std::snprintf(text.data(), text.size(), "%.*f%%", decimals, std::isnan(percent) ? 0 : percent);
    return text.data();
}

std::string formatRequiredLevel(std::int32_t level) {
    // Without user data the own level counts as 0, so each level above that is red.
    const std::int32_t own = DataManager::userData ? DataManager::userData->level : 0;
    const std::string text = std::to_string(level);
    return level > own ? HtmlTranslator::toFormat(text, 0xFF0000) : text;
}

}
