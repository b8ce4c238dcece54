#include "ui/loading/LoadingBar.h"

#include "core/GameConfig.h"
#include "engine/controls/ImageLoader.h"

namespace game {

namespace {

constexpr double progressWidth = 250;
constexpr double progressHeight = 30;

Ref<ProgressBar> addProgress(Control& owner, double y) {
    auto progress = make<ProgressBar>();
    progress->setSize(progressWidth, progressHeight);
    progress->setPosition((owner.width() - progressWidth) / 2, y);
    owner.addChild(progress);
    return progress;
}

void showCentered(Label& label, const std::string& text, const Control& owner) {
    label.setText(text);
    label.validate();
    label.setX((owner.width() - label.width()) / 2);
}

/// Stores a share of the whole; true when it has changed.
bool store(double& ratio, double value) {
    value = std::clamp(value, 0.0, 1.0);
    return std::exchange(ratio, value) != value;
}

}

void LoadingBar::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    const auto picture = make<ImageLoader>();
    picture->setKeepAspect(false);
    picture->setSource(ResourceManager::getResourcePath("loading-girl.jpg"));
    picture->setSize(1024, 692);
    picture->setPosition((width() - 1024) / 2, (height() - 692) / 2);
    addChild(picture);

    _progress = addProgress(*this, picture->y() + 550);
    _percent = make<CustomLabel>();
    _percent->setTextFormat(20, 0x000000);
    _percent->setWidth(60);
    _percent->setPosition(_progress->x() + (progressWidth - 60) / 2 + 15, _progress->y() + 4);
    addChild(_percent);

    _tipLabel = make<CustomLabel>();
    _tipLabel->setWidth(800);
    _tipLabel->setWordWrap(true);
    _tipLabel->setTextFormat(30, 0xFFFFFF, {.bold = false, .align = TextAlign::Center});
    _tipLabel->setY(_progress->y() + 40);
    addChild(_tipLabel);
}

void LoadingBar::setRatio(double ratio) {
    if (store(_ratio, ratio))
        invalidate(Invalid::Data);
}

void LoadingBar::setTips(const std::string& tips) {
    if (_tips == tips)
        return;
    _tips = tips;
    invalidate(Invalid::Data);
}

void LoadingBar::draw() {
    _progress->setValue(_ratio);
    _percent->setText(std::to_string(static_cast<int>(_ratio * 100)) + "%");
    showCentered(*_tipLabel, _tips, *this);
}

void LoadingAlert::initialize() {
    setSize(300, 120);
    _progress = addProgress(*this, (120 - progressHeight) / 2);
    _tipLabel = make<Label>();
    _tipLabel->setY(_progress->y() + 35);
    addChild(_tipLabel);
}

void LoadingAlert::setRatio(double ratio) {
    if (store(_ratio, ratio))
        invalidate(Invalid::Data);
}

void LoadingAlert::setTips(const std::string& tips) {
    if (_tips == tips)
        return;
    _tips = tips;
    invalidate(Invalid::Data);
}

void LoadingAlert::draw() {
    BaseAlert::draw();
    _progress->setValue(_ratio);
    showCentered(*_tipLabel, _tips, *this);
}

}
