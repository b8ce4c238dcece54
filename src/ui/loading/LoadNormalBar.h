#pragma once

#include "core/SharedObjects.h"
#include "engine/display/FrameClip.h"

namespace game {

/// The waiting box without text and frame, for calls to outside services. It closes itself after 20 seconds.
class LoadNormalBar : public Control {
public:
    static LoadNormalBar& instance() { return SharedObjects::get<LoadNormalBar>(); }
    LoadNormalBar();

    void show();
    void hide();

protected:
    void initialize() override;
    void onRemovedFromStage() override;

private:
    Ref<Timer> _closeTimer;
};

}
