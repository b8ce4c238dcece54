#pragma once

#include "engine/controls/PopUpPlacement.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

/// The reward list of the caravans, with a line about what can be done with the rewards. It waits until the player
/// closes it.
class TradeRewardListTip : public RewardListTip {
public:
    /// The line, which the list reads once.
    static inline std::string clbText;

    static void show(const std::vector<Value>& goods, const CurrencyAmounts& amounts = {});

    TradeRewardListTip();

protected:
    void initialize() override;

private:
    const Ref<PopUpPlacement> _placement = make<PopUpPlacement>();
};

}
