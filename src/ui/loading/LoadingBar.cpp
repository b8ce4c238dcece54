/*
 * Lays out two progress displays on the same base, one filling the screen and one in an alert box.
 * Each `initialize` must add both the bar and the tip, since `draw` uses them without a check.
 * `setRatio` and `setTips` only store a changed value and invalidate; `draw` then writes it into
 * the controls.
 */
#include "ui/loading/LoadingBar.h"

#include "core/GameConfig.h"
#include "engine/render/OutlineFilter.h"
#include "ui/loading/LoadingPicture.h"

namespace game {

template <class Box>
void Progressing<Box>::addProgress(double y) {
    _progress = make<ProgressBar>();
    _progress->setSize(progressWidth, progressHeight);
    _progress->setPosition((this->width() - progressWidth) / 2, y);
    this->addChild(_progress);
}

template <class Box>
void Progressing<Box>::addTip(Ref<Label> label) {
    _tipLabel = std::move(label);
    this->addChild(_tipLabel);
}

template <class Box>
void Progressing<Box>::draw() {
    Box::draw();
    _progress->setValue(_ratio);
    _tipLabel->setText(_tips);
    // Centring needs the width of the new text, which is known only after validating.
    _tipLabel->validate();
    _tipLabel->setX((this->width() - _tipLabel->width()) / 2);
}

// The member templates are defined in this file, so each box type they are used with has to be
// instantiated here.
template class Progressing<Control>;
template class Progressing<BaseAlert>;

void LoadingBar::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    addLoadingPicture(*this);
    // What is written on it stays at its dark foot, as during the update.
    const double y = height() - 116;
    // Must come before `progressX`, which reads the bar.
    addProgress(y);
    _percent = make<CustomLabel>();
    _percent->setTextFormat(20, 0x000000);
    _percent->setFilter(make<OutlineFilter>(1.5, 0xFFFFFF));
    _percent->setWidth(60);
    _percent->setPosition(progressX() + (progressWidth - 60) / 2 + 15, y + 4);
    addChild(_percent);

    const auto tip = make<CustomLabel>();
    tip->setWidth(800);
    tip->setWordWrap(true);
    tip->setTextFormat(30, 0xFFFFFF, {.bold = false, .align = TextAlign::Center});
    tip->setY(y + 40);
    addTip(tip);
}

void LoadingBar::draw() {
    Progressing::draw();
    // The cast cuts off the fraction, so 0.999 shows 99%.
    _percent->setText(std::to_string(static_cast<int>(ratio() * 100)) + "%");
}

void LoadingAlert::initialize() {
    setSize(300, 120);
    // (120 - 30) / 2 puts the bar at 45 and the tip at 80.
    const double y = (height() - progressHeight) / 2;
    addProgress(y);
    const auto tip = make<Label>();
    tip->setY(y + 35);
    addTip(tip);
}

}
