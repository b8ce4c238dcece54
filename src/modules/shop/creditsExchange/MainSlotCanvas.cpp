/*
 * Plays a draw as a chain in which the end of each step starts the next: the lever goes down, the
 * reel runs, the light blinks, and "EndSolt" is raised. Touching the lever moves nothing by
 * itself; it raises "StartExchange", and the owner calls play once the card is known. reset can
 * break the chain at any step and also clears up at its end.
 */
#include "modules/shop/creditsExchange/MainSlotCanvas.h"

#include "core/ResourceManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

void MainSlotCanvas::initialize() {
    const Ref<Image> frame = putPicture(*this, "shop/slot-bg", "modulesUI2");
    put(*this, _reel, (frame->width() - _reel->width()) / 2, 125);
    _light = putPicture(*this, "shop/slot-light", "modulesUI2");
    _light->setVisible(false);

    _lever = put(*this, make<FrameClip>(ResourceManager::instance().getTextures("shop/hand", "modulesUI2"), 8),
                 frame->width() - 22, 125);
    // It must come to an end, since "complete" is what starts the reel.
    _lever->setLoop(false);
    _lever->setTouchable(false);
    _lever->addEventListener("complete", this, &MainSlotCanvas::onLeverDown);
    // Unseen, but it takes the touches in place of the lever's picture, over an area of 60 by 150.
    _quadStick->setAlpha(0);
    _quadStick->setName("lever");
    put(*this, _quadStick, 265, 120);
    _quadStick->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        // Only letting go counts, so pressing and moving do not ask for a draw.
        if (event.touch.phase == TouchPhase::Ended)
            dispatchEventWith("StartExchange");
    });
    addEventListener("removedFromStage", this, [this] {
        if (_sound)
            _sound->stop();
    });
}

void MainSlotCanvas::play(const std::vector<int>& cards, int drawn) {
    // Clears what an earlier draw left before the reel is filled.
    reset();
    _reel->fillCardData(cards, drawn);
    _sound = SoundManager::playEffect("tearPackage");
    _lever->play();
    UpdateManager::instance().add(_lever);
}

void MainSlotCanvas::onLeverDown() {
    UpdateManager::instance().remove(_lever);
    _lever->stop();
    _reel->addEventListener("EndSolt", this, &MainSlotCanvas::blink);
    _reel->startSolt();
}

void MainSlotCanvas::blink() {
    // Ten fades of 0.1 each, so the blinking takes a short moment next to the reel's run of 8.5.
    constexpr int fades = 10;
    _light->setVisible(true);
    _light->setAlpha(1);
    _blinking = make<Tween>(_light, 0.1);
    _blinking->animate(property::alpha, 0)->setRepeatCount(fades)->setReverse(true);
    const auto end = [this] {
        // The machine is at rest and the reel empty before the listeners hear of the end.
        reset();
        dispatchEventWith("EndSolt");
    };
    _blinking->onComplete({this, end});
    UpdateManager::instance().add(_blinking);
}

// Needs initialize to have run, which makes the lever and the light. It raises no "EndSolt", so
// whoever breaks off a draw has to finish it, as CreditsExchangeView::removeAll does. The sound is
// left alone.
void MainSlotCanvas::reset() {
    UpdateManager::instance().remove(_blinking);
    UpdateManager::instance().remove(_lever);
    _lever->stop();
    _light->setVisible(false);
    _reel->resetAllCard();
}

}
