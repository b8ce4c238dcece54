/*
 * Places the mine panel in its window and sends its two events on under the same names.
 */
#include "modules/amining/AminingView.h"

#include "ui/controls/Parts.h"

namespace game {

void AminingView::initialize() {
    SmallWindow::initialize();
    put(*this, minePanel, 15, 65);
    for (const char* event : {"mineEvent", "tenMineEvent"})
        minePanel->addEventListener(event, this, [this, event] { dispatchEventWith(event); });
}

}
