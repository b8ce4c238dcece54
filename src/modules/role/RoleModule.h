#pragma once

#include "core/Module.h"
#include "modules/role/RoleController.h"

namespace game {

/// The character: figure, equipment, statistics and bag.
class RoleModule : public ModuleOf<RoleModel, RoleView, RoleController> {
public:
    static constexpr const char* NAME = "role";
};

}
