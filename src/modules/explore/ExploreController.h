/*
 * Declares the controller that joins ExploreView to ExploreModel; the wiring happens in
 * initialize.
 */
#pragma once

#include "core/Controller.h"
#include "modules/explore/ExploreModel.h"
#include "modules/explore/ExploreView.h"

namespace game {

class ExploreController : public ControllerOf<ExploreView, ExploreModel> {
protected:
    void initialize() override;
};

}
