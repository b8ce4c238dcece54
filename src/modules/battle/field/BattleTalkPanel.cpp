/*
 * Shows a message in a bubble fitted to its text and hides it after three seconds. setData sets
 * the text, makes the bubble visible and starts the timer; draw later measures the text and fits
 * background and arrow around it.
 */
#include "modules/battle/field/BattleTalkPanel.h"

namespace game {

namespace {

constexpr double secondsShown = 3;
constexpr double margin = 12;

Ref<Texture> picture(const char* name) {
    return getTexture(name, "battle");
}

}

BattleTalkPanel::BattleTalkPanel(int direction)
    : _direction(direction), _imgBg(make<SlicedImage>(SlicedTexture::grid(picture("talk-bg"), {12, 12, 45, 25}))),
      _imgArrow(make<Image>(picture("talk-arrow"))), _delayCall(make<DelayedCall>(Callback<>(), secondsShown)) {
    setTouchable(false);
    addChild(_imgBg);
    _imgArrow->setScaleX(direction);
    addChild(_imgArrow);
    _lblContent->setTextFormat(20, 0x000000);
    _lblContent->setWordWrap(true);
    _lblContent->setMaxSize(250, std::numeric_limits<double>::infinity());
    _lblContent->setPosition(margin, margin);
    addChild(_lblContent);
}

void BattleTalkPanel::setData(const std::string& message) {
    _lblContent->setText(message);
    invalidate(Invalid::Data);
    setVisible(true);
    // The one delayed call is reset for each message, so an earlier message's time cannot hide a
    // later one too soon.
    _delayCall->reset({this, [this] { setVisible(false); }}, secondsShown);
    UpdateManager::instance().add(_delayCall);
}

void BattleTalkPanel::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    _lblContent->validate();
    // A text of 100 by 20 gets a background of 125 by 45. The arrow then sits at y 39, overlapping
    // the lower edge by 6, and at x 20 or 105.
    _imgBg->setSize(_lblContent->width() + 2 * margin + 1, _lblContent->height() + 2 * margin + 1);
    _imgArrow->setPosition(_direction == DIR_LEFT ? 20 : _imgBg->width() - 20, _imgBg->height() - 6);
    setMeasuredSize(_imgBg->width(), _imgArrow->y() + _imgArrow->height());
}

void BattleTalkPanel::dispose() {
    // The pending call's lambda uses this panel, so it must not fire after disposal.
    UpdateManager::instance().remove(_delayCall);
    Control::dispose();
}

}
