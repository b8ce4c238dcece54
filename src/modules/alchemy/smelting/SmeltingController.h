/*
 * Joins the luck shop's view and model by listeners set in `initialize`.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/smelting/SmeltingView.h"

namespace game {

class SmeltingController : public ControllerOf<SmeltingView, SmeltingModel> {
protected:
    void initialize() override;
};

}
