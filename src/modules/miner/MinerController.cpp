/*
 * Connects the miner page with its model. Coming on stage requests the mine, and each reply goes
 * back to the page or becomes a reward tip. Only a hire is checked here before it is requested.
 */
#include "modules/miner/MinerController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/rewards/WishingWellRewardLsitTip.h"
#include "ui/shop/Recharge.h"

namespace game {

void MinerController::initialize() {
    forward("addedToStage", "openLordMine");
    forward("getLordRewardRequest", "getLordReward");
    view()->addEventListener("hireLordRequest", this, &MinerController::hire);
    model()->addEventListener("openLordMineResult", this, [this] { view()->setData(model()->minerData()); });
    model()->addEventListener("getLordRewardResult", this, &MinerController::onCollected);
}

void MinerController::hire() {
    // Null before the first reply; a hire asked for by then is dropped.
    const Ref<MinerData>& mine = model()->minerData();
    if (!mine)
        return;
    // Only a price in "G" is compared with the purse: 50 of 50 passes, 51 of 50 leads to the
    // recharge.
    if (mine->lord_consume_type == "G" && mine->lord_consume > DataManager::userData->gold)
        return askToRecharge(*view(), text("miner_bugouqian"));
    model()->request("hireLord");
}

void MinerController::onCollected(const Ref<MinerData>& mine) {
    if (mine->lord_consume_type == "S")
        WishingWellRewardLsitTip::show(mine->lord_consume, {.silver = mine->give_gold});
    else if (mine->lord_consume_type == "G")
        WishingWellRewardLsitTip::show(mine->lord_consume, {.garnets = mine->give_gold});
    view()->effectReward();
}

}
