#pragma once

#include "modules/loginRaward/LoginRawardNewWin.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Window.h"

namespace game {

/// Event: "giveLoginRawardRequest" with {day}.
class LoginRawardView : public Window {
public:
    LoginRawardView() : Window("loginRewards") {}

    void setLoginRawardData(const LoginWeek& week);
    /// What can be done about a day, from 0 on.
    void showFlag(std::size_t day, std::int32_t flag) { _week->showFlag(day, flag); }

protected:
    void initialize() override;

private:
    const Ref<LoginRawardNewWin> _week = make<LoginRawardNewWin>();
    Ref<CustomLabel> _lblDesc;
};

}
