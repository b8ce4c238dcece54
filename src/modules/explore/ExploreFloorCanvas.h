#pragma once

#include "engine/display/FrameClip.h"
#include "modules/explore/ExploreRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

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
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    struct Box {
        Ref<CustomButton> button;
        Ref<FrameClip> glow;
        Ref<CustomLabel> label;
    };
    void addBox(std::size_t index);
    /// The glows run while they can be seen, so that the program sleeps without them.
    void updateGlows();

    Ref<DisInfoVO> _hunt;
    Ref<Image> _imgFull;
    std::array<Box, DisInfoVO::boxes> _boxes;
};

}
