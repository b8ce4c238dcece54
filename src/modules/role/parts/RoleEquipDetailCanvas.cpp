/*
 * Adds a row of action buttons to the equipment description and fits it to the piece shown. The
 * buttons are made once; commitData then sets their labels, visibility and spacing for each piece.
 * A tap only reports the wish as an event, so the owner of the panel carries it out.
 */
#include "modules/role/parts/RoleEquipDetailCanvas.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// Of all equipment only wings qualify, and only if at least one of their two repair prices is
// above 0.
bool isRepairable(const ItemData& piece) {
    return piece.equip_type == ItemData::WINGS && (piece.repric1 > 0 || piece.repric2 > 0);
}

}

void RoleEquipDetailCanvas::initialize() {
    EquipDetailPanel::initialize();
    const auto addButton = [this](const char* style, const char* key, Callback<> onTap) {
        const Ref<CustomButton> button = putButton(*this, style, text(key), std::move(onTap));
        button->setY(430);
        return button;
    };
    // The piece is read at the time of the tap, so one callback serves whatever the panel shows by
    // then.
    const auto tell = [this](const char* event) {
        return Callback<>(this, [this, event] { dispatchEventWith(event, data()); });
    };
    _btnRepair = addButton(CustomButton::BLUE48, "role_repair", tell("RepairEquip"));
    _btnUse = addButton(CustomButton::BLUE48, "role_puton", {this, &RoleEquipDetailCanvas::onUsed});
    _btnSell = addButton(CustomButton::BLUE48, "role_sell", tell("SellItem"));
    _btnClose = addButton(CustomButton::RED48, "role_close", tell("Close"));
}

void RoleEquipDetailCanvas::commitData() {
    EquipDetailPanel::commitData();
    const auto piece = data().as<RoleItemData>();
    if (!piece)
        return;
    const bool isWorn = piece->is_on != 0;
    _btnUse->setLabel(text(isWorn ? "role_takeoff" : "role_puton"));
    _btnSell->setVisible(!isWorn);
    _btnRepair->setVisible(isRepairable(*piece));
    // The more buttons, the closer they stand.
    constexpr std::array gaps = {80, 40, 30};
    // Each visible button counts as 1. A worn piece without repair gives 0 and a gap of 80; unworn
    // repairable wings give 2 and a gap of 30.
    const int optional = _btnSell->isVisible() + _btnRepair->isVisible();
    centerRow({_btnRepair.get(), _btnUse.get(), _btnSell.get(), _btnClose.get()}, width(),
              gaps[static_cast<std::size_t>(optional)]);
}

void RoleEquipDetailCanvas::onUsed() {
    const auto piece = data().as<RoleItemData>();
    if (piece)
        dispatchEventWith(piece->is_on == 0 ? "SetUpEquip" : "RemoveEquip", piece);
}

}
