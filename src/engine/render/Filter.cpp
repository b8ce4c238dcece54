/*
 * Passes a filter's redraw request to its owner, if any.
 */
#include "engine/render/Filter.h"

#include "engine/display/DisplayObject.h"

namespace engine {

void Filter::requestRedraw() {
    if (_owner)
        _owner->requestRedraw();
}

}
