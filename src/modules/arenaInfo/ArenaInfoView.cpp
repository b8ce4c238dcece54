#include "modules/arenaInfo/ArenaInfoView.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ArenaInfoView::initialize() {
    FullWindow::initialize();
    const double left = centered(width(), 960);
    const double top = centered(height(), 640);
    const auto title = put(*this, make<CustomLabel>(CustomLabel::FONT32_BOLD), 0, top + 15);
    title->setText(ResourceManager::getLanguage("jingjipaiming"));
    centerAcross(*title, width());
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
