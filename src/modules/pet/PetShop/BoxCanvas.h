#pragma once

#include "modules/pet/PetRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/rewards/SlotItemRenderer.h"
#include "ui/rewards/TapCell.h"
#include "ui/windows/Popup.h"

namespace game {

/// A cell of the bag that only shows what is in it.
class ShownSlot : public SlotItemRenderer {
protected:
    ShownSlot() : SlotItemRenderer(Look()) {}
};
/// What lies in an egg or in the chest. Event: "Tap".
class PetShopItem : public TapCell<ShownSlot> {};

/// Tells how much is missing until the chest opens, and what is in it. Event: "boxAward" when the player wants it.
class BoxCanvas : public Popup {
public:
    BoxCanvas();
    void setData(const PetStoreInfo& state);

protected:
    void initialize() override;

private:
    const Ref<CustomLabel> _conduct = make<CustomLabel>();
    const Ref<CustomButton> _awardBtn = make<CustomButton>(CustomButton::BLUE48);
};

}
