#pragma once

#include "modules/vip/VipModel.h"

namespace game {

class VipRewardModel : public VipModel {
public:
    VipRewardModel() : VipModel(VipRewardCmd::VIP_INFO) {}
};

}
