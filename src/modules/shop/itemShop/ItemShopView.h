/*
 * Sets up the offers page with the red diamond and the gold balance.
 */
#pragma once

#include "modules/shop/offers/OffersView.h"

namespace game {

/// Items for garnets.
class ItemShopView : public OffersView {
public:
    ItemShopView() : OffersView("red-diamond", &UserData::gold) {}
};

}
