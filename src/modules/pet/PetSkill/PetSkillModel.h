#pragma once

#include "modules/pet/PetRecords.h"
#include "server/ServerModel.h"

namespace game {

/// What the pet knows, and what it might know instead.
struct PetSkillReset : Record {
    std::vector<std::int32_t> old_skill_list;
    std::vector<std::int32_t> new_skill_list;
    /// The price of the next one.
    std::int32_t skill_rebuild_consume;
};
BOOST_DESCRIBE_STRUCT(PetSkillReset, (Record), (old_skill_list, new_skill_list, skill_rebuild_consume))

/// Services: "skillLevelUp" {pet_id, skill_id}; "skillReset" {obj_id} finds new skills, which the pet has only after
/// "skillReplace" {pet_id}.
///
/// Events: "setSkillReset" with a `PetSkillReset`; "PetsChanged".
class PetSkillModel : public ServerModel {
public:
    void initialize() override;

private:
    void onRaised(const Value& reply);
    void onReset(const Ref<PetSkillReset>& reset) { dispatchEventWith("setSkillReset", reset); }
    void onReplaced(const Ref<ActionResult>&) { dispatchEventWith("PetsChanged"); }
};

}
