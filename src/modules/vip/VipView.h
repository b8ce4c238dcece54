#pragma once

#include "modules/vip/VipRechargeView.h"
#include "ui/windows/Window.h"

namespace game {

/// Empty until the server has told the player's level.
class VipView : public Window {
public:
    VipView() : Window("vip") {}
    void setVipData(const Ref<VipInfoData>& vipData);

protected:
    void initialize() override;

private:
    const Ref<VipRechargeView> _content = make<VipRechargeView>();
};

}
