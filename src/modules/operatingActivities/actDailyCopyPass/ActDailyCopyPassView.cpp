/*
 * Shows the period, the description and a tile for each reward record, with the list replaced
 * whole on every new state.
 */
#include "modules/operatingActivities/actDailyCopyPass/ActDailyCopyPassView.h"

#include "engine/lists/TiledLayout.h"
#include "modules/operatingActivities/actDailyCopyPass/ActDailyCopyPassItemRenderer.h"

namespace game {

void ActDailyCopyPassView::initialize() {
    _period = put(*this, make<PeriodLabel>(), 160, 4);
    putFrame(*this, {20, 46, 920, 360});
    // The list is 900 wide and a tile 400, so a row holds two at most.
    _dungeons =
        putList<ActDailyCopyPassItemRenderer>(*this, make<TiledRowsLayout>(20, Align::Center), {30, 54, 900, 344});
    _detail = make<DetailText>(Lettering{20, 0xFFFF99}, Rectangle{30, 409, 900, 60});
    addChild(_detail);
}

void ActDailyCopyPassView::setData(const Ref<DungeonClearState>& activity) {
    _period->setText(activity->stime + " - " + activity->etime);
    _detail->setText(activity->detail);
    _dungeons->setDataProvider(make<Collection>(activity->reward));
}

}
