#pragma once

#include "data/records/Items.h"

namespace game {

/// An enchant stone for sale.
struct MaterialsData : ItemData {
    /// "1" for none, else what is left of the price: "0.8".
    std::string discount;
    /// In garnets.
    double price = 0;
};
BOOST_DESCRIBE_STRUCT(MaterialsData, (ItemData), (discount, price))

/// What the server tells of the player's things.
struct SmithyReply : Record {
    std::vector<Ref<EquipData>> equipVO;
    std::vector<Ref<EquipData>> stuffVO;
    std::vector<Ref<EquipData>> itemInfoArray;
};
BOOST_DESCRIBE_STRUCT(SmithyReply, (Record), (equipVO, stuffVO, itemInfoArray))

}
