/*
 * Places title and three columns, and gives all three the same standing record.
 */
#include "modules/arenaInfo/ArenaInfoView.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ArenaInfoView::initialize() {
    FullWindow::initialize();
    // The layout is made for 960 by 640 and centred in the window. The columns begin at 40, 292
    // and 544, each 12 after the last, and end at 920.
    const double left = centered(width(), 960);
    const double top = centered(height(), 640);
    const auto title = putPicture(*this, "title/arena-info", "modulesUI", 0, top + 13);
    title->setX(centered(width(), title->width()));
    put(*this, _one, left + 40, top + 84);
    put(*this, _two, left + 292, top + 84);
    put(*this, _user, left + 544, top + 84);
}

void ArenaInfoView::setData(const Ref<SportPointVO>& standing) {
    _one->setData(standing);
    _two->setData(standing);
    _user->setData(standing);
}

}
