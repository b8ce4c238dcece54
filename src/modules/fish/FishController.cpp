/*
 * Ties the aquarium's window to its model. Requests from the view are forwarded to the services of
 * the model, and the model's events make the view draw the fish, quests and log anew. The time of
 * the last full reading decides whether opening the window asks the server again.
 */
#include "modules/fish/FishController.h"

#include "engine/base/Strings.h"

namespace game {

namespace {

/// When the server's day began, by this device's clock; 0 while the server has not told the time.
std::time_t lastMidnight() {
    // At 13:20 on the server, 46800 + 1200 = 48000 seconds are taken from the device's present
    // time.
    const std::vector<std::string> clock = split(SocketManager::serverTime(), ":");
    return clock.size() < 2 ? 0 : std::time(nullptr) - 3600 * Value(clock[0]).toInt() - 60 * Value(clock[1]).toInt();
}

}

void FishController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        // The aquarium goes on by itself, but each day has quests of its own.
        if (_readAt <= lastMidnight())
            model()->request("openFishBox");
    });
    model()->addEventListener(FishModel::REQUEST_FAILED, this, [this] { _readAt = 0; });
    forward("BuyFishFryRequest", "buyFish");
    forward("SellFishRequest", "sellFish");
    forward("OneSellFishRequest", "sellFish");
    forward("OpenRecordRequest", "fishRecord");
    forward("FishSpeedUpRequest", "fishSpeedUp");
    forward("OneRipeRequest", "oneRipe");
    for (const char* claim : {"GetDayTaskRewardRequest", "GetGiftRequest"})
        view()->addEventListener(claim, this, [this](std::int32_t quest) {
            model()->request("getDayTaskReward", Value::dictionary({{"fid", quest}}));
        });

    const auto showFish = [this] { view()->onSetNowFish(model()->allNowFishArray()); };
    model()->addEventListener("GetBaseFishInfoResult", this, &FishController::showAll);
    model()->addEventListener("UpdateFishItem", this, showFish);
    model()->addEventListener("UpdateFishItemTimeRequest", this,
                              [this] { view()->updateAllFishItemTime(model()->allNowFishArray()); });
    model()->addEventListener("FishSpeedUpResult", view(), &FishView::fishSpeedUp);
    model()->addEventListener("OpenFishRecordResult", view(), &FishView::fillFishRecord);
}

void FishController::showAll() {
    // Stamped by the device's clock, the one that `lastMidnight` counts from, so that the two can
    // be compared.
    _readAt = std::time(nullptr);
    view()->fishButtomCanvas()->setFry(model()->allBaseFishCollection());
    view()->onSetNowFish(model()->allNowFishArray());
    view()->updateDayTaskPopup(model()->day());
}

}
