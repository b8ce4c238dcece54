#pragma once

#include "ui/rewards/GoodsCardItremRenderer.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

/// Sets what came back against what the player has paid, in the same currency.
class WishingWellRewardLsitTip : public RewardListTip {
public:
    /// With nothing to show, it stays away.
    static void show(std::int32_t consume, const CurrencyAmounts& amounts);

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;

private:
    Ref<GoodsCardItremRenderer> _consumed = make<GoodsCardItremRenderer>();
};

}
