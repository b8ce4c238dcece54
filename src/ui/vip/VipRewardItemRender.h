#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A reward of a VIP level. The table has types of its own: "2" for cards, "3" for items, and "S" for silver in units
/// of ten thousand.
class VipRewardItemRender : public BaseAwardItemRenderer {
protected:
    void commitData() override;
};

}
