/*
 * A row of fixed size, 360 by 28, set on construction; its labels are made in `initialize` and
 * refilled by `commitData`.
 */
#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A player of the race and his sapphires.
class RichListItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 360;

    RichListItemRenderer() { setSize(WIDTH, 28); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblPoint;
};

}
