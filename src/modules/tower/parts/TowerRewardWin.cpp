/*
 * Previews the rewards of the band of five floors to which a floor belongs. `setFloor` picks the
 * band and marks the data invalid, and `draw` then writes the two headlines and fills the three
 * boxes made in `initialize`. `setFloor` has to come before the first drawing, since the initial
 * band 0 has no entry in `firstFloors`.
 */
#include "modules/tower/parts/TowerRewardWin.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr int bandFloors = 5;
/// From where on a band's rewards may drop. They begin a little early.
constexpr int firstFloors[] = {1, 5, 9, 14, 19, 24, 29, 34, 39, 44};
constexpr double boxWidth = 166;
constexpr double boxTop = 150;

}

void TowerRewardWin::setFloor(std::int32_t floor) {
    // Rounds up to the band: floor 13 gives 17 / 5 = 3, and floor 15 gives 19 / 5 = 3 as well, but
    // 16 gives 4. The clamp keeps the result within 1 to 10, the valid places in `firstFloors`.
    const int band = std::clamp((floor + bandFloors - 1) / bandFloors, 1, static_cast<int>(std::size(firstFloors)));
    if (band == _band)
        return;
    _band = band;
    invalidate(Invalid::Data);
}

void TowerRewardWin::initialize() {
    Popup::initialize();
    _surely = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 54);
    _perhaps = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 96);
    // With a width of 600, the gaps are (600 - 498) / 4 = 25.5.
    const double gap = (width() - 3 * boxWidth) / 4;
    double x = gap;
    for (Reward& reward : _rewards) {
        const auto box = put(*this, make<Panel>(Panel::PANEL_TWO), {x, boxTop, boxWidth, 160});
        reward.picture = make<Image>(nullptr);
        box->addChild(reward.picture);
        reward.caption = make<CustomLabel>();
        reward.caption->setTextFormat(15, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
        box->addChild(reward.caption);
        x += boxWidth + gap;
    }
}

void TowerRewardWin::draw() {
    Popup::draw();
    // Other causes of a redraw leave the texts and pictures alone.
    if (!isInvalid(Invalid::Data))
        return;
    // For band 3 the last floor is 15: the first headline names 15, and the second names floors 9
    // to 14.
    const int last = _band * bandFloors;
    _surely->setText(text("tower_surely", last));
    _perhaps->setText(text("tower_perhaps", firstFloors[_band - 1], last - 1));
    centerAcross(*_surely, width());
    centerAcross(*_perhaps, width());

    const Ref<TowerRewardData> row = DataManager::getTowerRewardDataByID(_band);
    if (!row)
        return;
    const std::pair<std::int32_t, std::string> rewards[] = {
        {row->firstId, row->firstTxt}, {row->secondId, row->secondTxt}, {row->thirdId, row->thirdTxt}};
    for (std::size_t i = 0; i < _rewards.size(); ++i) {
        const auto& [picture, caption] = _rewards[i];
        picture->setTexture(getTexture(std::to_string(rewards[i].first), "items"));
        picture->setSize(70, 70);
        // Positions are relative to the box, not the window, as picture and caption are its
        // children.
        picture->setPosition((boxWidth - 70) / 2, 28);
        caption->setText(rewards[i].second);
        shrinkToFit(*caption, boxWidth - 16);
        caption->setY(112);
        centerAcross(*caption, boxWidth);
    }
}

}
