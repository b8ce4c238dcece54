#pragma once

#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/cards/CardPcikCanvas.h"
#include "modules/alchemy/evolution/EvolutionMainCardCanvas.h"
#include "modules/alchemy/evolution/EvolutionModel.h"

namespace game {

/// The card to evolve on the left, the owned cards on the right, from which it is dragged.
///
/// Events: "AddMainCard", then "GetMainCardExp", with a dropped card, and those of its `EvolutionMainCardCanvas`; all
/// of them bubble. "CloseEvolutionSucc" when the player has seen the new card.
class EvolutionWin : public SubModuleView<EvolutionModel> {
public:
    /// Any other card is refused with a word why.
    static bool canEvolve(const CardItemData& card);

    const Ref<EvolutionMainCardCanvas>& evolutionMainCardCanvas() const { return _evolutionMainCardCanvas; }
    const Ref<CardPcikCanvas>& cardPcikCanvas() const { return _cardPcikCanvas; }
    /// Chooses these entries of the pickers.
    void resetPick(int quality = 0, int career = 0, int type = 0);
    void showEvolutionSuccEffect();

protected:
    void initialize() override;

private:
    void onDropped(const Ref<CardItemData>& card);

    Ref<EvolutionMainCardCanvas> _evolutionMainCardCanvas;
    Ref<CardPcikCanvas> _cardPcikCanvas;
};

}
