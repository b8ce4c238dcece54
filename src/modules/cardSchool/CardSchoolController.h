#pragma once

#include "core/Controller.h"
#include "modules/cardSchool/CardSchoolModel.h"
#include "modules/cardSchool/CardSchoolView.h"
#include "modules/cardSet/CardSetModel.h"

namespace game {

/// Loads the academy each time it is shown, and has the deck loaded anew that its cards go to.
class CardSchoolController : public ControllerOf<CardSchoolView, CardSchoolModel> {
protected:
    void initialize() override;

private:
    void watchDeck(CardSetModel& deck);
};

}
