#pragma once

#include "core/View.h"
#include "modules/pet/PetEvolution/PetEvolutionWin.h"

namespace game {

/// The tab of the rebirth. Events: those of the `PetEvolutionWin`.
class PetEvolutionView : public View {
public:
    PetEvolutionView() { setSize(900, 560); }
    const Ref<PetEvolutionWin> petEvoWin = make<PetEvolutionWin>();

protected:
    void initialize() override {
        petEvoWin->setPosition(-17, -10);
        addChild(petEvoWin);
    }
};

}
