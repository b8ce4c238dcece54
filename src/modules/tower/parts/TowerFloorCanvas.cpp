/*
 * Shows the floors as a vertical list that snaps to pages, one page for each record of the model's
 * collection, and scrolls it to the page of the next floor.
 */
#include "modules/tower/parts/TowerFloorCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/tower/parts/TowerFloorItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void TowerFloorCanvas::initialize() {
    constexpr double rim = 4;
    put(*this, make<Panel>(Panel::PANEL_TWO),
        {0, 0, TowerFloorItemRenderer::WIDTH + 2 * rim, TowerFloorItemRenderer::HEIGHT + 2 * rim});
    _list = putList<TowerFloorItemRenderer>(*this, make<VerticalLayout>(),
                                            {rim, rim, TowerFloorItemRenderer::WIDTH, TowerFloorItemRenderer::HEIGHT});
    _list->setSnapToPages(true);
    _list->setDataProvider(_model.allTowerFloorCollection());
    setListItemPosition();
}

// Pages run from the top down, so the part is counted from the end. Floor 13 is in part 12 / 5 =
// 2, thus on page 10 - 1 - 2 = 7, at 7 * 330 = 2310. An unknown floor 0 gives -1 / 5 = 0, the
// bottom page.
void TowerFloorCanvas::setListItemPosition() {
    const int part = (_model.babelTowerInfoVO().current_floor - 1) / TowerFloorItemData::FLOORS;
    const int page = _model.allTowerFloorCollection()->length() - 1 - part;
    _list->setVerticalScrollPosition(page * TowerFloorItemRenderer::HEIGHT);
}

}
