/*
 * Passes the view's wishes to the model's services and brings the answers back to the view or into
 * a tip.
 */
#include "modules/midasTouch/MidasTouchController.h"

#include "ui/rewards/RewardListTip.h"

namespace game {

void MidasTouchController::initialize() {
    // Coming onto the stage is itself the request for fresh data.
    forward("addedToStage", "openMidasTouch");
    forward("awardMidasTouchRequest", "awardMidasTouch");
    forward("midasTouchCardRequest", "MIDAS_TOUCH_CARD");
    model()->addEventListener("openMidasTouchResult", this,
                              [this](const Ref<MidasTouchVO>& elixir) { view()->setMidasTouchData(elixir); });
    model()->addEventListener("awardMidasTouchResult", this,
                              [](std::int32_t garnets) { RewardListTip::show({}, {.garnets = garnets}); });
    // The view disables its collect button on a tap; after a failure this sets it from the record
    // again.
    model()->addEventListener(ServerModel::REQUEST_FAILED, view(), &MidasTouchView::updateButton);
}

}
