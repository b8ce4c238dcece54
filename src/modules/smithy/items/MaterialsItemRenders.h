#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/rewards/BaseItemItemRenderer.h"

namespace game {

/// An enchant stone for sale, with its price and discount.
class MaterialsItemRenders : public BaseItemItemRenderer {
public:
    MaterialsItemRenders() { setSize(82, 135); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _lblPrice;
    Ref<CustomLabel> _lblDiscount;
    Ref<Image> _imgPrice;
};

}
