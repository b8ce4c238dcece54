#pragma once

#include "engine/display/SlicedImage.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Tells the player whether his army may move on, and how long he waits when it may not.
class ArmyGroupWarLeftBottomTimer : public Control {
public:
    enum class Type { MayMove, CoolDown, Reviving };

    ArmyGroupWarLeftBottomTimer() { setSize(350, 63); }

    /// Shows it from now on. A cooldown ends with the leave to move, the wait of a fallen player with nothing.
    void setTimerType(Type type);
    void hide();

protected:
    void initialize() override;

private:
    void tick();
    void show(Type type);

    Type _type = Type::MayMove;
    int _seconds = 0;
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &ArmyGroupWarLeftBottomTimer::tick), 1000);
    Ref<SlicedImage> _plate;
    Ref<Image> _icon;
    Ref<CustomLabel> _label;
};

}
