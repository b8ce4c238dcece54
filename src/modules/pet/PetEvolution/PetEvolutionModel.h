#pragma once

#include "server/ServerModel.h"

namespace game {

/// What came of a rebirth.
struct PetEvolutionReply : Record {
    Ref<ActionResult> actiontresult;
    /// All pets, as the list of pets has them.
    Value pet_list;
};
BOOST_DESCRIBE_STRUCT(PetEvolutionReply, (Record), (actiontresult, pet_list))

/// Service: "evoPet" {pet_id, oblation_obj, ghost_obj}: the pet that is to be reborn, and the ids of offered pets and
/// of elixirs, parted by commas.
///
/// Events: "evoPet" with a `PetEvolutionReply` when the server has done it, whether or not it has worked.
class PetEvolutionModel : public ServerModel {
public:
    void initialize() override;

private:
    void onReborn(const Ref<PetEvolutionReply>& reply) { dispatchEventWith("evoPet", reply); }
};

}
