/*
 * Draws one dungeon as a tile: a heading on a red strip and the rewards below it, both refilled
 * when the tile is given another record.
 */
#include "modules/operatingActivities/actDailyCopyPass/ActDailyCopyPassItemRenderer.h"

#include "data/DataManager.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ActDailyCopyPassItemRenderer::ActDailyCopyPassItemRenderer() {
    setSize(400, 220);
    setQuickHitArea(false);
}

void ActDailyCopyPassItemRenderer::initialize() {
    putPicture(*this, "Activity/red-title", "modulesUI5", 0, 5)->setWidth(width());
    _heading = put(*this, make<CustomLabel>(CustomLabel::FONT18), 0, 0);
    _awards = put(*this, make<AwardList>(10, Align::Start), {35, 31, 330, 194});
}

void ActDailyCopyPassItemRenderer::commitData() {
    const auto clear = data().as<DayAcclumateRewardData>();
    if (!clear)
        return;
    const Ref<CopyData> dungeon = DataManager::getCopyByID(clear->fuben_id);
    // A dungeon that isn't known leaves the heading blank, yet its rewards are still shown.
    _heading->setText(dungeon ? text("ActDailyCopyPass_passRewardLabel", dungeon->level, dungeon->name) : "");
    // Fitted after the text is set; with a width of 400 the heading gets 350, which leaves 25 on
    // either side.
    fitIn(*_heading, {25, 5, width() - 50, 46});
    _awards->setAwards(clear->awards());
}

}
