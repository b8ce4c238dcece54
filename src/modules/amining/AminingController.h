/*
 * Connects the mine's view with its model by listeners set in `initialize`.
 */
#pragma once

#include "core/Controller.h"
#include "modules/amining/AminingModel.h"
#include "modules/amining/AminingView.h"

namespace game {

class AminingController : public ControllerOf<AminingView, AminingModel> {
protected:
    void initialize() override;
};

}
