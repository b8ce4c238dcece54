/*
 * Extends the shop row with a currency icon and a discount badge. The base class must initialize
 * first, since it creates the button that gets the icon.
 */
#include "ui/shop/PricedItemRenderer.h"

#include "core/ResourceManager.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Parts.h"
#include "ui/shop/ActCardItemData.h"

#include <cmath>

namespace game {

void PricedItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    btnGoodsBuy()->setIcon(getTexture(_icon, "scene"));
    btnGoodsBuy()->setGap(5);
    _imgDiscount = put(*this, make<Image>(), 0, 0);
    // The badge is added over the row's other parts, so it must let touches through to them.
    _imgDiscount->setTouchable(false);
}

void PricedItemRenderer::commitData() {
    ShopItemRenderer::commitData();
    const auto offer = data().as<ActCardItemData>();
    // What is no number is no discount.
    const double left = offer ? textToNumber(offer->discount) : 1;
    _imgDiscount->setVisible(left < 1);
    if (!_imgDiscount->isVisible())
        return;
    constexpr int lowestBadge = 60;
    // The result picks the picture: "0.8" gives 80 and "shop/discount80", while "0.45" gives 45
    // and is raised to 60. Rounding keeps a product just below a whole number from losing one
    // percent.
    const int percent = std::max(lowestBadge, static_cast<int>(std::lround(left * 100)));
    showPicture(*_imgDiscount, getTexture("shop/discount" + std::to_string(percent), "modulesUI3"));
}

}
