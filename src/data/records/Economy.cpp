/*
 * Carries pack prices between records and resets the ten-pack offer in clones.
 */
#include "data/records/Economy.h"

namespace game {

// Fields not assigned here, such as `enable` and `first`, keep their values.
void TearPackageData::copy(const TearPackageData& from) {
    discount = from.discount;
    package_type = from.package_type;
    package_id = from.package_id;
    package_name = from.package_name;
    silverCoin = from.silverCoin;
    goldCoin = from.goldCoin;
    diamondCoin = from.diamondCoin;
}

void TearPackageData::onCloned() {
    tearTenPrice = 0;
    isShowTearTen = 1;
}

}
