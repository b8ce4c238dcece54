/*
 * Shows one event as a period, a description and a table of awards, in a narrow or a wide layout.
 * setData estimates how long the rewards are, picks the layout, has layOut move the parts, and
 * then fills in the texts and rows. The parts are made in initialize, so that has to run before
 * setData.
 */
#include "modules/activity/EventBoard.h"

#include "engine/lists/LinearLayout.h"
#include "modules/activity/ActivityTextItemRenderer.h"

namespace game {

namespace {

/// Where everything stands beside the panel, and where it has the whole page.
struct Places {
    double left;
    double width;
    // The description starts at 42 and is tableTop - 46 high, so it ends 4 above the table.
    double tableTop;
    const char* table;
};
// Leaves the left side of the page to the panel; the wide places start at 22 and cover it.
constexpr Places narrowPlaces{296, 646, 176, "huodong/panel2"};
constexpr Places widePlaces{22, 916, 124, "huodong/panel3"};
constexpr double bottom = 468;

/// An estimate, as if everything were written in large type.
double rewardWidth(const ActivityAwardData& award) {
    constexpr double fontSize = 24;
    // Counts a full 24 for each character: an amount of "1500" comes to its icon plus 96. An empty
    // amount takes no room, not even for the icon.
    const auto amountWidth = [](const std::string& amount, const char* icon) {
        const double iconWidth = getTexture(icon, "scene")->width();
        return amount.empty() ? 0 : iconWidth + fontSize * static_cast<double>(amount.size());
    };
    const auto words = make<CustomLabel>();
    words->setTextFormat(fontSize);
    words->setText(award.award_right);
    words->validate();
    return amountWidth(award.awardG, "red-diamond") + amountWidth(award.awardE, "silver-icon") + words->width();
}

}

void EventBoard::initialize() {
    constexpr std::uint32_t captionColor = 0xFFFF00;
    _period = put(*this, make<PeriodLabel>(PeriodLabel::Caption::Words), 0, 6);
    _content = putLabel(*this, {24, captionColor}, text("activity_content"), 0, 42);
    _content->validate();
    _description = put(*this, make<ScrollText>(), 0, 42);
    _description->setMarkup(true);
    _description->setPadding({});
    _description->setFormat(textFormat(24, 0xFFE4AB, {.bold = true}));
    _table = put(*this, make<SlicedImage>(SlicedTexture{}), 0, 0);
    _table->setTouchable(false);
    _conditions = putLabel(*this, {24, captionColor}, text("activity_conclude"), 0, 0);
    _rewards = putLabel(*this, {24, captionColor, {.align = TextAlign::Center}}, text("activity_award"), 0, 0, 200);
    _rows = make<List>();
    _rows->setLayout(make<VerticalLayout>());
    _rows->setSelectable(false);
    addChild(_rows);
    layOut();
}

void EventBoard::setData(const ActivityListData& event) {
    const std::vector<Ref<ActivityAwardData>>& awards = event.reward_desc;
    // Without awards there is nothing to measure, so the layout of the event before stays.
    if (!awards.empty()) {
        // A single long reward makes the whole table wide, and an estimate of exactly 240 already
        // counts as long.
        _isWide = std::ranges::any_of(awards, [](const Ref<ActivityAwardData>& award) {
            return rewardWidth(*award) >= ActivityTextItemRenderer::NARROW;
        });
        layOut();
    }
    _period->setText(event.time_str);
    // The board is used again for each event, so the scroll position of the text before must not
    // carry over.
    _description->setVerticalScrollPosition(0);
    _description->setText(event.active_desc);
    _conditions->setVisible(!awards.empty());
    _rewards->setVisible(!awards.empty());
    _rows->setDataProvider(make<Collection>(awards));
}

void EventBoard::layOut() {
    const auto& [left, width, top, table] = _isWide ? widePlaces : narrowPlaces;
    const double rewardWidth = _isWide ? ActivityTextItemRenderer::WIDE : ActivityTextItemRenderer::NARROW;
    _period->setX(left);
    _content->setX(left);
    _description->setX(left + _content->width() + 10);
    _description->setSize(left + width - _description->x(), top - 46);
    _table->setTexture(SlicedTexture::grid(getTexture(table, "scene"), {30, 30, 60, 50}));
    _table->setSize(width, bottom - top);
    _table->setPosition(left, top);
    _conditions->setPosition(left + 30, top + 12);
    // Centres the caption, which is 200 wide, over the reward column. In the narrow layout it
    // starts at 296 + 646 - 10 - 120 - 100 = 712, so its middle is 812, as is that of the column
    // from 692 to 932.
    _rewards->setPosition(left + width - 10 - rewardWidth / 2 - 100, top + 12);
    const double rowWidth = width - 20;
    // A row's widths are fixed when it is made, so each layout needs a new factory. It copies both
    // widths, as it is called after these locals are gone.
    _rows->setCellFactory([=] { return make<ActivityTextItemRenderer>(rowWidth, rewardWidth); });
    _rows->setPosition(left + 10, top + 48);
    _rows->setSize(rowWidth, bottom - top - 60);
}

}
