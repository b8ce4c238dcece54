/*
 * Asks the player to confirm one card, named in the colour of its quality. Confirming only raises
 * the event: the pop-up does not remember the card or close itself, so its owner does both.
 */
#include "modules/role/parts/ApCardChooseConfirmPopup.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

ApCardChooseConfirmPopup::ApCardChooseConfirmPopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void ApCardChooseConfirmPopup::initialize() {
    Popup::initialize();
    put(*this, make<Panel>(Panel::PANEL_TWO), {26, 26, 348, 162});
    addChild(_lblQuestion);
    // Needed for setText, which passes the card's name as coloured markup.
    _lblQuestion->setMarkup(true);
    _lblQuestion->setWordWrap(true);
    _lblQuestion->setTextFormat(21, 0xFFFFFF, {.align = TextAlign::Center});
    _lblQuestion->setPosition(30, 54);
    _lblQuestion->setWidth(340);
    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE48, text("confirm"), {this, [this] { dispatchEventWith("ClickConfirm"); }});
    // Cancelling closes the pop-up and raises no "ClickConfirm", so the owner requests nothing.
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::RED48, text("cancel"), {this, &ApCardChooseConfirmPopup::onClose});
    placeAnswers(*ok, *cancel, 50, 15);
}

void ApCardChooseConfirmPopup::setText(int cardId) {
    const Ref<CardData> card = DataManager::getCardByID(cardId);
    // An id that belongs to no card leaves the text as it was.
    if (!card)
        return;
    _lblQuestion->setText(text("role_querenlingqu") + "\n\n" +
                          HtmlTranslator::toFormat("[ " + card->name + " ]", DataManager::qualityColor(card->lv)));
}

}
