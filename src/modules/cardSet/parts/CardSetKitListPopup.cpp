/*
 * Builds the deck list and its buttons, and turns the player's choices into events. The base popup
 * has the list and the confirm button; the derived one adds creating and deleting. Neither changes
 * a deck itself: that is up to whoever listens.
 */
#include "modules/cardSet/parts/CardSetKitListPopup.h"

#include "core/ResourceManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/cardSet/parts/CardSetKitItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BaseCardSetKitListPopup::setListSelectedItem(const Value& kit) {
    if (!kit.isNull())
        _list->setSelectedItem(kit);
}

void BaseCardSetKitListPopup::initialize() {
    Popup::initialize();
    _list->setLayout(make<VerticalLayout>(10));
    _list->setCellFactory([] { return make<CardSetKitItemRenderer>(); });
    put(*this, _list, {20, 60, 520, 360});
    // `onConfirmKit` is virtual, so a derived popup's override answers this button too.
    _btnConfirm =
        putButton(*this, CustomButton::BLUE40, text("cardSet_confirm"), {this, &BaseCardSetKitListPopup::onConfirmKit});
    _btnConfirm->setPosition(width() - _btnConfirm->width() - 30, buttonsTop);
}

void CreateCardSetKitListPopup::initialize() {
    BaseCardSetKitListPopup::initialize();
    _btnCreate = putButton(*this, CustomButton::BLUE40, text("cardSet_create"),
                           {this, [this] { dispatchEventWith("CreateKit"); }});
    _btnCreate->setPosition(30, buttonsTop);
    _btnDelete =
        putButton(*this, CustomButton::BLUE40, text("cardSet_delete"), {this, &CreateCardSetKitListPopup::onDelete});
    _btnDelete->setPosition(centered(width(), _btnDelete->width()), buttonsTop);
}

void CreateCardSetKitListPopup::onDelete() {
    const Value kit = listSelectedItem();
    if (kit.isNull())
        return;
    // The question keeps its own copy of the deck, so the one that was chosen when it was asked is
    // deleted, even if the selection changes meanwhile.
    CustomAlert::ask(*this, text("cardSet_alert11"), {this, [this, kit] { dispatchEventWith("DeleteKit", kit); }});
}

}
