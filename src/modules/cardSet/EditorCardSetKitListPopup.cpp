/*
 * Lets the player pick the deck to fight with, working on the `CardSetModel` that the editor
 * module owns. Opening shows the popup and asks for the list; the model's update events then lead
 * to `onDecksKnown`, which moves the selection and passes the deck's name on. Confirming sends a
 * request to the model, and the selection follows when the model reports again.
 */
#include "modules/cardSet/EditorCardSetKitListPopup.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "modules/cardSet/CardSetModule.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CardSetModel& EditorCardSetKitListPopup::model() {
    return *static_cast<CardSetModel*>(ModuleManager::registerModule<CardSetModule>()->model());
}

void EditorCardSetKitListPopup::open() {
    // While the popup is on display a second call does nothing, so the list is not requested
    // twice.
    if (parent())
        return;
    CustomPopUpManager::addDimmed(this, LayerManager::window());
    model().request("openKitList");
}

Ref<CardSetKitData> EditorCardSetKitListPopup::currentKit() const {
    return model().currentKit();
}

void EditorCardSetKitListPopup::initialize() {
    BaseCardSetKitListPopup::initialize();
    // The base class puts the confirm button at the right, where the cancel button goes here, so
    // it moves to the middle.
    btnConfirm()->setX(centered(width(), btnConfirm()->width()));
    putButton(*this, CustomButton::BLUE40, text("cardSet_editor"), {this, &EditorCardSetKitListPopup::onEdit})
        ->setPosition(30, buttonsTop);
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::BLUE40, text("cardSet_cancel"), {this, &EditorCardSetKitListPopup::onClose});
    cancel->setPosition(width() - cancel->width() - 30, buttonsTop);

    setListDataProvider(model().allKitCollection());
    setListSelectedItem(model().selectedKit());
    model().addEventListener("UpdateKitList", this, &EditorCardSetKitListPopup::onDecksKnown);
    model().addEventListener("UpdateKitInfo", this, &EditorCardSetKitListPopup::onDecksKnown);
}

void EditorCardSetKitListPopup::onDecksKnown() {
    const Ref<CardSetKitInfoData>& kit = model().selectedKit();
    // The model may report before a deck is selected; listeners then hear nothing.
    if (!kit)
        return;
    setListSelectedItem(kit);
    dispatchEventWith(CHANGE_KIT_SUCCESS, kit->kit_name);
}

void EditorCardSetKitListPopup::onConfirmKit() {
    removeFromParent();
    const auto kit = listSelectedItem().as<CardSetKitInfoData>();
    // A deck that is already in use needs no request; the popup has closed by now in either case.
    if (kit && !model().isInUse(*kit))
        model().request("changeKit", Value::dictionary({{"kid", kit->tid}}));
}

void EditorCardSetKitListPopup::onEdit() {
    CardSetModule* const editor = ModuleManager::openByClass<CardSetModule>(false);
    editor->view()->addEventListener("Close", this, &EditorCardSetKitListPopup::onEditorClosed);
    removeFromParent();
    dispatchEventWith("openCardSetWin");
}

}
