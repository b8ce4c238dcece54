#pragma once

#include "modules/explore/ExploreRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/effects/LoopingClip.h"

#include <array>

namespace game {

/// How far the player has hunted, on a bar with three boxes. Those that were not emptied glow. Event: "boxTapped" with
/// its number, from 0 on.
class ExploreFloorCanvas : public Control {
public:
    ExploreFloorCanvas() { setSize(875, 130); }
    void setData(const Ref<DisInfoVO>& hunt);

    /// How much of the bar is full after the hunts of a player.
    static double fillWidth(const DisInfoVO& hunt);

protected:
    void initialize() override;
    void draw() override;

private:
    struct Box {
        Ref<CustomButton> button;
        Ref<LoopingClip> glow;
        Ref<CustomLabel> label;
    };
    void addBox(std::size_t index);

    Ref<DisInfoVO> _hunt;
    Ref<Image> _imgFull;
    std::array<Box, DisInfoVO::boxes> _boxes;
};

}
