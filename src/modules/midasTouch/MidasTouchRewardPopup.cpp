/*
 * Shows the cards of one award and offers them while they wait to be claimed. initialize builds
 * the empty parts, setData stores the award and marks the data invalid, and draw fills in the
 * drops, cards and button. A claim just leaves as an event; the award is not changed here, so a
 * new state has to come through setData.
 */
#include "modules/midasTouch/MidasTouchRewardPopup.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/midasTouch/MidasTouchCardRender.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Of one card; a wrong number must not use up the memory.
constexpr std::int32_t mostCopies = 99;

}

void MidasTouchRewardPopup::initialize() {
    const Lettering lettering{22, 0xFFFFFF, {.align = TextAlign::Center}};
    _lblDrops = putLabel(*this, lettering, "", 60, 18, width() - 120);
    putLabel(*this, lettering, text("midasTouch_ruxia"), 60, 48, width() - 120);
    _cards = putList<MidasTouchCardRender>(*this, make<HorizontalLayout>(5),
                                           {25, 84, width() - 50, BaseCardItemRenderer::faceHeight + 10});
    _btnClaim = putButton(
        *this, CustomButton::BLUE48, text("miner_lingqu"),
        {this, [this] { dispatchEventWith("midasTouchCard", Value::dictionary({{"gold_num", _award->gold_num}})); }});
    _btnClaim->setWidth(160);
    _btnClaim->setPosition(centered(width(), 160), 252);
    const Ref<CustomButton> close = putCloseButton(*this, {this, [this] { removeFromParent(); }});
    close->setPosition(width() - close->width() - 8, 8);
}

void MidasTouchRewardPopup::setData(const Ref<MidasTouchAward>& award) {
    _award = award;
    invalidate(Invalid::Data);
}

void MidasTouchRewardPopup::draw() {
    BaseAlert::draw();
    if (!_award || !isInvalid(Invalid::Data))
        return;
    _lblDrops->setText(text("midasTouch_shouji", _award->gold_num));
    std::vector<Value> copies;
    // Each copy gets a cell of its own: a card_num of 3 gives three, 500 gives 99, and zero or
    // less gives none.
    for (std::int32_t i = 0; i < std::min(_award->card_num, mostCopies); ++i)
        copies.push_back(DataManager::getCardByID(_award->card_id, true));
    _cards->setDataProvider(make<Collection>(std::move(copies)));
    _btnClaim->setLabel(text(_award->flag == MidasTouchAward::Claimed ? "achievement_getAward3" : "miner_lingqu"));
    // An award still ahead carries the same label as a waiting one, but its button is disabled.
    _btnClaim->setEnabled(_award->flag == MidasTouchAward::Waiting);
}

}
