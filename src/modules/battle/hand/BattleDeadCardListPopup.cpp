#include "modules/battle/hand/BattleDeadCardListPopup.h"

#include "engine/lists/TiledLayout.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BattleDeadCardListPopup::initialize() {
    Popup::initialize();
    const auto title = put(*this, make<CustomLabel>(CustomLabel::FONT32), 0, 20);
    title->setText(text("battle-mudi"));
    centerAcross(*title, width());

    const auto layout = make<TiledRowsLayout>();
    layout->setGap(20);
    layout->setHorizontalAlign(Align::Center);
    _listCard->setLayout(layout);
    _listCard->setCellFactory([] { return make<BaseCardItemRenderer>(BaseListItemRenderer::Gesture::Hold); });
    _listCard->setSelectable(false);
    _listCard->setSize(515, 405);
    put(*this, _listCard, centered(width(), 515), 80);
}

}
