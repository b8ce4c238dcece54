/*
 * Shows two balances and lets a green "+ n" float up when silver comes in. The balance labels are
 * told which field of the user data to show, while the gain is worked out here. Each update of the
 * user data runs updateRes, which compares the silver with the amount last seen. One label and one
 * tween serve all gains.
 */
#include "modules/fish/parts/FishUserResCanvas.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/render/OutlineFilter.h"
#include "modules/fish/parts/FishGround.h"
#include "ui/controls/Parts.h"
#include "ui/text/BalanceLabel.h"
#include "ui/windows/Panel.h"

namespace game {

FishUserResCanvas::FishUserResCanvas() {
    setSize(340, 45);
    setTouchable(false);
}

void FishUserResCanvas::initialize() {
    putFishGround(*this, {0, 0, width(), height()});
    const auto addBalance = [this](const char* icon, std::int32_t UserData::* currency, double x) {
        putPicture(*this, icon, "scene", x, 8)->setSize(30, 30);
        const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {x + 32, 8, 126, 30});
        const auto balance = put(*panel, make<BalanceLabel>(currency), 8, 2);
        balance->setTextFormat(20);
    };
    addBalance("red-diamond", &UserData::gold, 8);
    addBalance("silver-icon", &UserData::silver, 172);
    _gain = put(*this, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 200, height());
    _gain->setTextFormat(textFormat(24, 0x00FF00));
    _gain->setFilter(make<OutlineFilter>());
    _gain->setVisible(false);
    _rise = make<Tween>(_gain, 2);
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &FishUserResCanvas::updateRes);
}

void FishUserResCanvas::onAddedToStage() {
    Control::onAddedToStage();
    // Sets the base for the first comparison; without it, the whole purse would count as a gain
    // over 0.
    _silver = DataManager::userData->silver;
}

void FishUserResCanvas::updateRes() {
    // The exchange stores the new amount and yields the old one: from 500 to 530 the gain is 30.
    // It comes before the checks, so that losses and changes off stage move the base too. After
    // 500, 450, 480 the last gain shown is 30.
    const std::int32_t gain = DataManager::userData->silver - std::exchange(_silver, DataManager::userData->silver);
    if (gain <= 0 || !isOnStage())
        return;
    _gain->setText("+ " + std::to_string(gain) + "#!s#");
    _gain->setVisible(true);
    // A gain during the last one's two seconds takes over the label: it is opaque again, back at
    // its start 20 below its goal, and the same tween is reset.
    _gain->setAlpha(1);
    _gain->setY(height() + 20);
    _rise->reset(_gain.get(), 2);
    _rise->animate(property::alpha, 0)->animate(property::y, height());
    UpdateManager::instance().add(_rise);
}

}
