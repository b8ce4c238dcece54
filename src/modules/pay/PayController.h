#pragma once

#include "core/Controller.h"
#include "modules/pay/PayModel.h"
#include "modules/pay/PayView.h"

namespace game {

class PayController : public ControllerOf<PayView, PayModel> {
protected:
    void initialize() override;

private:
    void onChosen(const std::string& payId);
    void onVipInfo();
};

}
