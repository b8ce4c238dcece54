#pragma once

#include "ui/controls/PictureButton.h"
#include "ui/lists/BaseListItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// An amount, and the box with what it gives, which opens at a tap.
class AmassRechargeRewardItemRenderer : public BaseListItemRenderer {
public:
    AmassRechargeRewardItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    void openBox();

    Ref<AddImageLabel> _amount;
    Ref<CustomButton> _box;
};

}
