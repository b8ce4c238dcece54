/*
 * Joins the pet shop's window to its model. What the window asks for in events goes out as
 * services, some under another name, and the model's answers go straight to the window's setData
 * and showPet.
 */
#include "modules/pet/PetShop/PetShopController.h"

namespace game {

void PetShopController::initialize() {
    PetShopWin* const shop = view()->petShopWin.get();
    view()->addEventListener("addedToStage", shop, &PetShopWin::init);
    forward("addedToStage", "getPetStoreInfo");
    forward("adoptionPet", "getPet");
    forward("refreshFood", "getRefreshFood");
    forward("pickFood", "getFood");
    forward("addFoodTary", "addFoodNum");
    forward("boxAward", "getPetBox");
    forward("getShrimp", "getShrimp");
    forward("getAllFood", "getAllFood");
    model()->addEventListener("setPetStoreInfo", shop, &PetShopWin::setData);
    model()->addEventListener("setPet", shop, &PetShopWin::showPet);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &PetShopController::onFailed);
}

void PetShopController::onFailed(const std::string& service) {
    // No showPet follows a failed adoption, so the choices that adopt has locked are released
    // here.
    if (service == "getPet")
        view()->petShopWin->init();
    // The new state tells what a refresh has brought.
    if (service == "getRefreshFood" || service == "getPetStoreInfo")
        view()->petShopWin->foodCanvas()->init();
}

}
