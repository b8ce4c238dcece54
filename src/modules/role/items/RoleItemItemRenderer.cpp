/*
 * Draws a bag cell in layers: background, faint type name, icon, and the mark for broken wings.
 * The parts are made once, and commitData fills them anew for each record.
 */
#include "modules/role/items/RoleItemItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RoleItemItemRenderer::initialize() {
    SlotItemRenderer::initialize();
    _lblEquipType = make<CustomLabel>();
    _lblEquipType->setTextFormat(_nameSize, 0xCEBD9B, {.bold = true});
    _lblEquipType->setAlpha(0.5);
    // Inserted at the icon's own index, so the text lies beneath it and an item covers it.
    addChildAt(_lblEquipType, childIndex(_imgIcon.get()));
    _imgBroken = putPicture(*this, "txt-broken", "items");
    _imgBroken->setPosition(width() - _imgBroken->width() - 8, height() - _imgBroken->height() - 8);
}

void RoleItemItemRenderer::commitData() {
    SlotItemRenderer::commitData();
    // Set after the base class has run, so that its choice does not stand for empty cells.
    setTouchable(true);
    updateBackground();
    const Ref<RoleItemData> item = dataVO();
    if (!item)
        return;
    const bool isEmpty = item->item_id == 0;
    setName(isEmpty ? item->itemTypeName : item->item_name);
    _imgBroken->setVisible(!isEmpty && item->equip_type == ItemData::WINGS && item->durable == 0);
    _lblEquipType->setText(item->itemTypeName.empty() ? "" : text(item->itemTypeName));
    // Gives the label its size for the new text, which the centring needs.
    _lblEquipType->validate();
    centerIn(*_lblEquipType, {0, 0, width(), height()});
    showOwned(item->num, item->intensifyLv);
}

void RoleItemItemRenderer::updateBackground() {
    const Ref<RoleItemData> item = dataVO();
    // A cell without a record looks unlocked.
    _imgBackground->setTexture(getTexture(item && !item->isOpenGrid ? "lock-bg" : "unlock-bg", "items"));
}

}
