#include "modules/pet/PetEvolution/PetEvolutionController.h"

#include "modules/pet/PetEvolution/EvoPetTip.h"

namespace game {

void PetEvolutionController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        board().initTarPet();
        showList(PetModel::Listed::PetsAndElixirs, true, {this, [this] { board().initTarPet(); }});
    });
    view()->addEventListener("add", this, [this](const Ref<PetInfoData>& pet) { pets().lend(*pet); });
    view()->addEventListener("remove", this, [this](const Ref<PetInfoData>& pet) { pets().takeBack(*pet); });
    forward("evoPet", "evoPet");
    model()->addEventListener("evoPet", this, &PetEvolutionController::onReborn);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PetEvolutionController::onFailed);
}

void PetEvolutionController::onReborn(const Ref<PetEvolutionReply>& reply) {
    const Ref<PetInfoData> before = board().target();
    pets().changeItemData(reply->pet_list);
    board().init();
    // The player has left, and sees it in the list.
    if (!before || !view()->isOnStage())
        return;
    const Ref<PetInfoData> same = pets().find(*before);
    if (same) {
        board().setTatPet(same);
        return board().setTipShowData(reply->actiontresult ? reply->actiontresult->msg : "");
    }
    board().initTarPet();
    if (const Ref<PetInfoData> reborn = pets().findPet(before->id))
        EvoPetTip::show(reborn);
}

void PetEvolutionController::onFailed() {
    board().init();
    pets().requestPets({this, [this] {
                            if (const Ref<PetInfoData> target = board().target())
                                board().setTatPet(target);
                        }});
}

}
