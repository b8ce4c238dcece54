#pragma once

#include "server/ServerModel.h"
#include "ui/shop/ShopOffers.h"

namespace game {

/// Base of the models of tabs that sell one thing beside another. Each has messages of its own for the services "open"
/// and "buy".
class OffersModel : public ServerModel {
public:
    const Ref<ShopOffers>& allShopItemCollection() const { return _offers; }
    /// Asks for what is for sale.
    virtual void open() { request("open"); }
    /// The purchase is {item_id, num, shop_type}.
    virtual void buy(const Value& purchase) { request("buy", purchase); }

protected:
    /// Also a success has something to say.
    void onBought(const Ref<ActionResult>& reply) { showMessage(*reply); }

private:
    const Ref<ShopOffers> _offers = make<ShopOffers>();
};

}
