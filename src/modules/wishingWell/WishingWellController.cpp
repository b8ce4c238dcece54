/*
 * Passes the view's events to the model's services and the model's answers back to the view.
 * Entering the stage loads the well; a wish ends in a tip and an effect.
 */
#include "modules/wishingWell/WishingWellController.h"

#include "ui/rewards/WishingWellRewardLsitTip.h"

namespace game {

void WishingWellController::initialize() {
    forward("addedToStage", "openWishing");
    forward("BeginWishingRequest", "beginWishing");
    view()->addEventListener("removedFromStage", view(), &WishingWellView::remove);
    model()->addEventListener("OpenWishingReturn", this, [this] { view()->setData(model()->wishingWellData()); });
    model()->addEventListener("BeingWishingReturn", this, &WishingWellController::onWish);
    // A failed request brings no new well, so the button that wish() turned off would stay off
    // without this.
    model()->addEventListener(ServerModel::REQUEST_FAILED, view(), &WishingWellView::updateButton);
}

void WishingWellController::onWish(const Ref<WishingWellData>& brought) {
    // The model still holds the well from before the wish, as it asks for the new one only after
    // this event.
    const std::int32_t consumed = model()->wishingWellData()->wish_consume;
    if (brought->wish_get_type == "S")
        WishingWellRewardLsitTip::show(consumed, {.silver = brought->wish_get});
    else if (brought->wish_get_type == "G")
        WishingWellRewardLsitTip::show(consumed, {.garnets = brought->wish_get});
    // The effect plays for an unknown type too, which shows no tip.
    view()->showWish();
}

}
