#pragma once

#include "core/Module.h"
#include "modules/skyCity/SkyCityController.h"

namespace game {

/// The sky city: forces of growing strength, each of which holds a few floors that are fought from below.
class SkyCityModule : public ModuleOf<SkyCityModel, SkyCityView, SkyCityController> {
public:
    static constexpr const char* NAME = "skyCity";
};

}
