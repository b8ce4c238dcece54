#pragma once

#include "core/Module.h"
#include "modules/smithy/SmithyController.h"

namespace game {

/// Where equipment is enchanted and crafted.
class SmithyModule : public ModuleOf<SmithyModel, SmithyView, SmithyController> {
public:
    static constexpr const char* NAME = "smithy";
};

}
