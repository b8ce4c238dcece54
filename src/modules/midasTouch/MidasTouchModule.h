#pragma once

#include "core/Module.h"
#include "modules/midasTouch/MidasTouchController.h"

namespace game {

/// Elixir that gathers with recharges, and turns into cards and daily garnets.
class MidasTouchModule : public ModuleOf<MidasTouchModel, MidasTouchView, MidasTouchController> {
public:
    static constexpr const char* NAME = "midasTouch";
};

}
