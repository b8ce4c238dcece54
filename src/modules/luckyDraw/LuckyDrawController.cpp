/*
 * Passes the window's requests to the model and brings each new draw to the window and the city's
 * button. The listeners are in place before the first request goes out.
 */
#include "modules/luckyDraw/LuckyDrawController.h"

#include "data/CityKeys.h"
#include "data/ModuleEvents.h"

namespace game {

void LuckyDrawController::initialize() {
    forward("addedToStage", "get_lottery_info");
    forward("startLuckyDrawRequest", "begin_lottery");
    forward("playerLuckyDrawRequest", "lottery_proc");
    model()->addEventListener("luckyDrawCardsResult", this, &LuckyDrawController::onDraw);
    // Success and failure both end the wait; if a failure were left out, the board would stay in
    // its shuffling state.
    for (const char* end : {ServerModel::REQUEST_GRANTED, ServerModel::REQUEST_FAILED})
        model()->addEventListener(end, this, &LuckyDrawController::onRequestEnd);
    // The city's button tells of free draws before there is a window.
    model()->request("countDraws");
}

// The badge counts free draws alone: with none free and five paid ones left, it is empty.
void LuckyDrawController::onDraw() {
    const Ref<LotteryCardListVO>& draw = model()->cardsListVo();
    ModuleEvents::MARK_BUTTON.send(
        Value::dictionary({{"name", CityKeys::luckyDraw}, {"badge", draw->free_time != 0 ? "!" : ""}}));
    view()->setData(draw);
}

void LuckyDrawController::onRequestEnd(const std::string& service) {
    if (service == "begin_lottery")
        view()->endWaiting();
}

}
