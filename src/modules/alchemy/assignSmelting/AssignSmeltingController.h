/*
 * Joins the forge's view with its model by way of `initialize`.
 */
#pragma once

#include "core/Controller.h"
#include "modules/alchemy/assignSmelting/AssignSmeltingView.h"

namespace game {

class AssignSmeltingController : public ControllerOf<AssignSmeltingView, AssignSmeltingModel> {
protected:
    void initialize() override;
};

}
