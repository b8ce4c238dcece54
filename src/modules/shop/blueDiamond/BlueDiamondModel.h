/*
 * Fills its offers from its own reply and keeps the base's requests.
 */
#pragma once

#include "modules/shop/offers/OffersModel.h"

namespace game {

class BlueDiamondModel : public OffersModel {
public:
    void initialize() override;

private:
    void onOffers(const Value& reply);
};

}
