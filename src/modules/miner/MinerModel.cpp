#include "modules/miner/MinerModel.h"

namespace game {

void MinerModel::initialize() {
    addService("openLordMine", AdventureCmd::OPEN_LORD_MINE, &MinerModel::onMine);
    addService("hireLord", AdventureCmd::HIRE_LORD, &MinerModel::onMine, {.repeat = Repeat::Dropped});
    addService("getLordReward", AdventureCmd::GET_LORD_REWARD, &MinerModel::onCollected, {.repeat = Repeat::Dropped});
}

void MinerModel::onMine(const Ref<MinerData>& mine) {
    _minerData = mine;
    dispatchEventWith("openLordMineResult");
}

void MinerModel::onCollected(const Ref<ActionResult>&) {
    dispatchEventWith("getLordRewardResult", _minerData);
    request("openLordMine");
}

}
