#pragma once

#include "ui/tips/DetailPanels.h"

namespace game {

/// Describes a piece of equipment in the bag or on the figure, with what can be done with it.
///
/// Events: "SetUpEquip", "RemoveEquip", "SellItem" and "RepairEquip" with the piece; "Close".
class RoleEquipDetailCanvas : public EquipDetailPanel {
public:
    /// Puts the piece on or takes it off.
    CustomButton* btnUse() const { return _btnUse.get(); }

protected:
    void initialize() override;
    void commitData() override;
    void onClose() override { dispatchEventWith("Close"); }

private:
    void onUsed();

    Ref<CustomButton> _btnRepair;
    Ref<CustomButton> _btnUse;
    Ref<CustomButton> _btnSell;
    Ref<CustomButton> _btnClose;
};

}
