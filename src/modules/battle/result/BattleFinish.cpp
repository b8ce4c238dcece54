/*
 * Shows the result for rewards of several record types. The reward is kept as a plain Record, and
 * each step casts it to the type it needs, so a missing reward simply leaves out the lines that
 * depend on it. On an automatic finish a delayed call takes the place of the exit button.
 */
#include "modules/battle/result/BattleFinish.h"

#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/result/RewardRows.h"

namespace game {

namespace {

constexpr double secondsUntilClosed = 3;

}

BattleFinish::BattleFinish(const BattleResultData& result, const BattleState& battle)
    : BattleFinishPanel(result, battle), _reward(battle.reward), _rows(toRewardRows(_reward.get())) {}

double BattleFinish::areaHeight() const {
    const auto* const arena = dynamic_cast<const BattleArenaRewardData*>(_reward.get());
    const auto* const map = dynamic_cast<const BattleMapRewardData*>(_reward.get());
    const bool hasMessage = arena && !arena->msg.empty();
    // A line below the tiles needs 30 more than the 310 for tiles alone. Without tiles a message
    // needs 190 instead of 160.
    if (isWin() && ((map && map->silver_extra != 0) || (hasMessage && !_rows.empty())))
        return 340;
    if (!_rows.empty())
        return 310;
    return hasMessage ? 190 : 160;
}

void BattleFinish::createContent() {
    if (!_rows.empty()) {
        const bool isGuildWar = BattleInfoData::current().type == 1;
        addLine(text(isGuildWar ? "battle-jutuanzhan-jieshu" : "battle-jiangli"), 60, 0x00FF00);
        addRewards(_rows, 95, 142);
    }
    if (const auto* const arena = dynamic_cast<const BattleArenaRewardData*>(_reward.get()))
        createArenaLines(*arena);
    const auto* const map = dynamic_cast<const BattleMapRewardData*>(_reward.get());
    if (isWin() && map && map->silver_extra != 0)
        addExtraSilver("battle-extraReward", map->silver_extra);
    showHints();

    if (!BattleInfoData::current().isAutoFinish)
        return;
    // Hidden but not removed, since lastLine still measures from its position.
    exitButton()->setVisible(false);
    setPendingClose(UpdateManager::instance().delayCall({this, &BattleFinish::closeBattle}, secondsUntilClosed));
}

void BattleFinish::createArenaLines(const BattleArenaRewardData& arena) {
    if (isWin() && !arena.msg.empty())
        addLine(arena.msg, lastLine(), 0xFF0000);
    // Points gained in spite of a loss already have their tile.
    if (isWin() || arena.getPoint > 0)
        return;
    const auto score = addLostPoints(arena, 60);
    // Here the message follows the lost points instead of standing above the button.
    if (!arena.msg.empty())
        addLine(arena.msg, score->y() + score->height() + 5, 0xFF0000);
}

}
