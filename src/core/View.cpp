/*
 * Cuts the links to model and owner, then leaves the screen before the base class disposes the
 * rest.
 */
#include "core/View.h"

namespace game {

void View::dispose() {
    _owner = nullptr;
    _model = nullptr;
    removeFromParent();
    Control::dispose();
}

}
