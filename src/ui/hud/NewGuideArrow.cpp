/*
 * Moves the body to and fro with one tween that is reused for each start and repeats until
 * stopped.
 */
#include "ui/hud/NewGuideArrow.h"

#include "core/UpdateManager.h"

namespace game {

void NewGuideArrow::play() {
    // Brings the body back to its origin, so that the new swing does not start from midway.
    stop();
    _tween->reset(_body.get(), 0.6);
    _tween->animate(property::x, _retreat.x)->animate(property::y, _retreat.y)->setRepeatCount(0)->setReverse(true);
    UpdateManager::instance().ornaments().add(_tween);
}

void NewGuideArrow::stop() {
    UpdateManager::instance().ornaments().remove(_tween);
    _body->setPosition(0, 0);
}

}
