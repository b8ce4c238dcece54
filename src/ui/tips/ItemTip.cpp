/*
 * Runs the shared tips for items and pets. Showing one stores the record, the callback and the
 * button text, and opens the tip; the next draw picks the panel and arranges the buttons. Closing
 * by any way ends in onPopupClose, which drops the record and the callback.
 */
#include "ui/tips/ItemTip.h"

#include "core/SharedObjects.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"

namespace game {

void ItemTip::show(const Value& item, Operate callback, const std::string& operateText) {
    auto& tip = SharedObjects::get<ItemTip>();
    tip.setData(item, std::move(callback), operateText);
    tip.open();
}

void PetTip::show(const Value& pet, Operate callback, const std::string& operateText) {
    auto& tip = SharedObjects::get<PetTip>();
    tip.setData(pet, std::move(callback), operateText);
    tip.open();
}

ItemTip::ItemTip() {
    setSize(560, 500);
    _popUpContentManager->addEventListener("close", this, &ItemTip::onPopupClose);
}

// Only stores and invalidates, because the panels and buttons do not exist before initialize has
// run.
void ItemTip::setData(const Value& item, Operate callback, const std::string& operateText) {
    _data = item;
    _callback = std::move(callback);
    _operateText = operateText;
    invalidate(Invalid::Data);
}

void ItemTip::open() {
    _popUpContentManager->open(this);
}

void ItemTip::initialize() {
    _equipDetailPanel = make<EquipDetailPanel>();
    _itemDetailPanel = make<ItemDetailPanel>();
    _btnOperate = addButton(CustomButton::BLUE48);
    _btnOperate->setX(120);
    _btnOperate->addEventListener("triggered", this, &ItemTip::operate);
    _btnClose = addButton(CustomButton::RED48);
    _btnClose->setLabel(text("guanbi"));
    // The back key knows it by this.
    _btnClose->setName(CustomAlert::CANCEL_LABEL);
    _btnClose->addEventListener("triggered", this, &ItemTip::onClose);
}

Ref<CustomButton> ItemTip::addButton(const char* style) {
    auto button = make<CustomButton>(style);
    button->setY(430);
    addChild(button);
    return button;
}

void ItemTip::draw() {
    // The record is null once the tip has closed, and then there is nothing to show.
    if (!isInvalid(Invalid::Data) || _data.isNull())
        return;
    commitData();
    commitButtons();
}

void ItemTip::commitData() {
    const Ref<ItemData> item = _data.as<ItemData>();
    // Item type 0 is equipment. A record that is no ItemData falls to the item panel, which
    // ignores it.
    const bool isEquipment = item && item->item_type == 0;
    changeState(isEquipment ? Ref<BaseItemDetailPanel>(_equipDetailPanel) : _itemDetailPanel);
}

void PetTip::commitData() {
    changeState(_petDetailPanel);
}

// Swaps the panel only if another is needed, but always hands over the data, as the same panel may
// get a new record. Index 0 keeps it behind the buttons.
void ItemTip::changeState(const Ref<BaseItemDetailPanel>& panel) {
    if (_currDetailPanel != panel) {
        if (_currDetailPanel)
            _currDetailPanel->removeFromParent();
        _currDetailPanel = panel;
        addChildAt(panel, 0);
    }
    panel->setData(_data);
}

void ItemTip::commitButtons() {
    // There are three cases: a text shows both buttons, an empty one leaves only the close button
    // in the middle, and NO_BUTTONS hides both.
    const bool hasOperation = !_operateText.empty() && _operateText != NO_BUTTONS;
    _btnClose->setVisible(_operateText != NO_BUTTONS);
    _btnOperate->setVisible(hasOperation);
    _btnOperate->setLabel(_operateText);
    if (hasOperation)
        _btnClose->setX(330);
    else
        centerAcross(*_btnClose, width());
}

void ItemTip::operate() {
    // The callback gets a copy, since it may itself change or close the tip and so replace _data.
    // It must run before onClose, which leads to both being cleared.
    _callback(Value(_data));
    onClose();
}

void ItemTip::onPopupClose() {
    _callback = {};
    _data = {};
    // There is no panel yet if the tip was closed before its first draw.
    if (_currDetailPanel)
        _currDetailPanel->setData({});
}

}
