#include "modules/tower/parts/TowerFloorCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "modules/tower/parts/TowerFloorItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void TowerFloorCanvas::initialize() {
    constexpr double rim = 4;
    const auto frame = put(*this, make<Panel>(Panel::PANEL_TWO), 0, 0);
    frame->setSize(TowerFloorItemRenderer::WIDTH + 2 * rim, TowerFloorItemRenderer::HEIGHT + 2 * rim);
    _list = make<List>();
    _list->setLayout(make<VerticalLayout>());
    _list->setCellFactory([] { return make<TowerFloorItemRenderer>(); });
    _list->setSelectable(false);
    _list->setSnapToPages(true);
    _list->setSize(TowerFloorItemRenderer::WIDTH, TowerFloorItemRenderer::HEIGHT);
    _list->setDataProvider(_model.allTowerFloorCollection());
    put(*this, _list, rim, rim);
    setListItemPosition();
}

void TowerFloorCanvas::setListItemPosition() {
    const int part = (_model.babelTowerInfoVO().current_floor - 1) / TowerFloorItemData::FLOORS;
    const int page = _model.allTowerFloorCollection()->length() - 1 - part;
    _list->setVerticalScrollPosition(page * TowerFloorItemRenderer::HEIGHT);
}

}
