/*
 * Switches between three parts of which at most one is visible: the chosen pet, the merge, and the
 * label for a player without pets.
 */
#include "modules/pet/PetInfo/PetInfoView.h"

#include "core/CustomPopUpManager.h"
#include "ui/controls/Parts.h"

namespace game {

void PetInfoView::initialize() {
    put(*this, petinfoCanvas, -6, 0);
    put(*this, pettInheritanceWin, -6, 0);
    addChild(_noPets);
    // Nothing shows until begin or showMerging picks a part.
    showOnly(nullptr);
}

void PetInfoView::showOnly(const DisplayObject* part) {
    for (DisplayObject* const one :
         std::initializer_list<DisplayObject*>{petinfoCanvas.get(), pettInheritanceWin.get(), _noPets.get()})
        one->setVisible(one == part);
}

void PetInfoView::begin(bool hasPets) {
    pettInheritanceWin->removePet();
    showOnly(hasPets ? static_cast<DisplayObject*>(petinfoCanvas.get()) : _noPets.get());
}

void PetInfoView::showMerging(const Ref<PetInfoData>& pet) {
    showOnly(pettInheritanceWin.get());
    pettInheritanceWin->setPet(pet);
}

void PetInfoView::showPetFeedWin(const Ref<PetFeedInfo>& info) {
    // Added first, because setData fills the widgets only once the window is initialized.
    CustomPopUpManager::addDimmed(petFeedWin, this);
    petFeedWin->setData(info);
}

}
