#pragma once

#include "data/records/Items.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// An item to be won, a `RoleItemData`, with its count. A tap selects it in its list, whose owner shows the tip; the
/// cell shows no selection.
class PayRewardItemItemRenderer : public SlotItemRenderer {
public:
    PayRewardItemItemRenderer() : SlotItemRenderer(Look()) {}

protected:
    void commitData() override;
    void commitSelection() override { _imgSelected->setVisible(false); }
};

}
