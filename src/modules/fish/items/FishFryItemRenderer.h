#pragma once

#include "data/records/Pets.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// What one fry of a kind costs today.
double fryPrice(const BaseFishInfoVO& fry);

/// A kind of fry that is for sale.
class FishFryItemRenderer : public BaseListItemRenderer {
public:
    FishFryItemRenderer() { setSize(90, 105); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override { _frame->setVisible(isSelected()); }

private:
    Ref<Image> _picture;
    Ref<Image> _currency;
    Ref<CustomLabel> _price;
    Ref<Image> _discount;
    Ref<Image> _frame;
};

}
