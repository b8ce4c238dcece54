#pragma once

#include "core/Controller.h"
#include "modules/arenaInfo/ArenaInfoModel.h"
#include "modules/arenaInfo/ArenaInfoView.h"

namespace game {

/// Asks how the player stands each time the window is shown.
class ArenaInfoController : public ControllerOf<ArenaInfoView, ArenaInfoModel> {
protected:
    void initialize() override;
};

}
