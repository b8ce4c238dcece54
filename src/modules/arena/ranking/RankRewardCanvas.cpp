/*
 * Builds a fixed panel of four reward places with "?" for the amounts and cells without data.
 * Everything is made once in initialize, and the close button merely hides the canvas, so its
 * owner can show it again.
 */
#include "modules/arena/ranking/RankRewardCanvas.h"

#include "ui/controls/Centering.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

namespace {

constexpr double margin = 16;
constexpr double panelHeight = 82;

void addPanel(Container& parent, double y, double width) {
    const auto panel = put(parent, make<Panel>(Panel::PANEL_TWO), {margin, y, width, panelHeight});
    double x = 20;
    for (const char* const currency : {"red-diamond", "jingji/star-icon"}) {
        putPicture(*panel, currency, "scene", x, 27);
        put(*panel, make<CustomLabel>(CustomLabel::FONT20), x + 36, 30)->setText("?");
        x += 84;
    }
    // Two cells, 78 apart, set from the right edge: in a panel 388 wide they begin at 226 and 304.
    for (int i = 0; i < 2; ++i)
        put(*panel, make<BaseItemItemRenderer>(), width - 162 + i * 78, 6);
}

}

void RankRewardCanvas::initialize() {
    const auto tip = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 18);
    tip->setText(text("arena_rewardsUnknown"));
    // Centred in 60 less than the width, to keep clear of the close button.
    centerAcross(*tip, width() - 60);
    const auto close = putCloseButton(*this, {this, [this] { setVisible(false); }});
    close->setX(width() - close->width() - 6);
    // The panels begin at 62, 150, 238 and 326; the last ends at 408 of 432.
    for (int i = 0; i < 4; ++i)
        addPanel(*this, 62 + i * (panelHeight + 6), width() - 2 * margin);
}

}
