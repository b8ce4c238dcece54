#pragma once

#include "engine/display/FrameClip.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/StageTap.h"
#include "ui/controls/CustomLabel.h"

namespace game {

struct LevelUpData {
    std::int32_t oriLevel = 0;
    std::int32_t level = 0;
    std::int32_t hpPlus = 0;
    std::int32_t cardPlus = 0;
};

/// Celebrates a new level and tells what it brought. It goes with the end of its animation, or at a tap beside it.
class LevelUpPanel : public Control {
public:
    LevelUpPanel();
    void setData(const LevelUpData& data);

protected:
    void initialize() override;
    void draw() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    Ref<CustomLabel> addLine();

    LevelUpData _data;
    Ref<FrameClip> _animation;
    Ref<SlicedImage> _background;
    Ref<CustomLabel> _level;
    Ref<CustomLabel> _hp;
    Ref<CustomLabel> _cards;
    const Ref<StageTap> _tapBeside = make<StageTap>(Callback<>(this, [this] { removeFromParent(); }), this);
};

}
