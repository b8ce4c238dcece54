/*
 * Connects the skill tab with its model and the list of pets. Whenever the tab comes on stage, it
 * is unlocked and the list is loaded, and begin then shows the first pet's price or the notice
 * that there are none.
 */
#include "modules/pet/PetSkill/PetSkillController.h"

namespace game {

void PetSkillController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        view()->onInitPetSkillWin();
        showList(PetModel::Listed::Pets, false, {this, &PetSkillController::begin});
    });
    window().addEventListener("getSelectedItem", view(), &PetSkillView::setPet);
    forward("skillLevelUp", "skillLevelUp");
    forward("Reset", "skillReset");
    forward("Replace", "skillReplace");
    view()->addEventListener("updatePetItem", this, [this] { pets().requestPets(); });
    model()->addEventListener("setSkillReset", view(), &PetSkillView::onSetReplaceWin);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PetSkillController::onFailed);
}

void PetSkillController::begin() {
    const Ref<PetInfoData> first = pets().firstPet();
    if (first)
        view()->setPrice(first->skill_rebuild_consume);
    view()->begin(first != nullptr);
}

// A failed reset brings no setSkillReset, so the blocker that the view put up is taken away here.
// A request without an answer also reloads the pets, and begin renews the price.
void PetSkillController::onFailed(ServerModel::RequestEnd& end) {
    if (end.service == "skillReset")
        view()->onInitPetSkillWin();
    // It may have been paid for, and the next one has another price.
    if (!end.isAnswered)
        pets().requestPets({this, &PetSkillController::begin});
}

}
