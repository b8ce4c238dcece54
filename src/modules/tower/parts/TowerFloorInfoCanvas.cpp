/*
 * Shows the title of the next floor, its three enemy cards and two buttons. Cards are set directly
 * from the enemies event, while the title and the reset button are worked out in `draw` from the
 * model's current state. The buttons request nothing themselves: they send bubbling events, which
 * the controller answers with a question or a service.
 */
#include "modules/tower/parts/TowerFloorInfoCanvas.h"

#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"
#include "ui/windows/Panel.h"

namespace game {

void TowerFloorInfoCanvas::initialize() {
    _floor = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), 0, 0);

    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 36, width(), 168});
    // Three cards leave four equal gaps, one at either edge and two between.
    const double gap = (width() - 3 * BaseCardItemRenderer::faceWidth) / 4;
    double x = gap;
    for (const Ref<TapCardItemRenderer>& enemy : _enemies) {
        put(*this, enemy, x, 49);
        x += BaseCardItemRenderer::faceWidth + gap;
        enemy->addEventListener(ControlsEvent::TAP, this, [](Event&, const Value& card) {
            // A slot may be empty, either before the enemies are known or after a null group.
            if (!card.isNull())
                CardTip::show(card);
        });
    }

    const auto addButton = [this](const char* caption, const char* event, double left) {
        const auto tell = [this, event] { dispatchEventWith(event, true); };
        const auto button = putButton(*this, CustomButton::BLUE48, text(caption), {this, tell});
        button->setWidth(210);
        button->setPosition(left, 218);
        return button;
    };
    _btnReset = addButton("fufei", "preResetTowerFloorRequest", 0);
    addButton("qiangzhi", "forceUpdateDataRequest", 230);
}

void TowerFloorInfoCanvas::draw() {
    const TowerBattleInfoData& climb = _model.babelTowerInfoVO();
    // On floor 1 there is no climb to give up, and before the state is known there is nothing to
    // reset.
    _btnReset->setEnabled(climb.isKnown() && climb.current_floor != 1);
    // The top is tested first, because `current_floor` may still hold a number then. While nothing
    // is known, the label keeps its text.
    if (climb.is_top == 1)
        _floor->setText(text("tower_toTop"));
    else if (climb.isKnown())
        _floor->setText(joinWords({text("tower_to"), std::to_string(climb.current_floor), text("tower_floor")}));
    // Shrinking may change the label's width, so it comes before centring.
    shrinkToFit(*_floor, width());
    centerAcross(*_floor, width());
}

// A null group sets null on all three slots, so that the enemies of an earlier floor do not stay
// on screen.
void TowerFloorInfoCanvas::fillEnemyCardsData(const Ref<TowerMainEnemyData>& group) {
    const std::array<std::int32_t, 3> ids =
        group ? std::array{group->enemy_first_id, group->enemy_second_id, group->enemy_third_id}
              : std::array<std::int32_t, 3>{};
    for (std::size_t i = 0; i < ids.size(); ++i)
        _enemies[i]->setData(group ? DataManager::getCardByID(ids[i]) : nullptr);
}

}
