#pragma once

#include "modules/loginRaward/LoginRawardVo.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openLoginRawardService"; "giveLoginRawardService" with {day}, from 1 on, collects a day's rewards.
///
/// Events: "openLoginRawardResult" when the week is known anew.
class LoginRawardModel : public ServerModel {
public:
    void initialize() override;
    const LoginWeek& week() const { return _week; }

private:
    void onWeek(const Value& reply);
    void onCollected(const Ref<ActionResult>& reply, const Value& sent);

    LoginWeek _week;
};

}
