#pragma once

#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/cards/CardPcikCanvas.h"
#include "modules/alchemy/decompose/DecomposeCardsCanvas.h"
#include "modules/alchemy/decompose/DecomposeModel.h"

namespace game {

/// The slots on the left, the owned cards on the right. A tap moves a card from one to the other.
///
/// Events, which bubble: "addCardDecompose" with a tapped card, and those of its `DecomposeCardsCanvas`.
class DecomposeWin : public SubModuleView<DecomposeModel> {
public:
    const Ref<DecomposeCardsCanvas>& decomposeCardsCanvas() const { return _decomposeCardsCanvas; }
    /// The cards that can be tapped; null before the window was first shown.
    List* allCardList() const { return _cardPcikCanvas ? &_cardPcikCanvas->allCardList() : nullptr; }
    /// Chooses these entries of the pickers.
    void resetPick(int quality = 0, int career = 0, int type = 0);
    /// The card that was tapped last flies into the slots.
    void showMoveCardShadow();

protected:
    void initialize() override;

private:
    void addBatchSwitch();
    void flyCopy(double delay, double alpha);

    Ref<DecomposeCardsCanvas> _decomposeCardsCanvas;
    Ref<CardPcikCanvas> _cardPcikCanvas;
    Ref<CustomButton> _btnBatch;
    Ref<CardItemData> _tappedCard;
    /// Where the finger last went down on the list, on the stage.
    Point _touchPlace;
};

}
