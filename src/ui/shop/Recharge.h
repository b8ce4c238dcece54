#pragma once

#include "ui/controls/CustomButton.h"

namespace game {

/// Leads to the recharge window, where the channel has one.
class VipRechargeBtn : public CustomButton {
public:
    VipRechargeBtn();
};

/// A question of a screen, with "Recharge" in place of "OK", in the words of this text.
void askToRecharge(DisplayObject& asker, const std::string& question, const char* confirm = "vip_OpenPay");

}
