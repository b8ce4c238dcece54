#pragma once

#include "modules/shop/offers/OffersView.h"

namespace game {

/// Single cards for garnets, while an event sells them.
class ActivityCardView : public OffersView {
public:
    ActivityCardView() : OffersView("red-diamond", &UserData::gold) {}

    /// Says so when everything is sold.
    void onfinashCreateList(bool isSoldOut);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _lblSoldOut;
};

}
