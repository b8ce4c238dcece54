/*
 * Sends copies of pictures to one point in waves. launch notes textures and places once, so the
 * originals may change afterwards; a repeated call then sends the waves, and each copy removes
 * itself on arrival.
 */
#include "modules/pet/parts/PetFlight.h"

#include "core/UpdateManager.h"

namespace game {

void PetFlight::launch(const std::vector<Ref<Image>>& pictures, Point destination, int waves, Callback<> onLaunched) {
    _starts.clear();
    for (const Ref<Image>& picture : pictures)
        _starts.push_back({picture->texture(), picture->boundsIn(this)});
    _destination = destination;
    _onLaunched = std::move(onLaunched);
    _waves = waves;
    _alpha = 1;
    // One call more than there are waves: of four calls for 3 waves, the last only reports that
    // all have left.
    UpdateManager::instance().repeatCall({this, &PetFlight::sendWave}, 0.03, waves + 1);
}

void PetFlight::sendWave() {
    // The member is emptied before the callback runs, so a callback that launches again does not
    // lose its new one.
    if (_waves == 0)
        return std::exchange(_onLaunched, {})();
    --_waves;
    for (const Start& start : _starts)
        if (_alpha > 0)
            send(start);
}

void PetFlight::send(const Start& start) {
    constexpr double fainter = 0.2;
    const auto picture = make<Image>(start.picture);
    picture->setSize(start.area.width, start.area.height);
    picture->setPosition(start.area.x, start.area.y);
    picture->setAlpha(_alpha);
    // Each copy costs 0.2, not each wave: 1, 0.8, 0.6 and so on, so nothing visible is left after
    // five.
    _alpha = std::max(0.0, _alpha - fainter);
    addChild(picture);
    const auto flight = make<Tween>(picture, 0.5);
    flight->animate(property::x, _destination.x - start.area.width / 2)
        ->animate(property::y, _destination.y - start.area.height / 2)
        ->animate(property::alpha, 0);
    flight->onComplete({this, [this, picture = picture.get()] {
                            // Removed first, because isFlying counts the children.
                            picture->removeFromParent();
                            if (!isFlying())
                                dispatchEventWith("landed");
                        }});
    UpdateManager::instance().add(flight);
}

}
