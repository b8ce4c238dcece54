/*
 * Derives what is shown and handed out from the server's reward rows.
 */
#include "modules/vipDayReward/VipDayRewardVO.h"

#include "data/DataManager.h"

namespace game {

std::vector<Ref<BaseAwardData>> VipDayRewardRow::awards() const {
    std::vector<Ref<BaseAwardData>> awards = reward;
    if (!awards.empty()) {
        // Copying the vector copies only references, so the entry is cloned before its type
        // changes; the reply's own record stays untouched.
        awards.front() = clone(awards.front());
        awards.front()->type = "S";
    }
    return awards;
}

std::string VipDayRewardRow::item() const {
    const Ref<ItemData> item = reward.size() > 1 ? DataManager::getItemByID(reward[1]->id) : nullptr;
    return item ? item->item_name + "*" + std::to_string(reward[1]->num) : "";
}

Ref<VipDayRewardRow> VipDayRewardVO::today() const {
    // Level 3 reads row 2. Level 0 wraps to the largest index, fails the check and gives null.
    const auto row = static_cast<std::size_t>(vip_lv) - 1;
    return row < listVip.size() ? listVip[row] : nullptr;
}

}
