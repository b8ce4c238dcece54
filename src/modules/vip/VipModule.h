#pragma once

#include "core/Module.h"
#include "modules/vip/VipController.h"

namespace game {

/// What the VIP levels are good for, and how far the player is.
class VipModule : public ModuleOf<VipModel, VipView, VipController> {
public:
    static constexpr const char* NAME = "VIP";
};

}
