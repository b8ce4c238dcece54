#pragma once

#include "core/Module.h"
#include "modules/achievement/AchievementController.h"

namespace game {

/// What the player has achieved so far, and the rewards for it.
class AchievementModule : public ModuleOf<AchievementModel, AchievementView, AchievementController> {
public:
    static constexpr const char* NAME = "achievement";
};

}
