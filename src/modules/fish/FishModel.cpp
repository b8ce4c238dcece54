/*
 * Keeps the fish, the fry for sale and the quests of the day as the server last sent them. Replies
 * replace the parts that they contain, and events then tell the listeners to read the new state.
 * Trades and claimed rewards can lead to another reading of the whole aquarium.
 */
#include "modules/fish/FishModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

std::int32_t FishModel::fodderPrice(std::int32_t seconds) {
    const std::int32_t secondsPerGarnet = 60 * fodderRate;
    // Rounds up: at a rate of 5 a garnet buys 300 seconds, so 1 and 300 seconds cost 1, 301 cost
    // 2, and 0 or less costs nothing.
    return (std::max(0, seconds) + secondsPerGarnet - 1) / secondsPerGarnet;
}

void FishModel::initialize() {
    constexpr Rules pays{.success = Success::AnyResult, .once = "openFishBox"};
    addService("openFishBox", FishCmd::FISH_BOX_LIST, &FishModel::onOpened, {.success = Success::AnyValue});
    addService("buyFish", FishCmd::BUY_FISH, &FishModel::onTraded, pays);
    addService("sellFish", FishCmd::SELL_FISH, &FishModel::onTraded,
               {.success = Success::AnyResult, .onceEach = "openFishBox"});
    addService("fishRecord", FishCmd::CHECK_FISH_OUT, &FishModel::onRecord, {.success = Success::AnyResult});
    addService("fishSpeedUp", FishCmd::FEED_SPEED_UP, &FishModel::onFed, pays);
    addService("oneRipe", FishCmd::ONE_KEY_MATURE, &FishModel::takeFish, pays);
    addService("getDayTaskReward", FishCmd::DAY_FISH_REWARD, &FishModel::onQuestReward,
               {.success = Success::AnyResult, .onceEach = "openFishBox"});
}

void FishModel::onOpened(const Ref<FishBoxListData>& box) {
    if (box->baseFishInfoVO.asArray()) {
        const auto fry = toRecords<BaseFishInfoVO>(box->baseFishInfoVO);
        for (const Ref<BaseFishInfoVO>& kind : fry)
            DataManager::tables.allBaseFishMap.set(kind->fid, kind);
        _fry->setItems(fry);
    }
    takeFish(box);
    // The record made at the start is replaced only by another one, so `day()` has something to
    // refer to even before the first reply.
    if (box->day)
        _day = box->day;
    dispatchEventWith("GetBaseFishInfoResult");
}

void FishModel::takeFish(const Ref<FishBoxListData>& box) {
    if (!box->fishInfoVO.asArray())
        return;
    _fish = toRecords<FishInfoVO>(box->fishInfoVO);
    dispatchEventWith("UpdateFishItemTimeRequest");
}

void FishModel::onTraded(const Ref<FishBoxListData>& box) {
    // Goes first, so that listeners of "UpdateFishItem" find the new list, and the fish already
    // shown have their new times.
    takeFish(box);
    if (box->flag == 1)
        request("openFishBox");
    dispatchEventWith("UpdateFishItem");
}

void FishModel::onFed(const Ref<ActionResult>&, const Value& sent) {
    // The `pid` is taken from the request, as the reply is not looked at here.
    dispatchEventWith("FishSpeedUpResult", sent["pid"].toInt());
}

void FishModel::onRecord(const Ref<FishRecordData>& record) {
    dispatchEventWith("OpenFishRecordResult", record);
}

void FishModel::onQuestReward(const Value& reply) {
    if (!isAgreed(reply, Success::AnyResult))
        return;
    ReceivedGoods received;
    for (const Ref<BaseAwardData>& award : toRecords<BaseAwardData>(reply["reward"]))
        received.addGranted(*award);
    received.show();
    request("openFishBox");
}

}
