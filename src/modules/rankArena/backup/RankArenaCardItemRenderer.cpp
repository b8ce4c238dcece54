/*
 * Masks a soldier's card and turns off its taps unless its data is enabled.
 */
#include "modules/rankArena/backup/RankArenaCardItemRenderer.h"

#include "ui/controls/Parts.h"

namespace game {

void RankArenaCardItemRenderer::initialize() {
    DragBaseCardItemRenderer::initialize();
    _disabledMask = putPicture(*this, "disabled-mask", "cardParts");
    _disabledMask->setSize(faceWidth, faceHeight);
}

void RankArenaCardItemRenderer::commitData() {
    DragBaseCardItemRenderer::commitData();
    const auto card = data().as<CardItemData>();
    // A cell without a card counts as disabled too, and so shows the mask.
    const bool isEnabled = card && card->enabled;
    setTapEnabled(isEnabled);
    _disabledMask->setVisible(!isEnabled);
}

}
