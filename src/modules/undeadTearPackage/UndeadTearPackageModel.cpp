/*
 * Adds a shard count to the shared handling of packs. The opening reply brings the record, then
 * tearing and exchanging change its count in place, and "openTearPackageResult" follows each time
 * so that listeners read it again.
 */
#include "modules/undeadTearPackage/UndeadTearPackageModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

/// The server's number of the pack with shards.
constexpr int shardPackage = 2;

}

UndeadTearPackageModel::UndeadTearPackageModel()
    : PackagesModel({.packageType = 1400,
                     .heroBag = 7,
                     .almaBag = 6,
                     .idOffset = 5,
                     .open = CardSetCmd::UNDEAD_OPEN_TEAR_PACKAGE,
                     .opened = Success::AnyResult,
                     .tear = CardSetCmd::UNDEAD_TEAR_PACKAGE,
                     .tearTen = CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE}) {}

void UndeadTearPackageModel::initialize() {
    PackagesModel::initialize();
    addService("undeadExchanges", CardSetCmd::UNDEAD_EXCHANGES, &UndeadTearPackageModel::onExchanged,
               {.once = "openTearPackage"});
}

void UndeadTearPackageModel::onOpened(const Ref<PackagesVO>& reply) {
    PackagesModel::onOpened(reply);
    // A reply without shards leaves the former record in place and announces nothing.
    if (!reply->extListVO)
        return log("初始化商城撕包数据失败");
    _extListVO = reply->extListVO;
    dispatchEventWith("openTearPackageResult");
}

// Counts the shards locally instead of asking again: 7 owned and a `count` of 10 make 17. Other
// packs do not touch the number.
void UndeadTearPackageModel::onTorn(int serverId, int count) {
    if (serverId != shardPackage || !_extListVO)
        return;
    _extListVO->cur_num += count;
    dispatchEventWith("openTearPackageResult");
}

void UndeadTearPackageModel::onExchanged(const Ref<ActionResult>&) {
    if (!_extListVO)
        return;
    if (const Ref<CardData> card = DataManager::getCardByID(_extListVO->ccid, true))
        RewardListTip::show({card});
    // The price is taken off here as well, so 50 owned at a price of 30 leave 20. A price of zero
    // or less is only logged and the count stays.
    if (_extListVO->cvalue > 0)
        _extListVO->cur_num -= _extListVO->cvalue;
    else
        log("活动卡碎片兑换卡牌数据异常！");
    dispatchEventWith("openTearPackageResult");
}

}
