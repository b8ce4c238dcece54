/*
 * Runs an endless fading tween only while the blink is on and its object is on stage. `setOn` and
 * both stage events lead to `update`, which decides afresh from the current state.
 */
#include "ui/effects/Blink.h"

#include "core/UpdateManager.h"

namespace game {

Blink::Blink(const Ref<DisplayObject>& object, double seconds) : _object(object), _tween(make<Tween>(object, seconds)) {
    _tween->animate(property::alpha, 0)->setRepeatCount(0)->setReverse(true);
    object->addEventListener("addedToStage", this, &Blink::update);
    object->addEventListener("removedFromStage", this, &Blink::update);
}

void Blink::setOn(bool on) {
    if (_isOn == on)
        return;
    _isOn = on;
    update();
}

void Blink::update() {
    if (_isOn && _object && _object->isOnStage())
        return UpdateManager::instance().ornaments().add(_tween);
    UpdateManager::instance().ornaments().remove(_tween);
    // A tween stopped midway would leave the object half faded. The object is held weakly and may
    // be gone.
    if (_object)
        _object->setAlpha(1);
}

}
