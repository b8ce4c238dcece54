#include "ui/windows/FullWindow.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "ui/controls/Parts.h"

namespace game {

void FullWindow::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    _background = make<Image>(getTexture("full-window-bg", "windows"));
    _background->setSize(1136, 768);
    // On a smaller stage the picture's edges lie outside, so that its middle always fits the content.
    const Point corner{(width() - 1136) / 2, (height() - 768) / 2};
    _background->setPosition(corner.x, corner.y);
    addChildAt(_background, 0);
    if (!_hasButton)
        return;
    _closeButton = putCloseButton(*this, {this, &FullWindow::onClose});
    _closeButton->setMinTouchSize(100, 60);
    _closeButton->setPosition(corner.x + 974, corner.y + 72);
}

}
