/*
 * Reuses one shared tip for whichever card was tapped, and decides at each new card whether the
 * notice of a missing card covers the usual details.
 */
#include "modules/cardsManual/parts/CardsCollectionTip.h"

#include "core/SharedObjects.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CardsCollectionTip::show(const Value& card) {
    auto& tip = SharedObjects::get<CardsCollectionTip>();
    tip.setData(card);
    tip.openAt(Side::Center);
}

void CardsCollectionTip::initialize() {
    CardTip::initialize();
    _lblNull = make<CustomLabel>();
    _lblNull->setTextFormat(20, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _lblNull->setText(text("cardSet_null"));
    _lblNull->setWordWrap(true);
    _lblNull->setWidth(_scrollContainerSkill->width() - 10);
    _lblNull->setTouchable(false);
    _lblNull->validate();
    addChild(_lblNull);
    centerIn(*_lblNull, {_scrollContainerSkill->x(), _scrollContainerSkill->y(), _scrollContainerSkill->width(),
                         _scrollContainerSkill->height()});
}

void CardsCollectionTip::commitData() {
    CardTip::commitData();
    const Ref<CardItemData> card = _data.as<CardItemData>();
    // Without card data nothing counts as missing, so the notice stays hidden.
    const bool isMissing = card && !card->enabled;
    _biggerCard->setDisabled(isMissing);
    _lblNull->setVisible(isMissing);
    // The base class has just filled the tip, so the description can be emptied only after it; the
    // notice takes its place.
    if (isMissing)
        _lblSkillDesc->setText({});
}

}
