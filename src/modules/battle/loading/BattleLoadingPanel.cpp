/*
 * Draws a black cover with a loading picture, a progress bar and a tip. Progress goes straight to
 * the bar, while a new tip is only stored and marked, and draw later lays out the label and the
 * picture beside it.
 */
#include "modules/battle/loading/BattleLoadingPanel.h"

#include "core/GameConfig.h"
#include "core/SharedObjects.h"
#include "engine/app/Pictures.h"
#include "ui/controls/Parts.h"
#include "ui/loading/LoadingPicture.h"

namespace game {

BattleLoadingPanel& BattleLoadingPanel::instance() {
    return SharedObjects::get<BattleLoadingPanel>();
}

void BattleLoadingPanel::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    put(*this, make<Quad>(width(), height(), 0x000000), 0, 0);
    addLoadingPicture(*this);
    addChild(_loadingAlert);
    _loadingAlert->setPosition((width() - _loadingAlert->width()) / 2, (height() - _loadingAlert->height()) / 2 + 120);
    _imgTip = put(*this, make<Image>(loadPicture(ResourceManager::getResourcePath("loading-tips.png"))), 0, 0);
    _lblTip = make<CustomLabel>(CustomLabel::FONT24);
    _lblTip->setWordWrap(true);
    _lblTip->setMaxSize(800, height());
    addChild(_lblTip);
}

void BattleLoadingPanel::setData(const std::string& tip) {
    // The exchange returns the old tip, so an unchanged one costs no new layout.
    if (std::exchange(_data, tip) != tip)
        invalidate(Invalid::Data);
}

void BattleLoadingPanel::setRatio(double ratio) {
    _loadingAlert->setRatio(ratio);
    // The cast cuts the fraction off: 0.999 shows as 99.
    _loadingAlert->setTips(text("battle-jiazai", static_cast<int>(ratio * 100)));
}

void BattleLoadingPanel::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    _lblTip->setText(_data);
    // Both positions below rest on the label's measured size. A label 400 wide on a panel 960 wide
    // starts at 360, and a picture 60 wide then starts at 300, its bottom level with the label's.
    _lblTip->validate();
    _lblTip->setPosition((width() - _lblTip->width()) / 2 + 80, (height() - _lblTip->height()) / 2 + 250);
    _imgTip->setPosition(_lblTip->x() - _imgTip->width(), _lblTip->y() + _lblTip->height() - _imgTip->height());
}

}
