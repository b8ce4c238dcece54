#pragma once

#include "core/UpdateManager.h"
#include "engine/display/FrameClip.h"

namespace game {

/// Decoration that runs for as long as it is on screen.
class LoopingClip : public FrameClip {
public:
    explicit LoopingClip(const std::vector<Ref<Texture>>& textures, double fps = 12) : FrameClip(textures, fps) {
        setTouchable(false);
    }

protected:
    void onAddedToStage() override {
        FrameClip::onAddedToStage();
        UpdateManager::instance().add(static_cast<Animatable*>(this));
    }
    void onRemovedFromStage() override {
        UpdateManager::instance().remove(static_cast<Animatable*>(this));
        FrameClip::onRemovedFromStage();
    }
};

}
