#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A product of the recharge, a `PayData`.
///
/// Event: "BuyRedDiamond" with its id, bubbling.
class PayItemRenderer : public BaseListItemRenderer {
public:
    PayItemRenderer() {
        setSize(880, 130);
        setQuickHitArea(false);
    }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _imgProduct;
    Ref<Image> _imgName;
    Ref<Image> _imgFirst;
    Ref<CustomLabel> _lblValue;
    Ref<Image> _imgGarnet;
    Ref<CustomLabel> _lblPrice;
    Ref<CustomButton> _btnBuy;
};

}
