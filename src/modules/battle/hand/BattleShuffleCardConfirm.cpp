/*
 * Puts an offer to the player under a countdown that starts once, in `initialize`, and is not
 * restarted by a new offer. `setData` only marks the change and `draw` writes the text. Answers
 * and the end of the time leave as events.
 */
#include "modules/battle/hand/BattleShuffleCardConfirm.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int seconds = 10;

}

BattleShuffleCardConfirm::BattleShuffleCardConfirm() : BaseAlert(ALERT_TWO) {
    setSize(750, 150);
}

void BattleShuffleCardConfirm::initialize() {
    _lblTxt = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 35);
    _lblTime = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 95);
    const auto addButton = [this](const char* label, double offset, Callback<> onTap) {
        const auto button = putButton(*this, CustomButton::BLUE40, text(label), std::move(onTap));
        button->setName(label);
        button->setPosition(centered(width(), button->width()) + offset, 90);
        return button;
    };
    // Confirming leaves `_isOpen` true, so a further offer can follow in the time that is left.
    _btnOK = addButton("confirm", -100, {this, [this] { dispatchEventWith("Confirm"); }});
    addButton("cancel", 100, {this, [this] {
                                  _isOpen = false;
                                  dispatchEventWith("Cancel");
                              }});

    _timer = make<Timer>(Callback<>(this, &BattleShuffleCardConfirm::onTick), 1000, seconds);
    _timer->start();
    // Shows the full 10 at once instead of after the first second.
    onTick();
}

void BattleShuffleCardConfirm::setData(const Ref<BattleUserShuffle>& offer) {
    if (_data == offer)
        return;
    _data = offer;
    invalidate(Invalid::Data);
}

void BattleShuffleCardConfirm::draw() {
    BaseAlert::draw();
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    // Any `free_time` other than 0 picks the first text; at 0 the price in gold is named.
    _lblTxt->setText(_data->free_time != 0 ? text("battle-xipai", _data->free_time)
                                           : text("battle-huafei", _data->gold_consume));
    centerAcross(*_lblTxt, width());
}

void BattleShuffleCardConfirm::setOkEnabled(bool enabled) {
    // Before `initialize` there is no button, and the call has no effect.
    if (_btnOK)
        _btnOK->setEnabled(enabled);
}

void BattleShuffleCardConfirm::onTick() {
    // Three ticks leave 7; the tenth leaves 0 and ends the offer.
    const int left = seconds - _timer->currentCount();
    _lblTime->setText(std::to_string(left));
    centerAcross(*_lblTime, width());
    if (left > 0)
        return;
    _isOpen = false;
    dispatchEventWith("complete");
}

void BattleShuffleCardConfirm::dispose() {
    // The timer exists only after `initialize`, and its ticks must not reach a disposed dialog.
    if (_timer)
        _timer->stop();
    BaseAlert::dispose();
}

}
