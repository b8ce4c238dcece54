/*
 * Shows the points, the price and the draws left around the slot machine, and leads a draw from
 * the lever to the card. Pulling the lever locks it and raises "ClickExchange"; the controller
 * answers with showDraw, or with onHideSolt if the request failed. When the machine has finished,
 * the card is shown in a popup that gets onHideSolt as its callback. _drawnCard remembers the card
 * in between, so that leaving early still tells the player what was won.
 */
#include "modules/shop/creditsExchange/CreditsExchangeView.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/tips/ImprovedCardTip.h"

namespace game {

namespace {

constexpr double margin = 30;

}

void CreditsExchangeView::initialize() {
    putPicture(*this, "ArmyGroup/corpsBg", "modulesUI5");
    // Placed before the texts and the price tag, which take their positions from it.
    put(*this, _machine, centered(width(), _machine->width()) + 45, centered(height(), _machine->height()) - 50);
    _machine->addEventListener("StartExchange", this, &CreditsExchangeView::onStartExchange);
    _machine->addEventListener("EndSolt", this, &CreditsExchangeView::showEvolutionSuccEffect);
    addTexts();
    addPriceTag();
}

void CreditsExchangeView::addTexts() {
    putLabel(*this, {20, 0xFFE4AB}, text("shop_jiajifen"), margin, 22);
    _lblPoints = putLabel(*this, {24, 0xFFD65C}, "0", 0, 20);
    _lblCaption = putLabel(*this, {20, 0xFFE4AB}, text("shop_nindejifen") + "：", 0, 22);

    const double below = _machine->y() + _machine->height() + 30;
    _imgRemain = putCenteredPicture(*this, "shop/bichu", "modulesUI2", below);
    _lblRemain = putLabel(*this, {30, 0xFFFFFF, {.bold = true}}, {}, 0, 0);

    const Ref<CustomLabel> tip = putLabel(*this, {20, 0xFFE4AB}, text("shop_choujiangTip"), 0, height() - 44);
    centerAcross(*tip, width());
}

void CreditsExchangeView::addPriceTag() {
    put(*this, _priceTag, _machine->x() + _machine->width() - 20, _machine->y() + 105);
    const Ref<Image> arrow = putPicture(*_priceTag, "shop/yellow-arrow", "modulesUI2");
    _lblPrice = putLabel(*_priceTag, {20, 0x000000}, {}, 0, 0);
    _lblPrice->setTouchable(false);
    // The goal is 20 to the right of where the tag was just put, so the tag has to be placed
    // first.
    _sway->animate(property::x, _priceTag->x() + 20)->setRepeatCount(0)->setReverse(true);
    // Off the screen it would keep the program awake.
    addEventListener("addedToStage", this, [this] { UpdateManager::instance().add(_sway); });
    addEventListener("removedFromStage", this, [this] { UpdateManager::instance().remove(_sway); });
    UpdateManager::instance().add(_sway);
}

void CreditsExchangeView::update(const CreditsExchangeModel& model) {
    _lblPoints->setText(std::to_string(model.curPoint()));
    // The width must be that of the new text before the label is set against the right edge. With
    // a width of 935 and a label of 60 it goes to 845; a caption of 100 then goes to 740, leaving
    // a gap of 5.
    _lblPoints->validate();
    _lblPoints->setX(width() - margin - _lblPoints->width());
    _lblCaption->validate();
    _lblCaption->setX(_lblPoints->x() - 5 - _lblCaption->width());

    _lblPrice->setText(joinWords({std::to_string(model.reduce()), text("shop_jiaqian")}));
    fitIn(*_lblPrice, {30, 0, 130, 56});

    // With no draws left to count, the other picture stands alone, without a number.
    const bool isCounting = model.remain() > 0;
    showPicture(*_imgRemain, getTexture(isCounting ? "shop/zaichou" : "shop/bichu", "modulesUI2"));
    // Centred anew after each change of picture, and before the number, whose box is measured from
    // the picture.
    _imgRemain->setX(centered(width(), _imgRemain->width()));
    _lblRemain->setText(isCounting ? std::to_string(model.remain()) : "");
    fitIn(*_lblRemain, {_imgRemain->x() + 50, _imgRemain->y(), 25, _imgRemain->height()});
}

// Undoes onStartExchange. It is reached after a failed request and at each showing as well, so a
// draw that was cut short does not leave the lever locked.
void CreditsExchangeView::onHideSolt() {
    _machine->quadStick()->setTouchable(true);
    _priceTag->setVisible(true);
}

void CreditsExchangeView::removeAll() {
    _machine->reset();
    // The exchange sets the card back to 0, so it is told only once, and leaving without a draw
    // shows nothing.
    if (_drawnCard != 0)
        RewardListTip::show({DataManager::getCardByID(std::exchange(_drawnCard, 0))});
}

void CreditsExchangeView::onStartExchange() {
    // Locked from the pull until onHideSolt, so that a second draw cannot start while one is under
    // way.
    _machine->quadStick()->setTouchable(false);
    _priceTag->setVisible(false);
    dispatchEventWith("ClickExchange");
}

void CreditsExchangeView::showDraw(const CreditsExchangeModel& model, int card) {
    // Kept before the check below, because removeAll reads it. If the tab was left before the
    // answer came, the player is told at once, without the machine.
    _drawnCard = card;
    if (!isOnStage())
        return removeAll();
    // The model has already taken off the price, so the points drop as the reel starts.
    update(model);
    std::vector<int> cards;
    for (const Ref<CreditsExchangeCardVO>& each : model.arrChangeCard())
        cards.push_back(each->cid);
    _machine->play(cards, card);
}

void CreditsExchangeView::showEvolutionSuccEffect() {
    // The controller asks for the machine's new state on this event, so the numbers can be renewed
    // while the card is on show.
    dispatchEventWith("Shown");
    ImprovedCardTip::show(std::exchange(_drawnCard, 0), {}, {this, &CreditsExchangeView::onHideSolt});
}

}
