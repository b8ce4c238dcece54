/*
 * Takes over VipModel whole and differs only in the command it passes to the constructor.
 */
#pragma once

#include "modules/vip/VipModel.h"
#include "server/MessageTypes.h"

namespace game {

class VipRewardModel : public VipModel {
public:
    VipRewardModel() : VipModel(VipRewardCmd::VIP_INFO) {}
};

}
