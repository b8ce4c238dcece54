#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What an event wants, and what it gives for it.
class ActivityTextItemRenderer : public BaseListItemRenderer {
public:
    /// The room for the reward, in either layout.
    static constexpr double NARROW = 240;
    static constexpr double WIDE = 620;

    ActivityTextItemRenderer(double width, double rewardWidth);

protected:
    void initialize() override;
    void commitData() override;

private:
    const double _rewardWidth;
    Ref<CustomLabel> _condition;
    Ref<AddImageLabel> _reward;
};

}
