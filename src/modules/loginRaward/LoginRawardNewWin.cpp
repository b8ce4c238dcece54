/*
 * Lays out a week of login rewards in seven columns and turns a tap on a day's button into an
 * event. The columns are built once by initialize, and setData and showFlag then change the
 * controls in them, so neither may run before it. Days count from 0 in here and from 1 in picture
 * names, button names and the event.
 */
#include "modules/loginRaward/LoginRawardNewWin.h"

#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/GiftItemRenderer.h"

namespace game {

namespace {

// Seven columns of 130 fill the panel's width of 910.
constexpr double columnWidth = 130;
constexpr double rewardWidth = BaseCardItemRenderer::faceWidth;

// Day 0 gives "loginRaward/day-count1", or "loginRaward/selected-day-count1" if it is today.
Ref<Texture> dayPicture(std::size_t day, bool isToday) {
    const std::string name = isToday ? "loginRaward/selected-day-count" : "loginRaward/day-count";
    return getTexture(name + std::to_string(day + 1), "modulesUI");
}

}

void LoginRawardNewWin::initialize() {
    for (std::size_t day = 0; day < _columns.size(); ++day)
        addColumn(day);
}

void LoginRawardNewWin::addColumn(std::size_t day) {
    Column& column = _columns[day];
    const double left = columnWidth * static_cast<double>(day);
    column.title = make<Image>(dayPicture(day, false));
    put(*this, column.title, left + centered(columnWidth, column.title->width()), 10);

    column.rewards = make<List>();
    column.rewards->setLayout(make<VerticalLayout>(5));
    column.rewards->setScrollBarDisplay(ScrollBarDisplay::None);
    column.rewards->setCellFactory([] {
        const auto reward = make<GiftItemRenderer>();
        reward->setSize(rewardWidth, BaseCardItemRenderer::faceHeight);
        return reward;
    });
    column.rewards->setSelectable(false);
    column.rewards->setSize(rewardWidth, 436);
    put(*this, column.rewards, left + centered(columnWidth, rewardWidth), 46);

    column.button =
        putButton(*this, CustomButton::RED40, text("loginRaward_weidaoda"), {this, [this, day] { collect(day); }});
    column.button->setName("day" + std::to_string(day + 1));
    column.button->setWidth(112);
    column.button->setEnabled(false);
    column.button->setPosition(left + centered(columnWidth, 112), 487);

    // The dividers stand at the left edge of a column, so the first one has none.
    if (day == 0)
        return;
    const Ref<Image> line = putPicture(*this, "copy/light-line", "modulesUI", left + 1, 20);
    // The quarter turn makes the picture's width its length on screen: 534 - 40 = 494, from y 20
    // down to 514.
    line->setWidth(height() - 40);
    line->setRotation(std::numbers::pi / 2);
}

// A today outside 0 to 6 highlights no column.
void LoginRawardNewWin::setData(const LoginWeek& week) {
    for (std::size_t day = 0; day < _columns.size(); ++day) {
        _columns[day].title->setTexture(dayPicture(day, static_cast<std::int32_t>(day) == week.today));
        _columns[day].rewards->setDataProvider(make<Collection>(week.days[day].rewards));
        showFlag(day, week.days[day].flag);
    }
}

// The labels follow the flags' order, which begins at 1, so Waiting (2) takes labels[1]. Another
// value than the four leaves the button as it was.
void LoginRawardNewWin::showFlag(std::size_t day, std::int32_t flag) {
    constexpr const char* labels[] = {"loginRaward_yilingqu", "loginRaward_lingqu", "loginRaward_buling",
                                      "loginRaward_weidaoda"};
    if (flag < LoginDay::Collected || flag > LoginDay::Ahead)
        return;
    _columns[day].button->setLabel(text(labels[flag - 1]));
    _columns[day].button->setEnabled(flag == LoginDay::Waiting || flag == LoginDay::Missed);
}

// The button goes off before the event is sent, so a second tap can't ask for the same day. The
// next setData puts the week's own flag in its place.
void LoginRawardNewWin::collect(std::size_t day) {
    showFlag(day, LoginDay::Collected);
    dispatchEventWith("giveLoginRaward", Value::dictionary({{"day", static_cast<std::int32_t>(day) + 1}}));
}

}
