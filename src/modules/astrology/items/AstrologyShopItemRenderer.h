#pragma once

#include "ui/shop/PricedItemRenderer.h"

namespace game {

/// An offer that is paid in chips.
class AstrologyShopItemRenderer : public PricedItemRenderer {
public:
    AstrologyShopItemRenderer() : PricedItemRenderer("silver-icon") {}

protected:
    void commitData() override;
    void confirmBuyItemHandler() override;
};

}
