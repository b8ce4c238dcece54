/*
 * Keeps the latest draw for four services whose replies are the whole draw, so one handler serves
 * them.
 */
#include "modules/luckyDraw/LuckyDrawModel.h"

#include "server/MessageTypes.h"

namespace game {

void LuckyDrawModel::initialize() {
    addService("get_lottery_info", CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onDraw);
    addService("countDraws", CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onDraw, {.waiting = Waiting::Hidden});
    constexpr Rules drawing{.once = "get_lottery_info"};
    addService("begin_lottery", CardSetCmd::BEGIN_LOTTERY, &LuckyDrawModel::onDraw, drawing);
    addService("lottery_proc", CardSetCmd::LOTTERY_PROC, &LuckyDrawModel::onDraw, drawing);
}

void LuckyDrawModel::onDraw(const Ref<LotteryCardListVO>& draw) {
    // Stored before the event, which carries no data: the listener reads the draw from
    // cardsListVo.
    _cardsListVo = draw;
    dispatchEventWith("luckyDrawCardsResult");
}

}
