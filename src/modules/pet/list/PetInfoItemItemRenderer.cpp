/*
 * Fills a cell from a pet record: icon, marks, number and whether it can be touched. Committing
 * the data ends with committing the selection, as the light box depends on the record as well as
 * on the list.
 */
#include "modules/pet/list/PetInfoItemItemRenderer.h"

#include "core/FilterManager.h"
#include "ui/controls/Parts.h"

namespace game {

PetInfoItemItemRenderer::PetInfoItemItemRenderer() : SlotItemRenderer(Look()) {
    setGesture(Gesture::None);
}

void PetInfoItemItemRenderer::initialize() {
    SlotItemRenderer::initialize();
    _imgSelected->setTexture(getTexture("pet/lightBox", "modulesUI4"));
    _imgSelected->setSize(width(), height());
    _imgFight = putPicture(*this, "pet/fight", "modulesUI4");
}

void PetInfoItemItemRenderer::commitData() {
    SlotItemRenderer::commitData();
    const Ref<PetInfoData> pet = this->pet();
    const bool isThere = pet && !pet->isEmpty();
    const bool isAway = isThere && pet->is_black != 0;
    setTouchable(isThere && !isAway);
    _imgIcon->setFilter(isAway ? FilterManager::disabledFilter() : nullptr);
    _imgFight->setVisible(isThere && pet->is_on);
    showOwned(0, 0);
    // Only stacks show a number. The label is validated before it is measured, so that it ends 8
    // from the right edge whatever its digits.
    if (isThere && !pet->is_pet) {
        _lblNum->setText(std::to_string(pet->num));
        _lblNum->validate();
        _lblNum->setPosition(width() - _lblNum->width() - 8, height() - _lblNum->height() - 6);
    }
    commitSelection();
}

void PetInfoItemItemRenderer::commitSelection() {
    const Ref<PetInfoData> pet = this->pet();
    // A record with is_select 1 is lit even if the list has not selected it; the list's own
    // selection counts only for an id other than 0.
    _imgSelected->setVisible(pet && (pet->is_select == 1 || (isSelected() && pet->id != 0)));
}

std::string PetInfoItemItemRenderer::iconName() const {
    const Ref<PetInfoData> pet = this->pet();
    return pet && !pet->isEmpty() ? std::to_string(pet->pid) : "";
}

}
