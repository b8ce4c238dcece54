#pragma once

#include "engine/controls/ProgressBar.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A series {type_id, type_rate} with how much of it the player owns.
class CardSchoolSeriesItemRenderer : public BaseListItemRenderer {
public:
    CardSchoolSeriesItemRenderer() { setSize(135, 215); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;
    /// Also a tap on the selected series loads it: the last time may have been in vain.
    void onTap() override { choose(); }

private:
    Ref<CustomLabel> _name;
    Ref<Image> _icon;
    Ref<Image> _glow;
    Ref<ProgressBar> _bar;
    Ref<CustomLabel> _rate;
};

}
