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

    /// Nothing was asked for in vain since the whole aquarium came. What was paid for meanwhile may be there all the
    /// same.
    bool _isUpToDate = false;
};

}
