#pragma once

#include "core/Module.h"
#include "modules/corps/CorpsController.h"

namespace game {

/// The guilds, which players call Legions.
class CorpsModule : public ModuleOf<CorpsModel, CorpsView, CorpsController> {
public:
    static constexpr const char* NAME = "corps";
};

}
