/*
 * Shows the rewards of the three periods in panels: the month across the top, day and week side by
 * side below. The model's "rankAwardResult" marks the data invalid, and draw then throws the old
 * panels away and builds new ones with showPeriod. Nothing is kept between two answers but the
 * empty container, so no panel has to be updated in place.
 */
#include "modules/arena/rewards/ArenaPointPopup.h"

#include "engine/base/Strings.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "modules/arena/rewards/ArenaPointRewardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

#include <ctime>

namespace game {

namespace {

std::string formatTime(std::int32_t seconds) {
    const std::time_t time = seconds;
    // Copied at once, because localtime returns a buffer that its next call overwrites. The time
    // is that of the player's own time zone.
    const std::tm date = *std::localtime(&time);
    std::array<char, 16> clock{};
    // Five past nine becomes "09: 05 ", seven characters and the ending zero, well within 16.
    std::strftime(clock.data(), clock.size(), "%H: %M ", &date);
    // tm_mon counts from 0, tm_mday from 1.
    return joinWords(
        {std::to_string(date.tm_mon + 1), text("month"), std::to_string(date.tm_mday), text("day"), clock.data()});
}

}

ArenaPointPopup::ArenaPointPopup(Ref<ArenaRewardModel> model) : _model(std::move(model)) {
    setSize(960, 640);
    // Marks only, as the panels are built in draw; several answers before one draw cost one
    // rebuild.
    _model->addEventListener("rankAwardResult", this, [this] { invalidate(Invalid::Data); });
}

void ArenaPointPopup::initialize() {
    addChild(_periods);
}

void ArenaPointPopup::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // Without this the new panels would be laid over the old ones.
    _periods->removeChildren(true);
    struct Place {
        ArenaAwardPeriodVO::Kind kind;
        const char* title;
        Rectangle area;
    };
    // The areas fill 960 by 640 with gaps of 6: 477 + 6 + 477 across, 336 + 6 + 298 down. A period
    // that the model does not have leaves its area empty.
    for (const Place& place : {Place{ArenaAwardPeriodVO::Month, "jingji/txt-meiyue", {0, 0, 960, 336}},
                               Place{ArenaAwardPeriodVO::Day, "jingji/txt-meiri", {0, 342, 477, 298}},
                               Place{ArenaAwardPeriodVO::Week, "jingji/txt-meizhou", {483, 342, 477, 298}}})
        if (const Ref<ArenaAwardPeriodVO> period = _model->awards(place.kind))
            showPeriod(*period, place.title, place.area);
}

void ArenaPointPopup::showPeriod(const ArenaAwardPeriodVO& period, const char* title, const Rectangle& area) {
    const auto panel = put(*_periods, make<Panel>(), area);
    const Ref<Image> heading = putPicture(*panel, title, "scene", 0, 4);
    heading->setX(centered(area.width, heading->width()));

    // The look goes by the record's own type_id, while the title and area came from the kind asked
    // for; the two have to agree.
    const bool isMonth = period.type_id == ArenaAwardPeriodVO::Month;
    // Four rewards fit beside one another in half the width.
    const double cellWidth = isMonth ? 130 : 107;
    // Half the width leaves 477 - 20 = 457 for the list, and four cells take 4 * 107 + 3 * 8 =
    // 452. The month has 940, where six take 6 * 130 + 5 * 15 = 855.
    const auto list = putList(*panel, make<HorizontalLayout>(isMonth ? 15 : 8, Align::Center),
                              {10, 44, area.width - 20, area.height - 94},
                              [cellWidth] { return make<ArenaPointRewardItemRenderer>(cellWidth); });
    // Places without an award are already left out, so the list has no empty cells.
    list->setDataProvider(make<Collection>(period.awards()));

    if (isMonth)
        put(*panel, make<Quad>(1, list->height(), 0xE3D198), area.width / 2, list->y())->setAlpha(0.5);
    if (period.type_id == ArenaAwardPeriodVO::Day)
        putPicture(*panel, "jingji/role", "scene", 14, 4)->setScale(0.6);

    // Starts 2 below the list, which ends 50 above the bottom. The month adds a second line.
    putLabel(*panel, {18, 0xFFF3B9, {.bold = true, .align = TextAlign::Center}},
             formatTime(period.mtime) + period.active_desc + (isMonth ? "\n" + text("arena_activeDesc") : ""), 10,
             area.height - 48, area.width - 20);
}

}
