/*
 * Declares the controller that joins the window of events to its model.
 */
#pragma once

#include "core/Controller.h"
#include "modules/activities/ActivitiesModel.h"
#include "modules/activities/ActivitiesView.h"

namespace game {

class ActivitiesController : public ControllerOf<ActivitiesView, ActivitiesModel> {
protected:
    void initialize() override;
};

}
