/*
 * Adds a mask and a lock on top of an ordinary card and, whenever the card changes, shows them and
 * hides the numbers if the card is locked.
 */
#include "modules/cardsManual/parts/CardsManualItemRenderer.h"

#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CardsManualItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    _mask = putPicture(*this, "disabled-mask", "cardParts");
    _mask->setSize(width(), height());
    _lock = putPicture(*this, "ArmyGroup/discLock", "modulesUI5");
    centerIn(*_lock, {0, 0, width(), height()});
    // The stars can be seen all the same.
    addChild(_imgStar);
}

void CardsManualItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const Ref<CardItemData> card = data().as<CardItemData>();
    // Without channel data the cards count as not all shown, so missing ones are locked.
    const bool isShowingAll = PlatformManager::channelData && PlatformManager::channelData->isDisplayCard != 0;
    const bool isLocked = card && !card->enabled && !isShowingAll;
    _mask->setVisible(isLocked);
    _lock->setVisible(isLocked);
    _imgStar->setVisible(card != nullptr);
    if (!isLocked)
        return;
    // This comes after the base class has filled the card, or the question marks would be
    // overwritten. The new text is centered anew, with an offset of 75 for HP and 0 for the other
    // two.
    for (const Ref<CustomLabel>& number : {_lblCD, _lblDamage, _lblHP}) {
        number->setText("?");
        centerAcross(*number, 25, number == _lblHP ? 75 : 0);
    }
    _lblSkill->setVisible(false);
    _imgGrayBg->setVisible(false);
}

}
