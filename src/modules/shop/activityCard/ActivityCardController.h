/*
 * Extends the common handling of offers with one reaction: after each list of cards the view is
 * told whether anything is left to sell.
 */
#pragma once

#include "modules/shop/activityCard/ActivityCardModel.h"
#include "modules/shop/activityCard/ActivityCardView.h"
#include "modules/shop/offers/OffersController.h"

namespace game {

class ActivityCardController : public ControllerOf<ActivityCardView, ActivityCardModel, OffersController> {
protected:
    void initialize() override {
        /* Without the base's part the tab would neither ask for offers nor buy. */
        OffersController::initialize();
        model()->addEventListener("actCardShopResult", this,
                                  [this] { view()->onfinashCreateList(model()->allShopItemCollection()->isEmpty()); });
    }
};

}
