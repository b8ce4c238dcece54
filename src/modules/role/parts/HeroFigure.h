#pragma once

#include "engine/display/FrameClip.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A hero who stands there and breathes while on screen. Its position is the spot under the feet.
class HeroFigure : public Container {
public:
    HeroFigure() { setTouchable(false); }
    /// The same hero goes on as before.
    void setHero(int career, int sex);

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    Ref<FrameClip> _clip;
};

}
