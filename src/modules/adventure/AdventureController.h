#pragma once

#include "core/Controller.h"
#include "modules/adventure/AdventureModel.h"
#include "modules/adventure/AdventureView.h"

namespace game {

/// Asks anew each time the window opens, since features open and close with the hours.
class AdventureController : public ControllerOf<AdventureView, AdventureModel> {
protected:
    void initialize() override;
};

}
