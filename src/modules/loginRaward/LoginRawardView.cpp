/*
 * Frames the week's panel in a window and passes its event on under the window's own name. The
 * description below the panel stays hidden until setLoginRawardData brings a first week.
 */
#include "modules/loginRaward/LoginRawardView.h"

#include "ui/controls/Parts.h"

namespace game {

void LoginRawardView::initialize() {
    Window::initialize();
    put(*this, _week, 25, 66);
    _week->addEventListener("giveLoginRaward", this,
                            [this](Event&, const Value& day) { dispatchEventWith("giveLoginRawardRequest", day); });
    _lblDesc = putLabel(*this, {20, 0xFFCF6B, {.align = TextAlign::Center}}, text("loginRaward_Desc"), 25, 604, 910);
    _lblDesc->setVisible(false);
}

void LoginRawardView::setLoginRawardData(const LoginWeek& week) {
    _week->setData(week);
    _lblDesc->setVisible(week.isFirst);
}

}
