/*
 * Connects the page to its model: requests go one way, results the other.
 */
#pragma once

#include "core/Controller.h"
#include "modules/goddessRock/GoddessRockModel.h"
#include "modules/goddessRock/GoddessRockView.h"

namespace game {

class GoddessRockController : public ControllerOf<GoddessRockView, GoddessRockModel> {
protected:
    void initialize() override;

private:
    void onShown();
};

}
