/*
 * Asks the server for the arena's awards and medal shop, and keeps the answers for the views.
 * Awards are stored by period and announced by an event, while offers go straight into one shared
 * `ShopOffers`. A purchase leads to a new request for the shop, so that medals and offers come
 * from the server again.
 */
#include "modules/arena/rewards/ArenaRewardModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

struct ArenaAwardsReply : Record {
    std::vector<Ref<ArenaAwardPeriodVO>> awardListVO;
};
BOOST_DESCRIBE_STRUCT(ArenaAwardsReply, (Record), (awardListVO))

struct MedalShopReply : Record {
    std::int32_t medal;
    /// May be missing, when only the medals have changed.
    Value shopListVO;
};
BOOST_DESCRIBE_STRUCT(MedalShopReply, (Record), (medal, shopListVO))

namespace {

/// Cards are sold one after another. Of the row in which the last one for sale stands, the player sees also those that
/// come next.
void revealNext(const ShopOffers& shop) {
    constexpr int rowLength = 3;
    constexpr int forSale = 1;
    constexpr int revealed = 2;
    const auto state = [&shop](int place) -> std::int32_t& { return shop.get(place).as<TowerShopItemData>()->open; };
    for (int i = 0; i + 1 < shop.length(); ++i) {
        // Only a place for sale whose successor is not for sale opens a view of what follows.
        if (state(i) != forSale || state(i + 1) == forSale)
            continue;
        // Places count from 0. With 10 offers and place 3 the last for sale, the row ends before
        // 6, so 4 and 5 are revealed. Were it place 5, the row would be over and nothing more
        // would show.
        const int rowEnd = std::min(shop.length(), (i / rowLength + 1) * rowLength);
        for (int next = i + 1; next < rowEnd; ++next)
            state(next) = revealed;
    }
}

}

void ArenaRewardModel::initialize() {
    addService("ArenaRankAward", ArenaCmd::SPORT_AWARD, &ArenaRewardModel::onAwards);
    addService("openMedalShop", ArenaCmd::OPEN_MEDAL_SHOP, &ArenaRewardModel::onShop);
    addService("buyMedalShop", ArenaCmd::BUY_MEDAL_ITEM, &ArenaRewardModel::onItemBought, {.once = "openMedalShop"});
    addService("GET_RANK_AWARD", ArenaCmd::GET_RANK_AWARD, &ArenaRewardModel::onGoals);
}

Ref<ArenaAwardPeriodVO> ArenaRewardModel::awards(ArenaAwardPeriodVO::Kind kind) const {
    const auto found = _awards.find(kind);
    return found == _awards.end() ? nullptr : found->second;
}

void ArenaRewardModel::onAwards(const Ref<ArenaAwardsReply>& reply) {
    // A period in the reply replaces the stored one of the same `type_id`; periods it leaves out
    // stay as they were.
    for (const Ref<ArenaAwardPeriodVO>& period : reply->awardListVO)
        if (period)
            _awards[period->type_id] = period;
    dispatchEventWith("rankAwardResult");
}

void ArenaRewardModel::onShop(const Ref<MedalShopReply>& reply) {
    DataManager::userData->updateValue("medal", reply->medal);
    _shop->fill(reply->shopListVO, reply->medal);
    // Must follow `fill`, because it works on the states of the offers that are in the collection
    // by then.
    revealNext(*_shop);
}

void ArenaRewardModel::onItemBought(const Ref<ActionResult>& reply) {
    showMessage(*reply);
    request("openMedalShop");
    dispatchEventWith("closeComfirm");
}

void ArenaRewardModel::onGoals(const Value& reply) {
    if (isAgreed(reply, Success::One, Refusal::Logged))
        dispatchEventWith("getRankAwardResult", toRecord<ArenaGoalsVO>(reply["awardListVO"]));
    else
        dispatchEventWith("zeroDataResult");
}

}
