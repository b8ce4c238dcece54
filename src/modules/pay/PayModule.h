#pragma once

#include "core/Module.h"
#include "modules/pay/PayController.h"

namespace game {

/// The recharge. Whoever opens it asks first whether the channel has one, or leaves that to `ModuleEvents::GO_TO`.
class PayModule : public ModuleOf<PayModel, PayView, PayController> {
public:
    static constexpr const char* NAME = "pay";
};

}
