#pragma once

#include "ui/shop/ShopItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// An offer for medals. What is not for sale yet is grey, or a secret altogether.
class BadgeShopItemRenderer : public ShopItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> _price;
    /// The back of a card with a question mark, over the goods.
    Ref<Container> _secret;
};

}
