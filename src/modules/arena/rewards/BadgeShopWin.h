#pragma once

#include "ui/shop/TowerShopWin.h"

namespace game {

/// The shop that takes the arenas' medals. Its cards are sold one after another.
class BadgeShopWin : public TowerShopWin {
public:
    BadgeShopWin();

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;
};

}
