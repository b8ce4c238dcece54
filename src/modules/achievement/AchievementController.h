#pragma once

#include "core/Controller.h"
#include "modules/achievement/AchievementModel.h"
#include "modules/achievement/AchievementView.h"

namespace game {

/// Asks for the achievements whenever the player comes to look at them.
class AchievementController : public ControllerOf<AchievementView, AchievementModel> {
protected:
    void initialize() override;
};

}
