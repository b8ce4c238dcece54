#pragma once

#include "engine/lists/Collection.h"
#include "ui/shop/TowerShopWin.h"

namespace game {

/// The shop that takes the arenas' medals. Its cards are sold one after another.
class BadgeShopWin : public TowerShopWin {
public:
    BadgeShopWin();
    /// `TowerShopItemData`.
    void setGoods(Ref<Collection> goods) { _goods = std::move(goods); }

protected:
    void initialize() override;
    Ref<ListCell> itemRendererFactory() override;

private:
    Ref<Collection> _goods;
};

}
