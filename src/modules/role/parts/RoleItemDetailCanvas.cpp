/*
 * Adds buttons for using, selling and closing to the item description. They are made once, and
 * commitData shows those that suit the item's type; the taps go to the owner as events.
 */
#include "modules/role/parts/RoleItemDetailCanvas.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RoleItemDetailCanvas::initialize() {
    ItemDetailPanel::initialize();
    const auto addButton = [this](const char* style, const char* key, const char* event) {
        // The item is read when the button is tapped, not when it is made.
        const Ref<CustomButton> button =
            putButton(*this, style, text(key), {this, [this, event] { dispatchEventWith(event, data()); }});
        button->setY(430);
        return button;
    };
    _btnUseAll = addButton(CustomButton::BLUE48, "role_use_all", "UsedAllItem");
    _btnUse = addButton(CustomButton::BLUE48, "role_use", "UsedItem");
    _btnSell = addButton(CustomButton::BLUE48, "role_sell", "SellItem");
    _btnClose = addButton(CustomButton::RED48, "role_close", "Close");
}

void RoleItemDetailCanvas::commitData() {
    ItemDetailPanel::commitData();
    const auto item = data().as<ItemData>();
    if (!item)
        return;
    // Parcels can be used all at once but not sold; for other items it is the reverse.
    const bool isParcel = item->item_type == ItemData::PARCEL;
    _btnUseAll->setVisible(isParcel);
    _btnUse->setVisible(item->isUsable());
    _btnSell->setVisible(!isParcel);
    // A usable item has one more button in the row, so the gap is halved.
    centerRow({_btnUseAll.get(), _btnUse.get(), _btnSell.get(), _btnClose.get()}, width(), item->isUsable() ? 40 : 80);
}

}
