/*
 * Makes a cell pulse between alpha 0.5 and 0.2 until stopFade takes the tween out of the update
 * manager and restores 0.5, which dispose also relies on.
 */
#include "modules/battle/field/BattleQuad.h"

#include "core/UpdateManager.h"

namespace game {

void BattleQuad::startFade() {
    if (!_tween)
        _tween = make<Tween>(Ref(this), 0.5);
    setAlpha(0.5);
    _tween->reset(this, 0.5);
    _tween->animate(property::alpha, 0.2)->setRepeatCount(0)->setReverse(true);
    UpdateManager::instance().add(_tween);
}

void BattleQuad::stopFade() {
    if (_tween)
        UpdateManager::instance().remove(_tween);
    setAlpha(0.5);
}

void BattleQuad::dispose() {
    stopFade();
    Quad::dispose();
}

}
