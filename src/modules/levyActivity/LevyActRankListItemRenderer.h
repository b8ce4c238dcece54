#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// Somebody in the race. Without a rank there is no badge.
class LevyActRankListItemRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 510;

    LevyActRankListItemRenderer() { setSize(WIDTH, 46); }

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override;

private:
    Ref<Image> _badge;
    Ref<CustomLabel> _lblRank;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblNum;
    Ref<CustomLabel> _lblAdd;
};

}
