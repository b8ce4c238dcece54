/*
 * Blocks the game with a pop-up that starts fully transparent and turns visible later. `show`
 * starts three timers: one makes the box appear, one adds dots to the text, one closes the box.
 * Leaving the stage stops all three and clears the texts, whoever removed the box.
 */
#include "ui/loading/LoadServiceBar.h"

#include "core/CustomPopUpManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/loading/Spinner.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

constexpr double boxHeight = 120;
constexpr int mostDots = 5;
/// Most answers come sooner; a box that flashes for them would only unsettle.
constexpr double unseenMilliseconds = 400;

bool isToast(const Ref<DisplayObject>& popUp) {
    const auto* const alert = dynamic_cast<CustomAlert*>(popUp.get());
    return alert && alert->isToast();
}

/// The server has said something, or given something. What is asked for after that can wait.
bool isPlayerReading() {
    return RewardListTip::shown() || std::ranges::any_of(CustomPopUpManager::stage()->children(), isToast);
}

}

LoadServiceBar::LoadServiceBar() : BaseAlert(ALERT_TWO) {
    _dotTimer = make<Timer>(Callback<>(this, &LoadServiceBar::addDot), 500);
    _closeTimer = make<Timer>(Callback<>(this, &LoadServiceBar::hide), 20000, 1);
    _appearTimer = make<Timer>(Callback<>(this, &LoadServiceBar::appear), unseenMilliseconds);
}

void LoadServiceBar::initialize() {
    setSize(500, boxHeight);
    const Ref<LoopingClip> spinner = createSpinner();
    spinner->setPosition(50, centered(boxHeight, spinner->height()));
    addChild(spinner);
    _label = make<CustomLabel>(CustomLabel::FONT32);
    _label->setX(210);
    addChild(_label);
}

void LoadServiceBar::show(const std::string& tip) {
    // A second `show` while the box is up only changes the text; the 20 seconds still count from
    // the first.
    if (!CustomPopUpManager::isPopUp(this)) {
        CustomPopUpManager::addPopUp(this, nullptr, true);
        // Touches are held back from the first moment on.
        setAlpha(0);
        _appearTimer->restart();
        _dotTimer->restart();
        _closeTimer->restart();
    }
    _tips = _tempTips = tip.empty() ? text("lianjiezhong") : tip;
    showText(_tips);
}

void LoadServiceBar::appear() {
    // The timer is stopped only once the box is seen. While a toast or a reward list is up, the
    // next tick 400 milliseconds later tries again.
    if (isPlayerReading())
        return;
    _appearTimer->stop();
    setAlpha(1);
}

void LoadServiceBar::showText(const std::string& text) {
    _label->setText(text);
    // Validated first, so that the height below belongs to the new text.
    _label->validate();
    _label->setY(centered(boxHeight, _label->height()));
}

void LoadServiceBar::addDot() {
    // Both lines test the old count, so the text must change before the count does. From "Wait"
    // and 0, five ticks lead to "Wait....." and 5; the sixth goes back to "Wait" and 0.
    _tempTips = _tipsCount < mostDots ? _tempTips + "." : _tips;
    _tipsCount = _tipsCount < mostDots ? _tipsCount + 1 : 0;
    showText(_tempTips);
}

void LoadServiceBar::hide() {
    removeFromParent();
}

void LoadServiceBar::onRemovedFromStage() {
    BaseAlert::onRemovedFromStage();
    _closeTimer->stop();
    _dotTimer->stop();
    _appearTimer->stop();
    _tips = _tempTips = {};
    _label->setText({});
}

}
