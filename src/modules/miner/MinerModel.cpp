/*
 * Keeps the latest mine and announces each new one. Opening and hiring share a handler, so a
 * hire's reply replaces the whole mine too.
 */
#include "modules/miner/MinerModel.h"

#include "server/MessageTypes.h"

namespace game {

void MinerModel::initialize() {
    addService("openLordMine", AdventureCmd::OPEN_LORD_MINE, &MinerModel::onMine);
    constexpr Rules paying{.once = "openLordMine"};
    addService("hireLord", AdventureCmd::HIRE_LORD, &MinerModel::onMine, paying);
    addService("getLordReward", AdventureCmd::GET_LORD_REWARD, &MinerModel::onCollected, paying);
}

void MinerModel::onMine(const Ref<MinerData>& mine) {
    _minerData = mine;
    dispatchEventWith("openLordMineResult");
}

void MinerModel::onCollected(const Ref<ActionResult>&) {
    // Sent before the new request, whose reply replaces the mine.
    dispatchEventWith("getLordRewardResult", _minerData);
    request("openLordMine");
}

}
