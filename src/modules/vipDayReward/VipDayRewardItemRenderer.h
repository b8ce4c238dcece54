/*
 * Declares a table row whose labels are made once and rewritten for each record set.
 */
#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What a VIP level gives each day.
class VipDayRewardItemRenderer : public StripedItemRenderer {
public:
    // As wide as the list that `VipDayRewardView` makes for it.
    VipDayRewardItemRenderer() { setSize(500, 39); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _level;
    Ref<AddImageLabel> _silver;
    Ref<CustomLabel> _item;
};

}
