#pragma once

#include "modules/pet/PetTabController.h"

namespace game {

class PetEvolutionController : public ControllerOf<PetEvolutionView, PetEvolutionModel, PetTabController> {
protected:
    void initialize() override;

private:
    void onReborn(const Ref<PetEvolutionReply>& reply);
    void onFailed();
    /// The list tells what has become of the pet on the board.
    void showOutcome(const std::string& message = {});
    PetEvolutionWin& board() const { return *view()->petEvoWin; }
};

}
