#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// Gift packs for mining so often; red once the player has.
class NumListItemRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 290;

    NumListItemRenderer() { setSize(WIDTH, 34); }

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override;

private:
    Ref<CustomLabel> _lblCount;
    Ref<CustomLabel> _lblNum;
};

}
