/*
 * Carries a rebirth from the board to the server and its outcome back. Pets laid on the board are
 * lent from the list and given back when they are removed. After a reply or a failure the
 * offerings are cleared and the list, once renewed, decides what is shown.
 */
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
    // The list is renewed first, because `showOutcome` looks the pet up in it.
    pets().changeItemData(reply->pet_list);
    board().init();
    showOutcome(reply->actiontresult ? reply->actiontresult->msg : "");
}

void PetEvolutionController::onFailed() {
    board().init();
    // A failed request does not tell what became of the pet, so the list is asked for anew and the
    // outcome shown when it is there.
    pets().requestPets({this, [this] { showOutcome(); }});
}

void PetEvolutionController::showOutcome(const std::string& message) {
    const Ref<PetInfoData> before = board().target();
    // The player has left, and sees it in the list.
    if (!before || !view()->isOnStage())
        return;
    // Found as it was, the pet has not been reborn: it returns to the board with the message.
    // Otherwise the board is cleared and the pet with the same id is presented; `before` keeps the
    // old record for that.
    if (const Ref<PetInfoData> same = pets().find(*before)) {
        board().setTatPet(same);
        return board().setTipShowData(message);
    }
    board().initTarPet();
    if (const Ref<PetInfoData> reborn = pets().findPet(before->id))
        EvoPetTip::show(reborn);
}

}
