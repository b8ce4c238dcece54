#pragma once

#include "engine/lists/List.h"
#include "modules/loginRaward/LoginRawardVo.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/Panel.h"

namespace game {

/// Seven days side by side, each with its rewards and a button. A day that is being collected reads so at once.
///
/// Event: "giveLoginRaward" with {day}, from 1 on.
class LoginRawardNewWin : public Panel {
public:
    LoginRawardNewWin() { setSize(910, 534); }

    void setData(const LoginWeek& week);
    void showFlag(std::size_t day, std::int32_t flag);

protected:
    void initialize() override;

private:
    struct Column {
        Ref<Image> title;
        Ref<List> rewards;
        Ref<CustomButton> button;
    };
    void addColumn(std::size_t day);
    void collect(std::size_t day);

    std::array<Column, 7> _columns;
};

}
