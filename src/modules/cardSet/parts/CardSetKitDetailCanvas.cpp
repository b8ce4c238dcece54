/*
 * Draws a deck's rating, a bar chart and a list of quality counts. `initialize` builds the labels
 * and bars, and `fillData` afterwards only changes their text, scale and position, so it needs
 * `initialize` to have run. Both panels turn counts into percentages of the same `sumCards`
 * through `share`.
 */
#include "modules/cardSet/parts/CardSetKitDetailCanvas.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double panelWidth = 126;

/// In whole percent.
int share(int count, int sum) {
    // Rounds halves up in whole numbers: 1 of 8 gives (200 + 8) / 16 = 13. Shares are rounded
    // singly, so three equal ones show 33 each and add up to 99. An empty deck gives 0 instead of
    // a division by zero.
    return sum == 0 ? 0 : (count * 200 + sum) / (2 * sum);
}

}

void CardSetKitDetailCanvas::initialize() {
    const Ref<Image> background = putPicture(*this, "cardset/detail-bg", "modulesUI");
    setSize(background->width(), background->height());
    const auto power = putLabel(*this, {18, 0xFDEBB2}, text("cardSet_power"), 0, 10);
    centerAcross(*power, width());
    _lblCardKitPowerValue =
        putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, {}, 0, power->y() + power->height());
    // The label spans the whole canvas, so its centred text stays in the middle however many
    // digits the rating has.
    _lblCardKitPowerValue->setSize(width(), 20);

    addBars(addPanel("cardSet_ready", 18, _lblCardKitPowerValue->y() + 35));
    const Point stars = addPanel("cardSet_quality", 20, height() / 2 + 25);
    double y = stars.y + 25;
    for (std::size_t i = 0; i < _allQualityLabel.size(); ++i, y += 20) {
        _allQualityLabel.at(i) = put(*this, make<CustomLabel>(), stars.x + 8, y);
        // Qualities count from 1, while the array counts from 0.
        _allQualityLabel.at(i)->setTextFormat(15, DataManager::qualityColor(static_cast<std::int32_t>(i) + 1));
    }
}

Point CardSetKitDetailCanvas::addPanel(const char* title, int titleSize, double y) {
    const auto panel = make<Panel>();
    panel->setSize(panelWidth, 150);
    put(*this, panel, centered(width(), panel->width()), y);
    const auto label = putLabel(*this, {titleSize, 0xFDEBB2}, text(title), 0, y + 1);
    centerAcross(*label, width());
    return {panel->x(), y};
}

void CardSetKitDetailCanvas::addBars(Point corner) {
    _barsBottom = corner.y + 127;
    // Six columns of 18 take 108 of the panel's 126, which leaves 9 on either side. Each bar is 16
    // wide and starts 1 further in, so neighbours stand 2 apart.
    double x = corner.x + (panelWidth - 6 * 18) / 2;
    for (std::size_t i = 0; i < _allRoundQuad.size(); ++i, x += 18) {
        _allRoundQuad.at(i) = put(*this, make<Quad>(16, 100, 0xFF8C00), x + 1, _barsBottom);
        const auto caption = put(*this, make<CustomLabel>(), x, _barsBottom);
        caption->setTextFormat(13, 0xFFFFFF, {.align = TextAlign::Center});
        caption->setWidth(18);
        // The last column is captioned "6+", the others with their plain number.
        caption->setText(std::to_string(i + 1) + (i + 1 == _allRoundQuad.size() ? "+" : ""));
    }
}

void CardSetKitDetailCanvas::fillData(const CardSetKitDetailData& detail) {
    _lblCardKitPowerValue->setText(std::to_string(detail.cardKitPower));
    for (std::size_t i = 0; i < _allQualityLabel.size(); ++i) {
        const int count = detail.quality.at(i);
        _allQualityLabel.at(i)->setText(text("quality_" + std::to_string(i + 1)) + " : " + std::to_string(count) +
                                        " (" + std::to_string(share(count, detail.sumCards)) + "%)");
        // The label starts 8 inside the panel; a limit of 112 leaves 6 free at the right.
        shrinkToFit(*_allQualityLabel.at(i), panelWidth - 14);
    }
    for (std::size_t i = 0; i < _allRoundQuad.size(); ++i) {
        const int percent = share(detail.round.at(i), detail.sumCards);
        _allRoundQuad.at(i)->setScaleY(percent / 100.0);
        // A bar is 100 high unscaled, so one percent is one unit. It grows downwards from its y,
        // which must therefore rise by the same amount: 25 percent gives a height of 25, starting
        // 25 above the base line.
        _allRoundQuad.at(i)->setY(_barsBottom - percent);
    }
}

}
