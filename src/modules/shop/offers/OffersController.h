/*
 * Connects a tab's offers, showing and buying. Since open and buy are virtual, each model sends
 * its own messages.
 */
#pragma once

#include "core/Controller.h"
#include "modules/shop/offers/OffersModel.h"
#include "modules/shop/offers/OffersView.h"

namespace game {

/// Asks for the offers at each showing, and buys.
class OffersController : public ControllerOf<OffersView, OffersModel> {
protected:
    void initialize() override {
        // Handed over once: the models refill this same object, so the view never needs another.
        view()->setOffers(model()->allShopItemCollection());
        view()->addEventListener("addedToStage", this, [this] { model()->open(); });
        view()->addEventListener("buyShopItem", this, [this](Event&, const Value& purchase) {
            view()->comfirmRemove();
            model()->buy(purchase);
        });
    }
};

}
