#pragma once

#include "modules/wishingWell/WishingWellData.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openWishing", "beginWishing".
///
/// Events: "OpenWishingReturn" when the well is known anew; "BeingWishingReturn" with a `WishingWellData`, which tells
/// what a wish has brought.
class WishingWellModel : public ServerModel {
public:
    void initialize() override;
    /// Null until the server has told it.
    const Ref<WishingWellData>& wishingWellData() const { return _wishingWellData; }

private:
    void onWell(const Ref<WishingWellData>& well);
    void onWish(const Ref<WishingWellData>& brought);

    Ref<WishingWellData> _wishingWellData;
};

}
