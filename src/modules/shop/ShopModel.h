/*
 * Owns one model for each of the shop's views and registers them all as parts of the shop's own
 * model. ShopController then hands each one to the controller of its tab.
 */
#pragma once

#include "modules/shop/activityCard/ActivityCardModel.h"
#include "modules/shop/blueDiamond/BlueDiamondModel.h"
#include "modules/shop/creditsExchange/CreditsExchangeModel.h"
#include "modules/shop/itemShop/ItemShopModel.h"
#include "modules/shop/tearPackage/TearPackageModel.h"

namespace game {

/// The models of the tabs, which live as long as the module.
class ShopModel : public Model {
public:
    void initialize() override {
        // The list holds Ref<Model>, so that one loop can take the different types. A model added
        // below must be named here too, or it never becomes a part.
        for (const Ref<Model>& part : std::initializer_list<Ref<Model>>{
                 tearPackageModel, activityCardModel, itemShopModel, blueDiamondModel, creditsExchangeModel})
            addPart(part);
    }

    const Ref<TearPackageModel> tearPackageModel = make<TearPackageModel>();
    const Ref<ActivityCardModel> activityCardModel = make<ActivityCardModel>();
    const Ref<ItemShopModel> itemShopModel = make<ItemShopModel>();
    const Ref<BlueDiamondModel> blueDiamondModel = make<BlueDiamondModel>();
    const Ref<CreditsExchangeModel> creditsExchangeModel = make<CreditsExchangeModel>();
};

}
