/*
 * Plays a one-shot flight: the star swells and shrinks back, glides to its target while it fades,
 * takes itself off its parent and then reports the landing.
 */
#include "modules/map/chapter/StarMoveTween.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"

namespace game {

StarMoveTween::StarMoveTween() : Image(getTexture("map/light-star", "modulesUI")) {
    setPivot(width() / 2, height() / 2);
    setTouchable(false);
}

void StarMoveTween::play(Point target, Callback<> onLanded) {
    const auto flight = make<Tween>(this, 0.35, transition::easeInOut);
    flight->animate(property::x, target.x)->animate(property::y, target.y)->animate(property::alpha, 0.0);
    flight->onComplete({this, [this, onLanded = std::move(onLanded)] {
                            // Leaving the parent may drop the last reference, so this one holds
                            // the star until the callback has run.
                            const Ref<StarMoveTween> keepAlive(this);
                            removeFromParent(true);
                            onLanded();
                        }});
    const auto swell = make<Tween>(this, 0.25);
    swell->animate(property::scale, 2.0)->setRepeatCount(2)->setReverse(true)->setNext(flight);
    // The swell alone is added here; the flight follows it as its next tween.
    UpdateManager::instance().add(swell);
}

}
