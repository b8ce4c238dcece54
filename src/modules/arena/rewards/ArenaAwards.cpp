/*
 * Turns the award records into plain lists for display, leaving out what is not paid.
 */
#include "modules/arena/rewards/ArenaAwards.h"

namespace game {

std::vector<Ref<BaseAwardData>> ArenaAwardVO::entries() const {
    std::vector<Ref<BaseAwardData>> entries;
    const auto add = [&entries](const char* type, std::int32_t id, std::int32_t num) {
        const auto entry = make<BaseAwardData>();
        entry->type = type;
        entry->id = id;
        entry->num = num;
        entries.push_back(entry);
    };
    if (itemId() != 0)
        add("item", itemId(), itemCount());
    if (awardC != 0)
        add("card", awardC, 1);
    // Currencies have no id of their own; the letter in type tells them apart.
    for (const auto& [type, amount] : {std::pair{"G", awardG}, {"M", awardM}, {"S", awardS}})
        if (amount != 0)
            add(type, 0, amount);
    return entries;
}

std::vector<Ref<ArenaAwardVO>> ArenaAwardPeriodVO::awards() const {
    std::vector<Ref<ArenaAwardVO>> awards{award_1, award_2, award_3, award_4, award_5, award_6};
    // Empty places close up: without award_2, award_3 becomes the second, so an index is not
    // always the number in the field's name.
    std::erase(awards, nullptr);
    return awards;
}

}
