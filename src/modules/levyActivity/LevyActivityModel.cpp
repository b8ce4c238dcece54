/*
 * Fetches the race, completes its records and passes it on; opened packs are shown as rewards, and
 * the race is then fetched again.
 */
#include "modules/levyActivity/LevyActivityModel.h"

#include "server/MessageTypes.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

void LevyActivityModel::initialize() {
    addService("openLevyActivity", LevyActivityCmd::OPEN_COLL_COUNT, &LevyActivityModel::onRace,
               {.success = Success::AnyResult});
    addService("openCollPackage", LevyActivityCmd::OPEN_COLL_PACKAGE, &LevyActivityModel::onPacks,
               {.success = Success::AnyResult, .once = "openLevyActivity"});
}

void LevyActivityModel::onRace(const Ref<LevyRaceVO>& race) {
    // The loop below and the view read this record without a check, so a missing one is replaced
    // here.
    if (!race->userdata)
        race->userdata = make<LevyPlayerVO>();
    std::int32_t rank = 0;
    for (const Ref<LevyRankVO>& row : race->all_rank)
        row->rank = ++rank;
    std::int32_t level = 0;
    for (const Ref<LevyTierVO>& tier : race->coll_pro) {
        tier->lv = level++;
        // A count that is just met is enough: with 20 mined, tiers of 10 and 20 are reached and
        // one of 50 is not.
        tier->isMyself = race->userdata->col_pro >= tier->count;
    }
    dispatchEventWith("openLevyActivityResult", race);
}

void LevyActivityModel::onPacks(const Ref<LevyPacksVO>& packs) {
    RewardListTip::show(packs->returnItemVO);
    request("openLevyActivity");
}

}
