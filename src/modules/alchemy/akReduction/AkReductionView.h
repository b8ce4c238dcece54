#pragma once

#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/akReduction/AkReductionCardMaterialCanvas.h"
#include "modules/alchemy/akReduction/AkReductionModel.h"
#include "modules/alchemy/cards/CardPcikCanvas.h"

namespace game {

/// The tab that restores awakened cards: the box on the left, the awakened cards on the right, from which they are
/// dragged.
///
/// Events: those of the `AkReductionCardMaterialCanvas`.
class AkReductionView : public SubModuleView<AkReductionModel> {
public:
    const Ref<AkReductionCardMaterialCanvas>& materialCanvas() const { return _materialCanvas; }
    const Ref<CardPcikCanvas>& cardPcikCanvas() const { return _cardPcikCanvas; }
    void showEvolutionSuccEffect(int cardId);

protected:
    void initialize() override;

private:
    Ref<AkReductionCardMaterialCanvas> _materialCanvas;
    Ref<CardPcikCanvas> _cardPcikCanvas;
};

}
