#pragma once

#include "modules/goddessRock/GoddessRockRecords.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

/// A reward of a rank. Garnets are a share of what the player has spent; cards have their number on a badge.
class GodRockAwardtemRenderer : public BaseAwardItemRenderer {
public:
    static constexpr double HEIGHT = 150;

    GodRockAwardtemRenderer() { setSize(BaseCardItemRenderer::faceWidth, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Panel> _badge;
    Ref<CustomLabel> _lblBadge;
};

}
