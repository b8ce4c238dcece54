#pragma once

#include "modules/pet/PetRecords.h"
#include "server/ServerModel.h"

namespace game {

/// What was in an egg, and in the chest.
struct PetAdoption : Record {
    Ref<PetInfoData> show_obj;
};
BOOST_DESCRIBE_STRUCT(PetAdoption, (Record), (show_obj))
struct PetBoxContent : Record {
    std::int32_t item_id;
};
BOOST_DESCRIBE_STRUCT(PetBoxContent, (Record), (item_id))

/// Eggs, bowls and the chest. Whatever succeeds is followed by the shop's new state.
///
/// Services: "getPetStoreInfo"; "getPet" {type}: 1 for silver, 2 for garnets; "getRefreshFood", "getFood" and
/// "addFoodNum" {food_order_id} for one bowl; "getShrimp" and "getAllFood" for all of them; "getPetBox".
///
/// Events: "setPetStoreInfo" with a `PetStoreInfo`; "setPet" with what was in the egg: a `PetInfoData`, whose `pid` is
/// an item where it is no pet.
class PetShopModel : public ServerModel {
public:
    void initialize() override;

private:
    void onState(const Ref<PetStoreInfo>& state) { dispatchEventWith("setPetStoreInfo", state); }
    void onPet(const Ref<PetAdoption>& reply);
    void onBoxOpened(const Ref<PetBoxContent>& reply);
    void onDone(const Ref<ActionResult>&) { request("getPetStoreInfo"); }
};

}
