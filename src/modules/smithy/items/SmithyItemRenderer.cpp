/*
 * Shows a piece in a shelf cell or in a place on the bench, which builds on the shelf cell. Both
 * fill in through commitData(), which has to cope with having no piece at all.
 */
#include "modules/smithy/items/SmithyItemRenderer.h"

#include "ui/controls/Parts.h"

namespace game {

void SmithyItemRenderer::initialize() {
    SlotItemRenderer::initialize();
    _imgWorn = putPicture(*this, "smithy/zhuang", "modulesUI", 4, 4);
}

void SmithyItemRenderer::commitData() {
    SlotItemRenderer::commitData();
    const auto piece = data().as<EquipData>();
    _imgWorn->setVisible(piece && piece->item_id != 0 && piece->is_on == 1);
    setName(piece ? piece->item_name : "");
    showOwned(piece ? piece->num : 0, piece ? piece->intensifyLv : 0);
}

ItemGrips::ItemGrips(const std::string& emptyPicture, double side)
    : SmithyItemRenderer({.side = side, .numSize = 24}), _emptyPicture(emptyPicture) {}

void ItemGrips::listen(Callback<> onTap, Callback<> onDoubleTap) {
    addEventListener("change", this, [this, onTap = std::move(onTap)] {
        // Deselecting at once lets the next tap select the place again and be heard. This check
        // drops a "change" that comes from the deselecting itself, so one tap gives one call.
        if (!isSelected())
            return;
        setSelected(false);
        onTap();
    });
    addEventListener(ControlsEvent::DOUBLE_TAP, this, [onDoubleTap = std::move(onDoubleTap)] { onDoubleTap(); });
}

void ItemGrips::commitData() {
    SmithyItemRenderer::commitData();
    _imgBackground->setTexture(equipData() ? getTexture("equip-bg", "items") : getTexture(_emptyPicture, "modulesUI"));
}

}
