#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// An amount, and the first thing that it gives.
class AmassConsumeRewardItemRenderer : public BaseListItemRenderer {
public:
    AmassConsumeRewardItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> _amount;
    const Ref<BaseAwardItemRenderer> _award = make<BaseAwardItemRenderer>();
};

}
