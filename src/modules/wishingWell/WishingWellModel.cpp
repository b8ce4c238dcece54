/*
 * Loads the state of the well and sends wishes. After a wish the well is requested again, so the
 * number of wishes left comes from the server and is not counted here.
 */
#include "modules/wishingWell/WishingWellModel.h"

#include "server/MessageTypes.h"

namespace game {

void WishingWellModel::initialize() {
    addService("openWishing", WishingCmd::OPEN_WISH, &WishingWellModel::onWell, {.success = Success::AnyValue});
    addService("beginWishing", WishingCmd::BEGIN_WISH, &WishingWellModel::onWish,
               {.success = Success::AnyResult, .once = "openWishing"});
}

void WishingWellModel::onWell(const Ref<WishingWellData>& well) {
    _wishingWellData = well;
    dispatchEventWith("OpenWishingReturn");
}

void WishingWellModel::onWish(const Ref<WishingWellData>& brought) {
    // Must come before the request: listeners still read the old well for what this wish has cost.
    dispatchEventWith("BeingWishingReturn", brought);
    request("openWishing");
}

}
