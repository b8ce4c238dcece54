/*
 * Draws one floor as a wide row: its cards on the left, its awards in the middle, the fight button
 * and the floor's name on the right. initialize() builds the parts once, and commitData() refills
 * them from the floor that the row holds. A tap on the button sends that floor upwards, where
 * SkyCityChallengeWin decides whether a fight or the sale of a revive follows.
 */
#include "modules/skyCity/items/ChallengeItemRenderer.h"

#include "engine/lists/TiledLayout.h"
#include "modules/skyCity/items/SkyAwardItemRenderer.h"
#include "modules/skyCity/items/SkyCardItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

ChallengeItemRenderer::ChallengeItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
}

void ChallengeItemRenderer::initialize() {
    // The sky behind it is bright.
    const auto plate = put(*this, make<Panel>(Panel::PANEL_TWO), {12, 4, WIDTH - 24, HEIGHT - 16});
    plate->setAlpha(0.8);
    const Ref<Image> shadow = putPicture(*this, "sky/shadow", "modulesUI3");
    shadow->setWidth(WIDTH);
    shadow->setY(HEIGHT - shadow->height());
    _cards = addList({24, 16, 326, 194}, 4, [] { return make<SkyCardItemRenderer>(); });
    _awards = addList({372, 54, 332, 120}, 1, [] { return make<SkyAwardItemRenderer>(); });
    // data() is read at the tap and not here, so the button sends the floor that the row holds by
    // then.
    const auto fight = [this] { dispatchEventWith("GoChallenge", true, data()); };
    _btnFight = putButton(*this, CustomButton::RED80, {}, {this, fight});
    _btnFight->setPosition(WIDTH - 24 - _btnFight->width(), 100);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 188);
}

Ref<List> ChallengeItemRenderer::addList(const Rectangle& area, double gap, List::CellFactory factory) {
    auto list = putList(*this, make<TiledRowsLayout>(gap), area, std::move(factory));
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    return list;
}

void ChallengeItemRenderer::commitData() {
    const auto floor = data().as<SkyLevelData>();
    if (!floor)
        return;
    _cards->setDataProvider(make<Collection>(floor->cardArr));
    _awards->setDataProvider(make<Collection>(floor->awardArr));
    _btnFight->setLabel(text("skyCity_challengeBtn" + std::to_string(floor->proc_flag)));
    // Open is 1, so Hidden (2) and Cleared (3) disable the button.
    _btnFight->setEnabled(floor->proc_flag <= SkyFloorData::Open);
    _name->setText(text("skyCity_levelName" + std::to_string(floor->no)));
    // The width is that of the new text only after validate(). The name ends where the button
    // ends: if that is at 912, a name 100 wide starts at 812.
    _name->validate();
    _name->setX(_btnFight->x() + _btnFight->width() - _name->width());
}

}
