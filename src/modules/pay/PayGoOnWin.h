#pragma once

#include "engine/lists/List.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/vip/VipProgress.h"

namespace game {

/// After a recharge: how far the player has come, and what the next VIP level will bring.
class PayGoOnWin : public BaseAlert {
public:
    PayGoOnWin();
    void setVipData(const Ref<VipInfoData>& vipData) { _progress->setVipData(vipData); }
    /// At the highest level the last rewards stay.
    void showVipReward();

protected:
    void initialize() override;

private:
    const Ref<VipProgress> _progress = make<VipProgress>(480);
    const Ref<CustomLabel> _lblNext = make<CustomLabel>(CustomLabel::FONT24);
    const Ref<List> _rewards = make<List>();
};

}
