#pragma once

#include "data/records/Economy.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// Before the first recharge: offers the largest product beside the one that the player has chosen.
///
/// Event: "BuyConfirmed" with the product's id, bubbling.
class PayMaxConfirmWin : public Control {
public:
    PayMaxConfirmWin() { setSize(700, 460); }
    void setProducts(Ref<PayData> chosen, Ref<PayData> largest);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomButton> addButton(const char* name, const char* style, double middle, Ref<PayData>& product);

    Ref<PayData> _chosen;
    Ref<PayData> _largest;
    const Ref<AddImageLabel> _lblGain = make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER);
    Ref<CustomButton> _btnNow;
    Ref<CustomButton> _btnMax;
};

}
