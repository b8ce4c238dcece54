#pragma once

#include "core/Controller.h"
#include "modules/fish/FishModel.h"
#include "modules/fish/FishView.h"

#include <ctime>

namespace game {

class FishController : public ControllerOf<FishView, FishModel> {
protected:
    void initialize() override;

private:
    void showAll();

    /// When the whole aquarium came; 0 once something was asked for in vain since then. What was paid for may be there
    /// all the same.
    std::time_t _readAt = 0;
};

}
