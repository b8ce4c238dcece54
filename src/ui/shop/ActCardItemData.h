#pragma once

#include "ui/shop/TowerShopItemData.h"

namespace game {

/// An offer that may be cheaper for a while.
struct ActCardItemData : TowerShopItemData {
    /// What is left of the price, as the server writes it: "0.8" for 80 %, "1" for the full price.
    std::string discount;
};
BOOST_DESCRIBE_STRUCT(ActCardItemData, (TowerShopItemData), (discount))

}
