/*
 * Links the view of this tab with its model and the list of pets. Feeding and battle go on to the
 * model as requests, while merging is steered here, since it changes the view, the marks in the
 * list and the pet in the merge window together. After a merge, or a failure without an answer,
 * the list is fetched again and the merge window is settled from what it then holds.
 */
#include "modules/pet/PetInfo/PetInfoController.h"

namespace game {

void PetInfoController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        // The player had left while he was merging.
        if (view()->pettInheritanceWin->isVisible())
            begin();
        showList(PetModel::Listed::Pets, false, {this, &PetInfoController::begin});
    });
    window().addEventListener("getSelectedItem", view()->petinfoCanvas.get(), &PetInfoCanvas::setPet);

    forward("petOnBattle", "petOnBattle");
    view()->addEventListener("openFeeding", this, [this](std::int32_t pet) {
        model()->request("openPetFeeding", Value::dictionary({{"pet_id", pet}}));
    });
    forward("feedFood", "petFeed");
    forward("viewLvUp", "viewLvUp");
    model()->addEventListener("getPetFeed", view(), &PetInfoView::showPetFeedWin);
    model()->addEventListener("setviewLvUp", view()->petFeedWin.get(), &PetFeedingWin::setLvUp);

    view()->addEventListener("openInheritance", this, &PetInfoController::beginMerging);
    view()->addEventListener("InheritanceWinOut", this, &PetInfoController::endMerging);
    forward("InherGetPetChange", "getPetChange");
    forward("petInheritance", "petInheritance");
    model()->addEventListener("setPetChange", view()->pettInheritanceWin.get(), &PetInheritanceWin::petInfoChange);
    model()->addEventListener("petInheritance", this, &PetInfoController::onMerged);

    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PetInfoController::onFailed);
    // The new list would have brought the button back.
    pets().addEventListener(ServerModel::REQUEST_FAILED, view()->petinfoCanvas.get(), &PetInfoCanvas::enableBattle);
}

// The mark set here is taken off by endMerging, which also gives the list the selected index in
// place of the -1.
void PetInfoController::beginMerging(const Ref<PetInfoData>& pet) {
    list().setDarg(true, -1);
    pets().setMarked(*pet, true);
    view()->showMerging(pet);
}

void PetInfoController::endMerging(const Ref<PetInfoData>& pet) {
    pets().setMarked(*pet, false);
    view()->begin(true);
    list().setDarg(false, pets().selectedPetIndex);
}

void PetInfoController::onMerged() {
    // The merged pet is gone, whether or not the list comes.
    view()->pettInheritanceWin->removePet();
    pets().requestPets({this, &PetInfoController::showMerged});
}

void PetInfoController::showMerged() {
    PetInheritanceWin& window = *view()->pettInheritanceWin;
    if (!view()->isOnStage() || !window.isVisible())
        return;
    // The window still holds the pet as it was before the merge; its entry in the new list has the
    // grown values.
    const Ref<PetInfoData> grown = pets().find(*window.pet());
    if (!grown)
        return;
    pets().setMarked(*grown, true);
    window.over(grown);
}

void PetInfoController::onFailed(ServerModel::RequestEnd& end) {
    if (end.service == "petOnBattle")
        view()->petinfoCanvas->enableBattle();
    if (end.service == "getPetChange")
        view()->pettInheritanceWin->forgetPreview();
    // Without an answer the request may have taken effect all the same, so what follows asks the
    // server how things stand.
    if (end.isAnswered)
        return;
    if (end.service == "petFeed" && view()->petFeedWin->isOnStage())
        model()->request("openPetFeeding", Value::dictionary({{"pet_id", end.sent["pet_id"]}}));
    // Only a merge is sent with this id; settleMerging stops at 0, so that other failures just
    // reload the list.
    pets().requestPets({this, [this, offered = end.sent["srpet_id"].toInt()] { settleMerging(offered); }});
}

void PetInfoController::settleMerging(std::int32_t offered) {
    PetInheritanceWin& window = *view()->pettInheritanceWin;
    if (offered == 0 || !window.isVisible())
        return;
    // Still in the list, so the merge did not happen and only the mark is set anew. Otherwise it
    // went through, and the rest is the same as after onMerged.
    if (pets().findPet(offered))
        return pets().setMarked(*window.pet(), true);
    window.removePet();
    showMerged();
}

}
