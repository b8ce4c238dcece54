/*
 * Builds one reward list out of an achievement's three amounts and its award list, and tells
 * whether a class has an entry with the flag Reached.
 */
#include "modules/achievement/AchievementRecords.h"

namespace game {

std::vector<Ref<BaseAwardData>> AchieveInfoVO::awards() const {
    std::vector<Ref<BaseAwardData>> awards;
    const auto add = [&](const char* type, std::int32_t id, std::int32_t num) {
        awards.push_back(make<BaseAwardData>());
        awards.back()->type = type;
        awards.back()->id = id;
        awards.back()->num = num;
    };
    // An amount of zero gets no row, and the others carry the id 0. With ach_exp 50, ach_silver 0
    // and ach_gold 3 the list starts with E 50 and G 3.
    for (const auto& [type, amount] : {std::pair("E", ach_exp), {"S", ach_silver}, {"G", ach_gold}})
        if (amount != 0)
            add(type, 0, amount);
    constexpr std::pair<int, const char*> types[] = {{2, "card"}, {3, "item"}, {4, "H"}};
    for (const Ref<AchieveAwardVO>& award : award_list)
        for (const auto& [code, type] : types)
            if (award->award_type == code)
                add(type, award->award_id, award->award_num);
    return awards;
}

bool AchieveClassInfoVO::isAnyReached() const {
    return std::ranges::any_of(ach_class_data,
                               [](const auto& entry) { return entry->award_flag == AchieveInfoVO::Reached; });
}

}
