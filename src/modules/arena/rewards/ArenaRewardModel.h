#pragma once

#include "modules/arena/rewards/ArenaAwards.h"
#include "server/ServerModel.h"
#include "ui/shop/ShopOffers.h"

#include <map>

namespace game {

/// What the arena pays for points, and the shop that takes its medals.
///
/// Services: "ArenaRankAward" asks what is paid, "openMedalShop" what is offered; "buyMedalShop" with {item_id, num,
/// shop_type}; "GET_RANK_AWARD" asks what the player's own points earn.
///
/// Events: "rankAwardResult" when it is known what is paid; "closeComfirm" after a purchase; "getRankAwardResult" with
/// an `ArenaGoalsVO`, or "zeroDataResult" when the player has no points.
class ArenaRewardModel : public ServerModel {
public:
    void initialize() override;

    /// Null for what the server has never told.
    Ref<ArenaAwardPeriodVO> awards(ArenaAwardPeriodVO::Kind kind) const;
    const Ref<ShopOffers>& allShopItemCollection() const { return _shop; }

private:
    void onAwards(const Ref<struct ArenaAwardsReply>& reply);
    void onShop(const Ref<struct MedalShopReply>& reply);
    void onItemBought(const Ref<ActionResult>& reply);
    void onGoals(const Value& reply);

    std::map<std::int32_t, Ref<ArenaAwardPeriodVO>> _awards;
    const Ref<ShopOffers> _shop = make<ShopOffers>();
};

}
