/*
 * Registers the services of the mine and of the levy and handles their replies. Mining asks for
 * the prices again and shows what came out as a reward tip. The levy state is not kept here but
 * written to the shared user data.
 */
#include "modules/amining/AminingModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void AminingModel::initialize() {
    constexpr Rules mining{.success = Success::AnyResult, .once = "mineSilverRequest"};
    addService("mineSilverRequest", SilverMinCmd::GET_MINE_SILVER, &AminingModel::onPrices,
               {.success = Success::AnyValue});
    addService("mineRequest", SilverMinCmd::MINE_COLLECTION, &AminingModel::onMined, mining);
    addService("tenMineRequest", SilverMinCmd::TEN_MINE_COLLECTION, &AminingModel::onTenMined, mining);
    addService("getlevyRequest", LevyCmd::COLLECTION_TYPE, &AminingModel::onLevyState);
    addService("levyRequest", LevyCmd::COLLECTION, &AminingModel::onLevy,
               {.success = Success::AnyResult, .once = "getlevyRequest"});
}

void AminingModel::onPrices(const Ref<MineListInfoData>& prices) {
    dispatchEventWith("mineSilverResult", prices);
}

// A single mining also sets the levy state to 0, then goes the same way as the tenfold one.
void AminingModel::onMined(const Ref<MinedData>& mined) {
    setLevyState(0);
    onTenMined(mined);
}

void AminingModel::onTenMined(const Ref<MinedData>& mined) {
    request("mineSilverRequest");
    RewardListTip::show({}, {.silver = mined->silver, .stars = mined->star});
}

void AminingModel::onLevyState(const Value& levy) {
    // A refused reply leaves the stored state as it was.
    if (isAgreed(levy, Success::AnyResult))
        setLevyState(levy["type"].toInt());
}

void AminingModel::onLevy(const Ref<ActionResult>& levy) {
    setLevyState(0);
    // The sign is turned for the tip: -500 in the reply is shown as 500.
    RewardListTip::show({}, {.silver = -levy->silver});
}

void AminingModel::setLevyState(std::int32_t type) {
    DataManager::userData->updateValue("collection_type", type);
}

}
