#pragma once

#include "data/records/Cards.h"
#include "data/records/Items.h"
#include "engine/lists/Collection.h"
#include "server/ServerModel.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

struct FirstPayVO : Record {
    static constexpr std::int32_t TAKEN = 2;
    /// 0 before the first recharge, 1 while its reward waits.
    std::int32_t flag;
    /// Garnets that come with the reward.
    std::int32_t num;
};
BOOST_DESCRIBE_STRUCT(FirstPayVO, (Record), (flag, num))

/// The gift for the first recharge.
///
/// Services: "openFirstPay", "getFirstPay". Event: "hideFirstPayRewardView" when the player has taken it, and when the
/// server says so.
class PayRewardModel : public ServerModel {
public:
    void initialize() override;

    /// `RoleItemData`.
    const Ref<Collection>& allPayRewardItemData() const { return _items; }
    const std::vector<Ref<CardData>>& arrCard() const { return _cards; }
    /// The player may take it, or has taken it.
    bool hasPaid() const { return _state->flag != 0; }

private:
    void onState(const Value& reply);
    void onTaken(const Ref<ActionResult>& reply);

    const Ref<Collection> _items = make<Collection>();
    std::vector<Ref<CardData>> _cards;
    /// As the list of what was received shows it.
    ReceivedGoods _rewards;
    Ref<FirstPayVO> _state = make<FirstPayVO>();
};

}
