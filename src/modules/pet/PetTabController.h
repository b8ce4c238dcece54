#pragma once

#include "core/Module.h"
#include "modules/pet/PetModel.h"
#include "modules/pet/PetView.h"

namespace game {

/// Base of the tabs that lie beside the list of pets.
class PetTabController : public Controller {
protected:
    PetModel& pets() const { return *static_cast<PetModel*>(owner()->model()); }
    PetView& window() const { return *static_cast<PetView*>(owner()->view()); }
    PetItemCanvas& list() const { return *window().petItemCanvas; }

    /// Brings the list up to date for a tab that has come on screen, and tells it when that is done.
    void showList(PetModel::Listed listed, bool isDarg, Callback<> onList);
};

}
