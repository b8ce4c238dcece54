#pragma once

#include "modules/shop/activityCard/ActivityCardView.h"
#include "modules/shop/blueDiamond/BlueDiamondView.h"
#include "modules/shop/creditsExchange/CreditsExchangeView.h"
#include "modules/shop/itemShop/ItemShopView.h"
#include "modules/shop/tearPackage/TearPackageView.h"

namespace game {

/// The shop's window. Each tab has a model, a view and a controller of its own.
class ShopView : public Window {
public:
    const Ref<TearPackageView> tearPackageView = make<TearPackageView>();
    /// On no tab: it waits for an event.
    const Ref<ActivityCardView> activityView = make<ActivityCardView>();
    const Ref<ItemShopView> itemShopView = make<ItemShopView>();
    const Ref<BlueDiamondView> blueDiamondView = make<BlueDiamondView>();
    const Ref<CreditsExchangeView> creditsExchangeView = make<CreditsExchangeView>();

protected:
    void initialize() override;

private:
    enum Tab { Packs, Items, Lotto, Sapphire };
};

}
