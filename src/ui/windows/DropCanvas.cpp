/*
 * Makes the canvas itself the hit where no child is, within its bounds.
 */
#include "ui/windows/DropCanvas.h"

namespace game {

DisplayObject* DropCanvas::hitTest(Point local) {
    if (DisplayObject* const hit = Canvas::hitTest(local))
        return hit;
    return isOpenAt(local) && Rectangle{0, 0, width(), height()}.contains(local) ? this : nullptr;
}

}
