/*
 * Passes a code that was entered in the view to the model's request as "activeNum". The reply is
 * dealt with in the model and does not come back to the view.
 */
#pragma once

#include "core/Controller.h"
#include "modules/activity/ActivityModel.h"
#include "modules/activity/ActivityView.h"

namespace game {

class ActivityController : public ControllerOf<ActivityView, ActivityModel> {
protected:
    void initialize() override {
        view()->addEventListener("exchangeActiveNumEvent", this, [this](const std::string& code) {
            model()->request("exchangeActiveNum", Value::dictionary({{"activeNum", code}}));
        });
    }
};

}
