/*
 * Binds the pet shop's view to its model and hears which service has failed.
 */
#pragma once

#include "core/Controller.h"
#include "modules/pet/PetShop/PetShopModel.h"
#include "modules/pet/PetShop/PetShopView.h"

namespace game {

class PetShopController : public ControllerOf<PetShopView, PetShopModel> {
protected:
    void initialize() override;

private:
    void onFailed(const std::string& service);
};

}
