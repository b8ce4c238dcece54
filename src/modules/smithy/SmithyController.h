/*
 * Joins the smithy's view and model by forwarding request events.
 */
#pragma once

#include "core/Controller.h"
#include "modules/smithy/SmithyView.h"

namespace game {

class SmithyController : public ControllerOf<SmithyView, SmithyModel> {
protected:
    void initialize() override;
};

}
