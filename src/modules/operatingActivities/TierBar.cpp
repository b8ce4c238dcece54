/*
 * Works out the length of the bar and how much of it is filled, walking the tiers from the first
 * and adding a step for each one reached. The tiers must be sorted by `gold`, as the last one sets
 * the length.
 */
#include "modules/operatingActivities/TierBar.h"

namespace game {

double tierBarLength(const DayAcclumateVO& activity) {
    return activity.reward.empty() ? 0 : 2.0 * activity.reward.back()->gold;
}

// With tiers of 100, 200 and 300 the length is 600. For 250 garnets and two tiers sent, the first
// adds 50 - 15 = 35, the second 100, and the third 250 / 300 * 100 - 75, about 8.3: the result is
// 143. With none sent it stops at 35.
double tierBarValue(const DayAcclumateVO& activity) {
    const double length = tierBarLength(activity);
    if (length <= 0)
        return 0;
    const auto sent = std::ranges::count(activity.reward, 1, [](const auto& tier) { return tier->status; });
    const double amount = std::max(0, activity.pay_gold);
    double value = 0;
    const auto advance = [&value](double step) { value = std::trunc(value + step); };
    for (std::size_t i = 0; i <= static_cast<std::size_t>(sent); ++i) {
        // Reached when every tier has been sent; there is no next tier to measure against, so the
        // amount itself gives the last step.
        if (i == activity.reward.size()) {
            advance(amount / 12 - 25);
            break;
        }
        const double tier = activity.reward[i]->gold;
        // The first tier stands half a step from the bar's begin.
        const double step = i == 0 ? length / 12 : length / 6;
        // The amount is at least 0, so a tier above it is positive and the division below never
        // meets a zero.
        if (amount < tier) {
            advance(amount / tier * step - (i == 0 ? 25 : 75));
            break;
        }
        advance(i == 0 ? step - 15 : step);
        if (amount == tier)
            break;
    }
    return value;
}

}
