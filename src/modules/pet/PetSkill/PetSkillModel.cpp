/*
 * Registers the three skill services and turns their successful replies into events for the tab
 * and the list of pets.
 */
#include "modules/pet/PetSkill/PetSkillModel.h"

#include "server/MessageTypes.h"

namespace game {

void PetSkillModel::initialize() {
    const Rules once{.success = Success::AnyResult, .once = ListenerAsks};
    addService("skillReplace", PetCmd::PET_SKILL_REPLACE, &PetSkillModel::onReplaced, once);
    addService("skillLevelUp", PetCmd::PET_SKILL_UP, &PetSkillModel::onRaised, once);
    addService("skillReset", PetCmd::GET_PET_SKILL_REBUILD, &PetSkillModel::onReset, once);
}

void PetSkillModel::onRaised(const Value& reply) {
    // This handler takes the raw reply, so it has to test for success itself before it announces a
    // change.
    if (!isAgreed(reply, Success::AnyResult))
        return;
    dispatchEventWith("PetsChanged");
    // This success has something to say.
    showMessage(*ActionResult::headOf(reply));
}

}
