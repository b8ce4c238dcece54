#pragma once

#include "modules/shop/offers/OffersModel.h"

namespace game {

struct ItemShopVO : Record {
    /// {item_id, price, discount, need_lv}
    Ref<Array> stoneListVO;
};
BOOST_DESCRIBE_STRUCT(ItemShopVO, (Record), (stoneListVO))

/// Items, some of which are cheaper for a while.
class ItemShopModel : public OffersModel {
public:
    void initialize() override;
    void buy(const Value& purchase) override;

private:
    void onOffers(const Ref<ItemShopVO>& reply);
};

}
