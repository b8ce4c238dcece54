/*
 * Lays out a hall screen with its title picture, the room list and a right-aligned row of buttons,
 * each of which only dispatches the event given with its label.
 */
#include "modules/rooms/CommonHallCanvas.h"

#include "core/GameConfig.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 34;

}

CommonHallCanvas::CommonHallCanvas(const char* title, std::vector<Way> ways) : _title(title), _ways(std::move(ways)) {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
}

void CommonHallCanvas::initialize() {
    putCenteredPicture(*this, _title, "modulesUI", 13);
    put(*this, _rooms, margin, 76);

    constexpr double buttonWidth = 150;
    constexpr double gap = 10;
    // Each button brings a gap but the last needs none, so one is added back: two buttons take 2 *
    // 160 - 10 = 310, and the row ends at width() - 34.
    double x = width() - margin + gap - static_cast<double>(_ways.size()) * (buttonWidth + gap);
    for (const auto& [label, event] : _ways) {
        const auto button = putButton(*this, CustomButton::BLUE48, text(label),
                                      {this, [this, event = event] { dispatchEventWith(event, true); }});
        button->setWidth(buttonWidth);
        button->setPosition(x, 566);
        x += buttonWidth + gap;
    }
}

Ref<CustomLabel> CommonHallCanvas::addLine(double y) {
    return put(*this, make<CustomLabel>(CustomLabel::FONT20), margin + 70, y);
}

}
