/*
 * Links the view of the login rewards with the model that asks the server for them.
 */
#pragma once

#include "core/Controller.h"
#include "modules/loginRaward/LoginRawardModel.h"
#include "modules/loginRaward/LoginRawardView.h"

namespace game {

class LoginRawardController : public ControllerOf<LoginRawardView, LoginRawardModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onRefused(ServerModel::RequestEnd& refused);
};

}
