#pragma once

#include "modules/shop/offers/OffersModel.h"

namespace game {

struct ActivityCardsVO : Record {
    /// {id, gold, discount}
    Ref<Array> shopPackageListVO;
};
BOOST_DESCRIBE_STRUCT(ActivityCardsVO, (Record), (shopPackageListVO))

/// Event: "actCardShopResult" when the offers are known anew.
class ActivityCardModel : public OffersModel {
public:
    void initialize() override;
    void open() override;
    void buy(const Value& purchase) override;

private:
    void onOffers(const Ref<ActivityCardsVO>& reply);
};

}
