/*
 * Turns the shop window into a page whose purse and price cells show the same icon. A derived tab
 * chooses just the icon and the balance.
 */
#pragma once

#include "ui/shop/PricedItemRenderer.h"
#include "ui/shop/TowerShopWin.h"

namespace game {

/// A tab that sells for one currency.
class OffersView : public TowerShopWin {
protected:
    OffersView(std::string icon, std::int32_t UserData::* currency) : _icon(std::move(icon)) {
        showAsPage(900, 540);
        // The parameter has been moved from, so the member is read here.
        setPurse({.icon = _icon, .currency = currency});
    }
    Ref<ListCell> itemRendererFactory() override { return make<PricedItemRenderer>(_icon); }

private:
    const std::string _icon;
};

}
