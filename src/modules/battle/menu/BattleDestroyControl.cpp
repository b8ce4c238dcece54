/*
 * Shows a plate with a moving shovel and turns a finished touch into "Tap"; taking the control
 * away is left to its user.
 */
#include "modules/battle/menu/BattleDestroyControl.h"

#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

BattleDestroyControl::BattleDestroyControl() {
    setSize(170, 45);
    setQuickHitArea(true);
    putPicture(*this, "release-destroy", "battle");
    const Ref<Image> shovel = putPicture(*this, "shovel", "battle", 4, 2);
    _digging = make<Tween>(shovel, 0.3);
    _digging->animate(property::y, -7)->setReverse(true)->setRepeatCount(0);
    UpdateManager::instance().ornaments().add(_digging);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.getTouch(this, TouchPhase::Ended))
            dispatchEventWith("Tap");
    });
}

void BattleDestroyControl::dispose() {
    // The ornaments hold the tween apart from the display list, so without this it would go on
    // moving the shovel.
    UpdateManager::instance().ornaments().remove(_digging);
    Control::dispose();
}

}
