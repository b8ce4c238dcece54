#include "modules/fish/FishController.h"

namespace game {

void FishController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        // The aquarium goes on by itself.
        if (!_isUpToDate)
            model()->request("openFishBox");
    });
    model()->addEventListener(FishModel::REQUEST_FAILED, this, [this] { _isUpToDate = false; });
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
    _isUpToDate = true;
    view()->fishButtomCanvas()->setFry(model()->allBaseFishCollection());
    view()->onSetNowFish(model()->allNowFishArray());
    view()->updateDayTaskPopup(model()->day());
}

}
