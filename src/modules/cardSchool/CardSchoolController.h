#pragma once

#include "core/Controller.h"
#include "modules/cardSchool/CardSchoolModel.h"
#include "modules/cardSchool/CardSchoolView.h"

namespace game {

/// Loads the academy each time it is shown.
class CardSchoolController : public ControllerOf<CardSchoolView, CardSchoolModel> {
protected:
    void initialize() override;
};

}
