#pragma once

#include "data/records/Items.h"
#include "engine/controls/ToggleGroup.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Lets the player choose how much to repair a piece of equipment, for what price. The choice stays for the next time.
///
/// Event: "ConfirmRepair" {item, type}, where `type` is 1 for the small repair and 2 for the large one.
class RoleRepairConfirm : public Popup {
public:
    RoleRepairConfirm();
    void setData(const Ref<RoleItemData>& item);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomLabel> addOption(int durability, double y);

    Ref<RoleItemData> _data;
    const Ref<ToggleGroup> _options = make<ToggleGroup>();
    Ref<CustomLabel> _lblPrice1;
    Ref<CustomLabel> _lblPrice2;
};

}
