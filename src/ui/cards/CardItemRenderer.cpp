/*
 * Draws a card's count below its face and, in the derived cell, a dark cover over the face of a
 * card that is not enabled. Each override calls its base first, so the parts made here lie above
 * the base's, and `commitData` refills them from the cell's item, which may be null.
 */
#include "ui/cards/CardItemRenderer.h"

#include "ui/controls/Centering.h"

namespace game {

CardItemRenderer::CardItemRenderer() : BaseCardItemRenderer(Gesture::Hold) {
    setHeight(165);
}

void CardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    _lblNum = make<CustomLabel>();
    _lblNum->setTextFormat(16, 0xD2B095);
    _lblNum->setY(faceHeight);
    addChild(_lblNum);
}

void CardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const Ref<CardItemData> card = data().as<CardItemData>();
    _lblNum->setText(card ? "x" + std::to_string(card->num) : "");
    // Centred only now, because the label's width follows from the text just set.
    centerAcross(*_lblNum, width());
}

void EnabledCardItemRenderer::initialize() {
    CardItemRenderer::initialize();
    _disabledMask = make<Image>(getTexture("disabled-mask", "cardParts"));
    _disabledMask->setSize(faceWidth, faceHeight);
    addChild(_disabledMask);
}

void EnabledCardItemRenderer::commitData() {
    CardItemRenderer::commitData();
    const Ref<CardItemData> card = data().as<CardItemData>();
    // A cell without an item counts as enabled, which also takes the cover off again.
    const bool isEnabled = !card || card->enabled;
    setTapEnabled(isEnabled);
    _disabledMask->setVisible(!isEnabled);
}

}
