/*
 * Declares the link between the leaderboard window and its model.
 */
#pragma once

#include "core/Controller.h"
#include "modules/rank/RankModel.h"
#include "modules/rank/RankView.h"

namespace game {

class RankController : public ControllerOf<RankView, RankModel> {
protected:
    void initialize() override;
};

}
