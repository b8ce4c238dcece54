/*
 * Checks a typed deck name and hands it on as "Confirm". The enter key and the button both end in
 * `onConfirm`, which either shows one alert or dispatches the name. The popup does not close
 * itself on success; that is left to the listener.
 */
#include "modules/cardSet/parts/CardSetCreateKitPopup.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "engine/text/Utf.h"
#include "modules/cardSet/CardSetModel.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

CardSetCreateKitPopup::CardSetCreateKitPopup() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
    _name->setName("deckName");
}

void CardSetCreateKitPopup::initialize() {
    Popup::initialize();
    addChild(_name);
    // The input has to be validated before its width is read for centring.
    _name->validate();
    _name->addEventListener("enter", this, &CardSetCreateKitPopup::onConfirm);
    _name->setPosition(centered(width(), _name->width()), 100);
    const auto label = put(*this, make<CustomLabel>(CustomLabel::FONT24), _name->x(), 70);
    label->setText(text("cardSet_name"));
    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE40, text("cardSet_confirm"), {this, &CardSetCreateKitPopup::onConfirm});
    ok->setPosition(40, 200);
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::BLUE40, text("cardSet_cancel"), {this, &CardSetCreateKitPopup::onClose});
    cancel->setPosition(width() - cancel->width() - 40, 200);
}

void CardSetCreateKitPopup::onAddedToStage() {
    Popup::onAddedToStage();
    _name->awaitTyping();
}

void CardSetCreateKitPopup::onConfirm() {
    const std::string& name = _name->text();
    const auto* const decks = static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet"));
    const char* fault = nullptr;
    // Length is counted in UTF-16 units: 8 pass and 9 are refused, and a character outside the
    // basic plane, such as an emoji, counts as 2.
    if (utf::length16(name) > longestName)
        fault = "cardSet_chaoshangxian";
    else if (name.empty())
        fault = "cardSet_alert3";
    else if (decks && decks->checkKitName(name))
        fault = "cardSet_alert4";
    if (fault)
        CustomAlert::show(text(fault));
    else
        dispatchEventWith("Confirm", name);
}

}
