#pragma once

#include "modules/shop/offers/OffersView.h"

namespace game {

/// Items and cards for sapphires.
class BlueDiamondView : public OffersView {
public:
    BlueDiamondView() : OffersView("blue-diamond", &UserData::gold_ticket) {}
};

}
