#pragma once

#include "core/UpdateManager.h"
#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The speech bubble of a hero. It takes the size of its text and hides by itself.
class BattleTalkPanel : public Control {
public:
    /// Where the speaker looks.
    static constexpr int DIR_LEFT = 1;
    static constexpr int DIR_RIGHT = -1;

    explicit BattleTalkPanel(int direction);
    void setData(const std::string& message);

    void dispose() override;

protected:
    void draw() override;

private:
    const int _direction;
    const Ref<SlicedImage> _imgBg;
    const Ref<Image> _imgArrow;
    const Ref<CustomLabel> _lblContent = make<CustomLabel>();
    const Ref<DelayedCall> _delayCall;
};

}
