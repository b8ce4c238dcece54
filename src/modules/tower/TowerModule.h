#pragma once

#include "core/Module.h"
#include "modules/tower/TowerController.h"

namespace game {

/// The climbing tower: fifty floors, fought one after the other, with a currency and a shop of its own.
class TowerModule : public ModuleOf<TowerModel, TowerView, TowerController> {
public:
    static constexpr const char* NAME = "tower";
};

}
