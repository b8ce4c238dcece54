#pragma once

#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// What a rank gives. Event: "clickRward" when the player claims it.
class GodRockRuleItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 519;
    static constexpr double HEIGHT = 214;

    GodRockRuleItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _lblOrder;
    Ref<List> _rewards;
    Ref<CustomButton> _btnClaim;
};

}
