#pragma once

#include "modules/pet/PetTabController.h"

namespace game {

/// Joins the tabs' models with their views, and shows the pets in the list that they share.
class PetController : public ControllerOf<PetView, PetModel> {
protected:
    void initialize() override;

private:
    void onPets();
};

}
