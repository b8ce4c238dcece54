#pragma once

#include "core/Engine.h"
#include "engine/display/FrameClip.h"

namespace game {

/// The waiting box without text and frame, for calls to outside services. It closes itself after 20 seconds.
class LoadNormalBar : public Control {
public:
    static LoadNormalBar& instance();
    static void reset();
    LoadNormalBar();

    void show();
    void hide();

protected:
    void initialize() override;

private:
    Ref<FrameClip> _spinner;
    Ref<Timer> _closeTimer;
};

}
