#pragma once

#include "core/Controller.h"
#include "modules/miner/MinerModel.h"
#include "modules/miner/MinerView.h"

namespace game {

class MinerController : public ControllerOf<MinerView, MinerModel> {
protected:
    void initialize() override;

private:
    /// Who cannot pay is shown the way to more garnets.
    void hire();
    void onCollected(const Ref<MinerData>& mine);
};

}
