/*
 * Draws an icon in the middle of a square and a selection frame over it. Both `commitData` and
 * `commitSelection` ask the virtual `iconName`, so a subclass for other records only has to name
 * the picture.
 */
#include "ui/rewards/BaseItemItemRenderer.h"

#include "data/records/Items.h"
#include "data/records/Pets.h"

namespace game {

void BaseItemItemRenderer::initialize() {
    _imgIcon = make<Image>();
    addChild(_imgIcon);
    _imgSelected = make<Image>(getTexture("selected", "items"));
    const double side = std::min(width(), height());
    _imgSelected->setSize(side, side);
    // A cell 104 wide and 194 high has a side of 104, so the icon sits at 17, 17.
    _imgIcon->setPosition((side - ICON_SIZE) / 2, (side - ICON_SIZE) / 2);
    addChild(_imgSelected);
}

void BaseItemItemRenderer::commitData() {
    const std::string icon = iconName();
    setTouchable(!icon.empty());
    _imgIcon->setTexture(getTexture(icon.empty() ? "default" : icon, "items"));
    _imgIcon->setSize(ICON_SIZE, ICON_SIZE);
}

void BaseItemItemRenderer::commitSelection() {
    _imgSelected->setVisible(isSelected() && !iconName().empty());
}

// Data of another type and an id of 0 both count as an empty slot.
std::string BaseItemItemRenderer::iconName() const {
    const Ref<ItemData> item = data().as<ItemData>();
    return item && item->item_id != 0 ? item->item_img : "";
}

std::string BasePetItemItemRenderer::iconName() const {
    const Ref<PetData> pet = data().as<PetData>();
    return pet && pet->pet_id != 0 ? std::to_string(pet->pet_id) : "";
}

}
