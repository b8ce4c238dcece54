/*
 * Pairs each tab's view with the matching model by joining a controller to them. The item and
 * sapphire tabs share OffersController, as they differ only in their models and views.
 * tearEffects::release is tied to the window leaving the stage, not to a change of tab.
 */
#include "modules/shop/ShopController.h"

#include "modules/shop/activityCard/ActivityCardController.h"
#include "modules/shop/creditsExchange/CreditsExchangeController.h"
#include "modules/shop/offers/OffersController.h"
#include "modules/shop/tearPackage/TearPackageController.h"

namespace game {

void ShopController::initialize() {
    join<TearPackageController>(view()->tearPackageView.get(), model()->tearPackageModel.get());
    join<ActivityCardController>(view()->activityView.get(), model()->activityCardModel.get());
    join<OffersController>(view()->itemShopView.get(), model()->itemShopModel.get());
    join<OffersController>(view()->blueDiamondView.get(), model()->blueDiamondModel.get());
    join<CreditsExchangeController>(view()->creditsExchangeView.get(), model()->creditsExchangeModel.get());
    view()->addEventListener("removedFromStage", this, &tearEffects::release);
}

}
