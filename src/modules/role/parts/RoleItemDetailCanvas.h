#pragma once

#include "ui/tips/DetailPanels.h"

namespace game {

/// Describes an item of the bag that is no equipment, with what can be done with it.
///
/// Events: "UsedItem", "UsedAllItem" and "SellItem" with the item; "Close".
class RoleItemDetailCanvas : public ItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;
    void onClose() override { dispatchEventWith("Close"); }

private:
    Ref<CustomButton> _btnUseAll;
    Ref<CustomButton> _btnUse;
    Ref<CustomButton> _btnSell;
    Ref<CustomButton> _btnClose;
};

}
