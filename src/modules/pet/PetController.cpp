/*
 * Pairs each tab's view with its model through a controller of its own, and fills the list of pets
 * that the tabs share. The tabs' own work is done in the joined controllers.
 */
#include "modules/pet/PetController.h"

#include "modules/pet/PetEvolution/PetEvolutionController.h"
#include "modules/pet/PetInfo/PetInfoController.h"
#include "modules/pet/PetShop/PetShopController.h"
#include "modules/pet/PetSkill/PetSkillController.h"

namespace game {

void PetController::initialize() {
    model()->addEventListener("InitPetInfo", this, &PetController::onPets);
    join<PetShopController>(view()->petShopView.get(), model()->petShopModel.get());
    join<PetInfoController>(view()->petInfoView.get(), model()->petInfoModel.get());
    join<PetEvolutionController>(view()->petEvolutionView.get(), model()->petEvolutionModel.get());
    join<PetSkillController>(view()->petSkillView.get(), model()->petSkillModel.get());
    join<PetEquipController>(view()->petEquipView.get(), model()->petEquipModel.get());
}

void PetController::onPets() {
    PetItemCanvas& list = *view()->petItemCanvas;
    // The selected index refers to this collection, so the collection is set first. While
    // `isDarg()` holds, the pets are renewed but the selection is left alone.
    list.setListDataProvider(model()->allItemCollection);
    if (!list.isDarg())
        list.setSelectedIndex(model()->selectedPetIndex);
}

}
