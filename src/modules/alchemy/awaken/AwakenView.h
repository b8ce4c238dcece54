#pragma once

#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/awaken/AwakenCardMaterialCanvas.h"
#include "modules/alchemy/awaken/AwakenModel.h"
#include "modules/alchemy/cards/CardPcikCanvas.h"

namespace game {

/// The tab that awakens cards: the boxes on the left, the cards that can be awakened on the right, from which they are
/// dragged.
///
/// Events: those of the `AwakenCardMaterialCanvas`.
class AwakenView : public SubModuleView<AwakenModel> {
public:
    const Ref<AwakenCardMaterialCanvas>& materialCanvas() const { return _materialCanvas; }
    const Ref<CardPcikCanvas>& cardPcikCanvas() const { return _cardPcikCanvas; }
    void showEvolutionSuccEffect(int cardId);

protected:
    void initialize() override;

private:
    Ref<AwakenCardMaterialCanvas> _materialCanvas;
    Ref<CardPcikCanvas> _cardPcikCanvas;
};

}
