/*
 * Registers the shop's services and handles their replies. A reply that changes something leads to
 * a new getPetStoreInfo, so the window redraws from the full state rather than from the single
 * reply.
 */
#include "modules/pet/PetShop/PetShopModel.h"

#include "server/MessageTypes.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

void PetShopModel::initialize() {
    const Rules once{.success = Success::AnyResult, .once = "getPetStoreInfo"};
    addService("getPetStoreInfo", PetCmd::PET_STORE_INFO, &PetShopModel::onState, {.success = Success::AnyValue});
    addService("getPet", PetCmd::GET_PET, &PetShopModel::onPet, once);
    addService("getRefreshFood", PetCmd::REFRESH_FOOD, &PetShopModel::onDone, once);
    addService("getFood", PetCmd::GET_FOOD, &PetShopModel::onDone, once);
    addService("addFoodNum", PetCmd::ADD_FOOD_NUM, &PetShopModel::onDone, once);
    addService("getPetBox", PetCmd::GET_PET_BOX, &PetShopModel::onBoxOpened, once);
    addService("getShrimp", PetCmd::GET_SHRIMP, &PetShopModel::onDone, once);
    addService("getAllFood", PetCmd::GET_ALL_FOOD, &PetShopModel::onDone, once);
}

void PetShopModel::onPet(const Ref<PetAdoption>& reply) {
    // The event below makes the window hold on to the egg's content, so the state asked for here
    // does not hide it.
    request("getPetStoreInfo");
    dispatchEventWith("setPet", reply->show_obj);
}

void PetShopModel::onBoxOpened(const Ref<PetBoxContent>& reply) {
    ReceivedGoods received;
    // The reply names an item but no amount, so one is shown.
    received.addItem(reply->item_id, 1);
    received.show();
    request("getPetStoreInfo");
}

}
