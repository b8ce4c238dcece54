/*
 * Connects the race page to its model, so that neither has to know the other.
 */
#pragma once

#include "core/Controller.h"
#include "modules/levyActivity/LevyActivityModel.h"
#include "modules/levyActivity/LevyActivityView.h"

namespace game {

class LevyActivityController : public ControllerOf<LevyActivityView, LevyActivityModel> {
protected:
    void initialize() override;
};

}
