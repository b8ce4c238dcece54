/*
 * Joins the skill tab's view and model on the common base of PetTabController.
 */
#pragma once

#include "modules/pet/PetTabController.h"

namespace game {

class PetSkillController : public ControllerOf<PetSkillView, PetSkillModel, PetTabController> {
protected:
    void initialize() override;

private:
    void begin();
    void onFailed(ServerModel::RequestEnd& end);
};

}
