#include "modules/explore/ExploreModel.h"

#include "server/MessageTypes.h"

namespace game {

void ExploreModel::initialize() {
    constexpr Rules paying{.success = Success::AnyResult, .once = "open_discovery"};
    addService("open_discovery", ExploreCmd::OPEN_DISCOVERY, &ExploreModel::onHunt, {.success = Success::AnyValue});
    addService("discovery_proc", ExploreCmd::DISCOVERY_PROC, &ExploreModel::onFound, paying);
    addService("discovery_ten_proc", ExploreCmd::DISCOVERY_TEN_PROC, &ExploreModel::onFound, paying);
    addService("get_dis_award", ExploreCmd::GET_DIS_AWARD, &ExploreModel::onBoxEmptied, paying);
}

void ExploreModel::onHunt(const Ref<DisInfoVO>& hunt) {
    // The treasures are not told each time.
    if (hunt->awardlist.empty() && _disInfoVO)
        hunt->awardlist = _disInfoVO->awardlist;
    _disInfoVO = hunt;
    dispatchEventWith("OpenDiscoveryReturn");
}

void ExploreModel::onFound(const Ref<DisResultVO>& found) {
    // Asked first, since the waiting box holds back another hunt at the old price.
    request("open_discovery");
    dispatchEventWith("ShowExploreReward", found);
}

void ExploreModel::onBoxEmptied(const Ref<DisResultVO>&, const Value& sent) {
    const auto box = static_cast<std::size_t>(sent["pose_id"].toInt());
    std::vector<std::int32_t>& flags = _disInfoVO->get_flag;
    flags.resize(std::max(flags.size(), box + 1));
    flags[box] = 1;
    dispatchEventWith("OpenDiscoveryReturn");
    dispatchEventWith("GetDiscoveryAwardReturn", sent["pose_id"]);
    // It may have held garnets, which the hunt counts.
    request("open_discovery");
}

}
