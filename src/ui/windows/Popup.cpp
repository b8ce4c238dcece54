/*
 * Gives framed pop-ups their close button, keeps it in the upper right corner and offers a common
 * way to leave.
 */
#include "ui/windows/Popup.h"

#include "ui/controls/Parts.h"

namespace game {

void Popup::initialize() {
    if (!_isHasCloseButton)
        return;
    _closeButton = putCloseButton(*this, {this, &Popup::onClose});
}

void Popup::setIsHasCloseButton(bool hasCloseButton) {
    _isHasCloseButton = hasCloseButton;
    if (_closeButton)
        _closeButton->setVisible(hasCloseButton);
}

bool Popup::leave() {
    // Only a button that was made and then hidden holds the player. A pop-up that never had one
    // can still be left.
    if (_closeButton && !_isHasCloseButton)
        return false;
    onClose();
    return true;
}

void Popup::placeAnswers(CustomButton& left, CustomButton& right, double margin, double bottom, double buttonWidth) {
    if (buttonWidth > 0) {
        left.setWidth(buttonWidth);
        right.setWidth(buttonWidth);
    }
    left.setPosition(margin, height() - bottom - left.height());
    right.setPosition(width() - margin - right.width(), left.y());
}

void Popup::draw() {
    Framed::draw();
    if (!_closeButton || !isInvalid(Invalid::Size))
        return;
    // The button's width is needed to place it from the right edge.
    _closeButton->validate();
    _closeButton->setPosition(width() - _closeButton->width() - 6, 6);
}

}
