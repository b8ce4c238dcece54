#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A status of a hero or pet, {sT_id}: its icon and what it does, in as many lines as that takes. An unknown one is a
/// blank row.
class BattleBuffItemRenderer : public BaseListItemRenderer {
public:
    BattleBuffItemRenderer() { setWidth(200); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _icon;
    Ref<CustomLabel> _desc;
};

}
