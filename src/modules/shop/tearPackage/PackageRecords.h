#pragma once

#include "data/records/Economy.h"

namespace game {

/// What the server says of a pack today.
struct ShopPackageVO : Record {
    /// The server's number of the pack.
    std::int32_t id;
    double discount = 1;
    std::int32_t sliver;
    std::int32_t gold;
    std::int32_t qpoint;
    /// 0 for a pack that the player has never torn.
    std::int32_t has = 1;
    /// 1 while the first one is cheaper.
    std::int32_t first;
};
BOOST_DESCRIBE_STRUCT(ShopPackageVO, (Record), (id, discount, sliver, gold, qpoint, has, first))

/// What ten packs at once cost, and what comes with them.
struct TenPackagesVO : Record {
    /// Of the best pack, and of the one below it.
    std::int32_t price;
    std::int32_t tenalma;
    /// An empty text: nothing comes with them.
    Value detail;
};
BOOST_DESCRIBE_STRUCT(TenPackagesVO, (Record), (price, tenalma, detail))

/// The shards of an event, which buy its card.
struct PackageShardsVO : Record {
    std::int32_t cur_num;
    std::int32_t cvalue;
    std::int32_t ccid;
    /// How many the pack gives.
    std::int32_t give;
};
BOOST_DESCRIBE_STRUCT(PackageShardsVO, (Record), (cur_num, cvalue, ccid, give))

struct PackagesVO : Record {
    Ref<TenPackagesVO> detailInfoVO;
    Ref<Array> shopPackageListVO;
    Ref<PackageShardsVO> extListVO;
};
BOOST_DESCRIBE_STRUCT(PackagesVO, (Record), (detailInfoVO, shopPackageListVO, extListVO))

struct TornPackageVO : Record {
    /// Numbers of cards, with commas between them.
    std::string cardStrInfoVO;
};
BOOST_DESCRIBE_STRUCT(TornPackageVO, (Record), (cardStrInfoVO))

struct TornTenPackagesVO : Record {
    /// The order in which the cards are shown; 0 keeps the last one.
    std::int32_t type;
    /// For each pack {str}, as above.
    Ref<Array> cardStrInfoVO;
};
BOOST_DESCRIBE_STRUCT(TornTenPackagesVO, (Record), (type, cardStrInfoVO))

}
