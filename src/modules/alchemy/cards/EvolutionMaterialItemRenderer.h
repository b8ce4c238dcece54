#pragma once

#include "modules/alchemy/cards/EvolutionCardVO.h"
#include "ui/effects/Blink.h"
#include "ui/rewards/TapCell.h"
#include "ui/windows/Panel.h"

namespace game {

/// A slot for a card, with how many copies lie in it and what they are worth. It shows an `EvolutionCardVO`.
class EvolutionMaterialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double slotWidth = BaseCardItemRenderer::faceWidth;
    static constexpr double slotHeight = BaseCardItemRenderer::faceHeight + 24;

    EvolutionMaterialItemRenderer() { setSize(slotWidth, slotHeight); }

protected:
    void initialize() override;
    void commitData() override;

    /// Everything in the slot, for kinds that put something above it.
    Ref<Canvas> _canvas;
    /// Asks for a card while there is none.
    Ref<CustomLabel> _lblMaterial;

private:
    void commitExp(const CardItemData& card);

    Ref<CustomLabel> _lblAddCard;
    Ref<Blink> _addCardBlink;
    Ref<TapCardItemRenderer> _cardItemRenderer;
    Ref<CustomLabel> _lblCount;
    Ref<Panel> _pnlExp;
    Ref<CustomLabel> _lblExp;
    Ref<Image> _imgExp;
};

}
