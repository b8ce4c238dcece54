#pragma once

#include "modules/pet/PetTabController.h"

namespace game {

class PetEvolutionController : public ControllerOf<PetEvolutionView, PetEvolutionModel, PetTabController> {
protected:
    void initialize() override;

private:
    void onReborn(const Ref<PetEvolutionReply>& reply);
    void onFailed();
    PetEvolutionWin& board() const { return *view()->petEvoWin; }
};

}
