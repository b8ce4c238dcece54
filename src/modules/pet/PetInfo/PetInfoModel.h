#pragma once

#include "data/records/Items.h"
#include "modules/pet/PetRecords.h"
#include "server/ServerModel.h"

namespace game {

/// What a pet can eat, and the pet itself.
struct PetFeedInfo : Record {
    std::vector<Ref<RoleItemData>> food_list;
    Value pet_info;
};
BOOST_DESCRIBE_STRUCT(PetFeedInfo, (Record), (food_list, pet_info))

struct PetFeedReply : Record {
    Ref<PetInheritanData> change_info;
};
BOOST_DESCRIBE_STRUCT(PetFeedReply, (Record), (change_info))

/// Feeding, merging and the choice of the pet that fights.
///
/// Services: "petOnBattle" {pet_id} sends a pet into battle or calls it back; "openPetFeeding" {pet_id}; "petFeed"
/// {pet_id, item_tid, feed_time}; "viewLvUp" {obj_id} asks what higher levels bring; "getPetChange" {oblation_obj,
/// obj_id} asks what a merge would bring, "petInheritance" {srpet_id, depet_id} merges the first pet into the second.
///
/// Events: "getPetFeed" with a `PetFeedInfo` that has all foods, also those that the player lacks; "setviewLvUp" with
/// the server's rows; "setPetChange" with a `PetInheritanData`; "petInheritance" after a merge; "PetsChanged".
class PetInfoModel : public ServerModel {
public:
    void initialize() override;

private:
    void onFeedingOpened(const Ref<PetFeedInfo>& info);
    void onFed(const Ref<PetFeedReply>& reply, const Value& sent);
    void onBonuses(const Value& rows, const Value& sent);
    void onPreview(const Ref<PetInheritanData>& change, const Value& sent);
    void onMerged(const Ref<ActionResult>&) { dispatchEventWith("petInheritance"); }
    void onChanged(const Ref<ActionResult>&) { dispatchEventWith("PetsChanged"); }
};

}
