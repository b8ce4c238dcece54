/*
 * Builds the window around a pop-up's frame and takes its size from that; Window::initialize is
 * not run, so closeButton() and background() stay null here.
 */
#include "ui/windows/SmallWindow.h"

#include "ui/controls/Parts.h"
#include "ui/windows/Popup.h"

namespace game {

void SmallWindow::initialize() {
    const auto frame = make<Popup>(Popup::POPUP_TWO);
    frame->setIsHasCloseButton(false);
    addChild(frame);
    setSize(frame->width(), frame->height());
    const Ref<CustomButton> close = putCloseButton(*this, {this, &SmallWindow::onClose});
    close->setPosition(width() - close->width() - 8, 6);
    if (_title.empty())
        return;
    putCenteredPicture(*this, "title/" + _title, "modulesUI", 10);
}

}
