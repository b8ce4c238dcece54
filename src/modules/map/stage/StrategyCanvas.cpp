/*
 * Lists stored battles as rows with class, name and level, and plays the one whose button is
 * tapped. The collection exists from construction, so setData may fill it before or after
 * initialize binds it to the list.
 */
#include "modules/map/stage/StrategyCanvas.h"

#include "core/ModuleManager.h"
#include "data/ModuleEvents.h"
#include "engine/lists/LinearLayout.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void StrategyButton::initialize() {
    put(*this, make<Panel>(Panel::PANEL_ONE), {0, 0, width(), height() - 4});
    _class = put(*this, make<Image>(), 12, 10);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT20), 58, 15);
    _level = put(*this, make<CustomLabel>(CustomLabel::FONT20), 270, 15);
    const Ref<CustomButton> view =
        putButton(*this, CustomButton::BLUE40, text("map_see"), {this, &StrategyButton::play});
    // The panel is 4 shorter than the row, so the button is centred on the panel: in a row of 60,
    // within 56.
    view->setPosition(width() - view->width() - 12, (height() - 4 - view->height()) / 2);
    setQuickHitArea(false);
}

void StrategyButton::commitData() {
    const auto report = data().as<MapStrategyVO>();
    if (!report)
        return;
    showPicture(*_class, classFlag(report->career_id));
    _name->setText(report->nickname);
    // A long name has to end before the level: 270 - 58 - 10 leaves it 202.
    shrinkToFit(*_name, _level->x() - _name->x() - 10);
    _level->setText(std::to_string(report->level) + text("map_lv"));
}

void StrategyButton::play() {
    // Registered first, so that the battle module is known when the report's key goes out.
    ModuleManager::registerModule("battle");
    ModuleEvents::REPORT.send(data().as<MapStrategyVO>()->report_key);
}

void StrategyCanvas::initialize() {
    const auto list = putList<StrategyButton>(*this, make<VerticalLayout>(4), {8, 8, width() - 16, height() - 16});
    list->setDataProvider(_reports);
}

}
