/*
 * Ties `ArenaPointWin` to `ArenaRewardModel`; all the wiring is done in `initialize`.
 */
#pragma once

#include "core/Controller.h"
#include "modules/arena/rewards/ArenaPointWin.h"
#include "modules/arena/rewards/ArenaRewardModel.h"

namespace game {

class ArenaRewardController : public ControllerOf<ArenaPointWin, ArenaRewardModel> {
protected:
    void initialize() override;
};

}
