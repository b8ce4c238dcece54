/*
 * Offers two repairs as radio buttons with their prices and reports the confirmed one. setData
 * only stores the piece and marks the data as invalid; draw writes the prices later, so it can be
 * called before the popup is built.
 */
#include "modules/role/parts/RoleRepairConfirm.h"

#include "core/ResourceManager.h"
#include "engine/controls/CheckBox.h"
#include "ui/controls/Parts.h"

namespace game {

RoleRepairConfirm::RoleRepairConfirm() : Popup(POPUP_THREE) {
    setIsHasCloseButton(false);
}

void RoleRepairConfirm::setData(const Ref<RoleItemData>& item) {
    _data = item;
    invalidate(Invalid::Data);
}

void RoleRepairConfirm::initialize() {
    Popup::initialize();
    // The order fixes the event's type: the option for 7 has index 0 and becomes type 1, the one
    // for 30 becomes type 2. The prices in draw follow the same order.
    _lblPrice1 = addOption(7, 34);
    _lblPrice2 = addOption(30, 114);
    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE48, text("confirm"),
                  {this, [this] {
                       dispatchEventWith("ConfirmRepair",
                                         Value::dictionary({{"item", _data}, {"type", _options->selectedIndex() + 1}}));
                   }});
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::RED48, text("cancel"), {this, &RoleRepairConfirm::onClose});
    placeAnswers(*ok, *cancel, 35, 22);
}

Ref<CustomLabel> RoleRepairConfirm::addOption(int durability, double y) {
    const auto option = put(*this, make<Radio>(text("role_repair_value", durability)), 70, y);
    option->setFormat(textFormat(24));
    _options->add(option);
    putPicture(*this, "red-diamond", "scene", 112, y + 38);
    const auto price = put(*this, make<CustomLabel>(CustomLabel::FONT24), 156, y + 40);
    // Stands there until draw has a piece to take the price from.
    price->setText("loading");
    return price;
}

void RoleRepairConfirm::draw() {
    Popup::draw();
    // Without a piece the price labels stay untouched.
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    _lblPrice1->setText(std::to_string(_data->repric1));
    _lblPrice2->setText(std::to_string(_data->repric2));
}

}
