/*
 * Sets which pets to ask for and how they react to touch before requesting them.
 */
#include "modules/pet/PetTabController.h"

namespace game {

void PetTabController::showList(PetModel::Listed listed, bool isDarg, Callback<> onList) {
    pets().open_type = listed;
    list().setDarg(isDarg, pets().selectedPetIndex);
    list().listScrollToPageIndex(0, 0, 0.2);
    pets().requestPets(std::move(onList));
}

}
