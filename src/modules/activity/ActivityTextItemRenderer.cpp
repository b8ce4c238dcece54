/*
 * Fills one row of an award table: the condition at the left, and the reward in a box at the right
 * edge that can be scrolled sideways. Both parts are built once in initialize, and commitData
 * writes new texts into them when the row gets other data.
 */
#include "modules/activity/ActivityTextItemRenderer.h"

#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollContainer.h"
#include "modules/activities/ActivityRecords.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ActivityTextItemRenderer::ActivityTextItemRenderer(double width, double rewardWidth) : _rewardWidth(rewardWidth) {
    setSize(width, 40);
    setQuickHitArea(false);
}

void ActivityTextItemRenderer::initialize() {
    _condition = putLabel(*this, {20, 0xFFE4AB}, {}, 20, 0);
    const auto box = make<ScrollContainer>();
    const auto row = make<HorizontalLayout>(0, Align::Center);
    row->setVerticalAlign(Align::Center);
    box->setLayout(row);
    box->setScrollBarDisplay(ScrollBarDisplay::None);
    box->setVerticalScrollPolicy(ScrollPolicy::Off);
    put(*this, box, {width() - _rewardWidth, 0, _rewardWidth, height()});
    _reward = putImageLabel(box->items(), {20}, {}, 0, 0);
}

void ActivityTextItemRenderer::commitData() {
    const auto award = data().as<ActivityAwardData>();
    // A row without an award keeps the texts it had.
    if (!award)
        return;
    // "Level 10/3" is shown as "Level 10". Without a "/" find gives npos, and substr then keeps
    // the whole text.
    _condition->setText(award->condition.substr(0, award->condition.find('/')));
    fitIn(*_condition, {20, 0, width() - _rewardWidth - 25, height()});
    // Sets the left margin again after fitIn, so that the conditions line up from row to row
    // whatever their length.
    _condition->setX(20);
    const auto amount = [](const char* icon, const std::string& num) { return num.empty() ? num : icon + num; };
    // The gap is only for two amounts side by side: 5 and 10 give "#!g#5  #!s#10", while either
    // one alone gets no spaces.
    const char* const gap = award->awardG.empty() || award->awardE.empty() ? "" : "  ";
    _reward->setText(amount("#!g#", award->awardG) + gap + amount("#!s#", award->awardE) + award->award_right);
}

}
