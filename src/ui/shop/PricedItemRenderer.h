#pragma once

#include "ui/shop/ShopItemRenderer.h"

namespace game {

/// An offer with its currency on the button, and a badge while it is cheaper: see `ActCardItemData`.
class PricedItemRenderer : public ShopItemRenderer {
public:
    /// The currency's picture, of the atlas "scene".
    explicit PricedItemRenderer(std::string icon) : _icon(std::move(icon)) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    const std::string _icon;
    Ref<Image> _imgDiscount;
};

}
