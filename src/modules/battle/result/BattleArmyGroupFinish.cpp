/*
 * Shows the tiles and puts a second button beside the exit button, which sends a request to the
 * guild war's model. A later setCardData fills the same list with the replacement cards and takes
 * that button away. The countdown runs on through all this, and its last tick closes the battle by
 * the same base method as the exit button.
 */
#include "modules/battle/result/BattleArmyGroupFinish.h"

#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "modules/battle/result/RewardRows.h"
#include "ui/cards/CardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

BattleArmyGroupFinish::BattleArmyGroupFinish(const BattleResultData& result, const BattleState& battle,
                                             Ref<BattleMapRewardData> reward)
    : BattleFinishPanel(result, battle), _reward(std::move(reward)) {}

double BattleArmyGroupFinish::areaHeight() const {
    return isWin() && _reward->silver_extra != 0 ? 375 : 340;
}

void BattleArmyGroupFinish::createContent() {
    const std::vector<Value> rows = toRewardRows(_reward.get());
    const char* const heading = _reward->card_info.size() > 0 ? "battle-jutuanzhan-jieshu" : "battle-jiangli";
    // Made even without tiles, as setCardData writes into it later.
    _heading = addLine(rows.empty() ? "" : text(heading), 60, 0x00FF00);
    _list = addRewards(rows, 95, 165);
    _list->setCellFactory([] { return make<CardItemRenderer>(); }, "card");
    // Cards get the renderer registered as "card"; other tiles keep the one that addRewards has
    // set.
    _list->setCellKind([](const Value& item) { return item.as<CardItemData>() ? "card" : ""; });
    if (isWin() && _reward->silver_extra != 0)
        addExtraSilver("battle-zuduiewai", _reward->silver_extra);
    showHints();

    constexpr double half = panelWidth / 2;
    exitButton()->setX(centered(half, exitButton()->width()));
    _btnChoose = putButton(area(), CustomButton::RED48, text("battle-xuanzetibuka"),
                           {this, &BattleArmyGroupFinish::askForBackup});
    _btnChoose->setPosition(half + centered(half, _btnChoose->width()), exitButton()->y());
    _lblTime = put(area(), make<CustomLabel>(CustomLabel::FONT32_BOLD), 690, 18);
    // The base class holds the call so that closing or disposing of the panel stops the ticks.
    setPendingClose(UpdateManager::instance().repeatCall({this, &BattleArmyGroupFinish::onTick}, 1, _secondsLeft));
}

void BattleArmyGroupFinish::onTick() {
    // The first tick shows 9; the tenth shows 0 and closes.
    _lblTime->setText(std::to_string(--_secondsLeft));
    if (_secondsLeft == 0)
        closeBattle();
}

void BattleArmyGroupFinish::askForBackup() {
    if (Model* const war = ModuleManager::getModelByName("ArmyGroupWar"))
        war->request("replace_card", Value::dictionary({{"type", 2}}));
}

void BattleArmyGroupFinish::setCardData(const Value& cards) {
    _heading->setText(text("battle-jutuanzhan-tibubuchong"));
    centerAcross(*_heading, panelWidth);
    exitButton()->setX(centered(panelWidth, exitButton()->width()));
    _btnChoose->setVisible(false);
    // An empty list leaves the earlier tiles standing.
    if (cards.size() > 0)
        setRewards(*_list, toCardRows(cards));
}

}
