/*
 * Draws the loading screen with its state text, progress bar, pack count and tip. The setters
 * store a value and mark the data invalid; draw then writes the stored values into the controls.
 * Positions are counted from the lower edge, so a taller screen gains room at the top.
 */
#include "modules/downloadRes/DownloadResView.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "ui/loading/LoadingPicture.h"

namespace game {

namespace {

constexpr double barWidth = 690;
constexpr double barHeight = 30;
constexpr double tipMargin = 20;
/// The texts and the bar keep their distances from the lower edge of a screen this high.
constexpr double designHeight = 640;

}

void DownloadResView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    addChild(make<Quad>(width(), height(), 0x000000));
    addLoadingPicture(*this);

    // On a screen 768 high this is 128, which puts the bar at 651, and it stays 117 above the
    // lower edge as on one 640 high.
    const double lower = height() - designHeight;
    _progressBar = make<ProgressBar>();
    _progressBar->setSize(barWidth, barHeight);
    _progressBar->setPosition((width() - barWidth) / 2, lower + 523);
    addChild(_progressBar);

    _clblState = addLabel(CustomLabel::FONT24, lower + 480);
    _clblAssetsNum = addLabel(CustomLabel::FONT24, lower + 558);
    _lblTips = addLabel({}, lower + 593);
    _lblTips->setX(tipMargin);
    // The width is fixed, so the tip is centred by its text alignment and can wrap, unlike the two
    // labels that showCentered moves.
    _lblTips->setWidth(width() - 2 * tipMargin);
    _lblTips->setWordWrap(true);
}

Ref<CustomLabel> DownloadResView::addLabel(const std::string& style, double y) {
    auto label = make<CustomLabel>(style);
    label->setY(y);
    addChild(label);
    return label;
}

// The label must be validated before its width is read, or the old text's width would decide the
// position.
void DownloadResView::showCentered(CustomLabel& label, const std::string& text) {
    label.setText(text);
    label.validate();
    label.setX((width() - label.width()) / 2);
}

void DownloadResView::draw() {
    _progressBar->setValue(_progress);
    showCentered(*_clblState, _state);
    showCentered(*_clblAssetsNum, _assetsNum);
    showTip();
}

void DownloadResView::showTip() {
    _lblTips->setText(_tips);
    // The lowest screens have room for one large line, or for two small ones.
    for (const int size : {30, 20}) {
        // Size 30 is kept if the tip fits on one line. Otherwise 20 is set and stays, even if the
        // tip still wraps.
        _lblTips->setTextFormat(size, 0xFFFFFF, {.align = TextAlign::Center});
        _lblTips->validate();
        if (_lblTips->lineCount() <= 1)
            break;
    }
}

void DownloadResView::setStateLabel(const std::string& text) {
    _state = text;
    invalidate(Invalid::Data);
}

void DownloadResView::setProgress(double ratio) {
    _progress = ratio;
    invalidate(Invalid::Data);
}

void DownloadResView::setAssetsNumData(const std::string& text) {
    _assetsNum = text;
    invalidate(Invalid::Data);
}

void DownloadResView::setTips(const std::string& text) {
    _tips = text;
    invalidate(Invalid::Data);
}

}
