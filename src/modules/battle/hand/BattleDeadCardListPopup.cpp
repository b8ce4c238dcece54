/*
 * Lays out a title and a centred grid of cards that can be held but not selected. The list exists
 * from construction on, so its cards may be set before the popup is initialized.
 */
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

    _listCard->setLayout(make<TiledRowsLayout>(20, Align::Center));
    _listCard->setCellFactory([] { return make<BaseCardItemRenderer>(BaseListItemRenderer::Gesture::Hold); });
    _listCard->setSelectable(false);
    put(*this, _listCard, {centered(width(), 515), 80, 515, 405});
}

}
