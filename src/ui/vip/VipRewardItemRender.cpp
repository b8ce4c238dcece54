/*
 * Shows a VIP reward by the types of its own table, on top of what the base cell does with the
 * same data.
 */
#include "ui/vip/VipRewardItemRender.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"

namespace game {

void VipRewardItemRender::commitData() {
    BaseAwardItemRenderer::commitData();
    const Ref<BaseAwardData> award = dataVO();
    if (!award)
        return;
    if (award->type == "2")
        showCard(DataManager::getCardByID(award->id));
    else if (award->type == "3")
        showItem(DataManager::getItemByID(award->id));

    const std::string count = "×" + std::to_string(award->num);
    // A num of 5 reads "×50" and the word for "wan" here. Cards and rewards without a type show no
    // count.
    if (award->type == "S")
        showCount(count + "0" + text("wan"));
    else
        showCount(award->type.empty() || award->type == "2" ? "" : count);
}

}
