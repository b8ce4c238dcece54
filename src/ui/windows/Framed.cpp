/*
 * Keeps one background behind the content and stretches it to the area's size.
 */
#include "ui/windows/Framed.h"

namespace game {

void Framed::setBackground(Ref<DisplayObject> background) {
    if (_background == background)
        return;
    if (_background)
        _background->removeFromParent(true);
    _background = std::move(background);
    if (_background)
        addChildAt(_background, 0);
    // Makes draw size the new background even if the area itself has not changed.
    invalidate(Invalid::Styles);
}

void Framed::draw() {
    if (_background && (isInvalid(Invalid::Size) || isInvalid(Invalid::Styles)))
        _background->setSize(width(), height());
}

}
