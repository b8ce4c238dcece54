/*
 * Adds a mark in the lower right corner of a card whose status is not 0.
 */
#include "modules/cardSet/parts/KitCardItemRenderers.h"

#include "ui/controls/Parts.h"

namespace game {

void PickCardItemRenderer::initialize() {
    PickCardProjectItemRenderer::initialize();
    _newMark = putPicture(*this, "new-mask", "cardParts");
    _newMark->setPosition(width() - _newMark->width() - 2, height() - _newMark->height() - 28);
}

void PickCardItemRenderer::commitData() {
    PickCardProjectItemRenderer::commitData();
    const auto card = data().as<CardItemData>();
    // A cell without a card hides the mark.
    _newMark->setVisible(card && card->status != 0);
}

}
