#pragma once

#include "ui/vip/VipProgress.h"
#include "ui/windows/Panel.h"

namespace game {

/// The player's VIP level and the way to the next one.
///
/// Event: "Refresh", bubbling, when the player looks for what he has paid and not received.
class PayVipPanel : public Canvas {
public:
    PayVipPanel() { setSize(880, 84); }
    void setVipData(const Ref<VipInfoData>& vipData);

protected:
    void initialize() override;

private:
    void showLevel();

    Ref<Image> _imgLevel;
    const Ref<VipProgress> _progress = make<VipProgress>(560);
};

}
