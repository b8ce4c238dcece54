#pragma once

#include "engine/lists/List.h"
#include "modules/alchemy/cards/EvolutionMaterialItemRenderer.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// A slot of the dissolve tab. Its background is enough while it is empty.
class DecomposeItemRenderer : public EvolutionMaterialItemRenderer {
protected:
    void initialize() override {
        EvolutionMaterialItemRenderer::initialize();
        _lblMaterial->setVisible(false);
    }
};

/// The slots, what their cards would give, and the pool into which it goes.
///
/// Events, which bubble: "RemoveCard" with the number of a tapped slot, "CardExpDecompose" and "OneSetCard" for the
/// buttons.
class DecomposeCardsCanvas : public Canvas {
public:
    DecomposeCardsCanvas();

    const Ref<List>& lstCards() const { return _lstCards; }
    const Ref<CustomButton>& btnDecompose() const { return _btnDecompose; }
    const Ref<CustomButton>& btnOneSetCard() const { return _btnOneSetCard; }

    /// What the cards in the slots would give.
    void updateExpFill(int exp);
    void nowExp(int pool);

protected:
    void initialize() override;

private:
    Ref<List> _lstCards;
    Ref<CustomLabel> _lblFill;
    Ref<CustomButton> _btnOneSetCard;
    Ref<CustomButton> _btnDecompose;
    Ref<CustomLabel> _lblPool;
};

}
