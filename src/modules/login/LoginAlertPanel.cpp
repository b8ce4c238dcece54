/*
 * Shows a spinner and a message while a login is pending. addTip() opens the panel and starts the
 * time limit, and removeTip() ends both. When the limit runs out, the panel is removed before the
 * error is shown.
 */
#include "modules/login/LoginAlertPanel.h"

#include "core/CustomPopUpManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/loading/Spinner.h"

namespace game {

namespace {

constexpr Rectangle panel{0, 0, 750, 120};
constexpr double textWidth = 550;
constexpr double longestWait = 15000;

}

LoginAlertPanel::LoginAlertPanel() : BaseAlert(ALERT_TWO) {
    _limit = make<Timer>(Callback<>(this, &LoginAlertPanel::connectError), longestWait, 1);
}

void LoginAlertPanel::initialize() {
    setSize(panel.width, panel.height);
    const Ref<LoopingClip> spinner = createSpinner();
    centerIn(*spinner, {30, 0, 100, panel.height});
    addChild(spinner);
    _label = make<CustomLabel>(CustomLabel::FONT24);
    _label->setWidth(textWidth);
    _label->setWordWrap(true);
    _label->setX(150);
    addChild(_label);
}

void LoginAlertPanel::addTip(const char* textKey) {
    // A repeated call changes neither text nor timer, so it cannot prolong the wait.
    if (CustomPopUpManager::isPopUp(this))
        return;
    // Comes before the text is set, because the label is made in initialize().
    CustomPopUpManager::addPopUp(this, nullptr, true);
    _label->setText(text(textKey));
    // The height depends on how the text wraps, so the label is laid out before it is centred.
    _label->validate();
    _label->setY(centered(panel.height, _label->height()));
    _limit->restart();
}

void LoginAlertPanel::removeTip() {
    _limit->stop();
    removeFromParent();
}

void LoginAlertPanel::connectError() {
    removeTip();
    CustomAlert::show(text("login_connectError"));
}

void LoginAlertPanel::dispose() {
    // Stops the timer, whose callback points to this panel.
    removeTip();
    BaseAlert::dispose();
}

}
