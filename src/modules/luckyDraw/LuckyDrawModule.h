#pragma once

#include "core/Module.h"
#include "modules/luckyDraw/LuckyDrawController.h"

namespace game {

/// The daily lottery with ten cards. It exists from the city's start on, since the city's button tells of free draws.
class LuckyDrawModule : public ModuleOf<LuckyDrawModel, LuckyDrawView, LuckyDrawController> {
public:
    static constexpr const char* NAME = "luckyDraw";
};

}
