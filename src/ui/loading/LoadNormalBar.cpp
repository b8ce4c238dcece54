/*
 * Puts a spinner over the game as a pop-up, at most once at a time, and takes it away on `hide` or
 * when a one-shot timer runs out.
 */
#include "ui/loading/LoadNormalBar.h"

#include "core/CustomPopUpManager.h"
#include "ui/loading/Spinner.h"

namespace game {

LoadNormalBar::LoadNormalBar() : _closeTimer(make<Timer>(Callback<>(this, &LoadNormalBar::hide), 20000, 1)) {}

void LoadNormalBar::initialize() {
    setSize(92, 92);
    addChild(createSpinner());
}

void LoadNormalBar::show() {
    if (CustomPopUpManager::isPopUp(this))
        return;
    CustomPopUpManager::addPopUp(this, nullptr, true);
    _closeTimer->restart();
}

void LoadNormalBar::hide() {
    removeFromParent();
}

void LoadNormalBar::onRemovedFromStage() {
    Control::onRemovedFromStage();
    // Stopped here and not in `hide`, so that a removal by other hands ends the countdown too.
    _closeTimer->stop();
}

}
