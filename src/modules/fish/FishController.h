#pragma once

#include "core/Controller.h"
#include "modules/fish/FishModel.h"
#include "modules/fish/FishView.h"

namespace game {

class FishController : public ControllerOf<FishView, FishModel> {
protected:
    void initialize() override;

private:
    void showAll();
};

}
