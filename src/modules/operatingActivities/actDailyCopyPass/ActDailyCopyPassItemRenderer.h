/*
 * A tile for the list in `ActDailyCopyPassView`; it expects a `DayAcclumateRewardData` and keeps
 * its contents when given anything else.
 */
#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/rewards/AwardList.h"

namespace game {

/// A dungeon, and the rewards for clearing it.
class ActDailyCopyPassItemRenderer : public BaseListItemRenderer {
public:
    ActDailyCopyPassItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _heading;
    Ref<AwardList> _awards;
};

}
