#pragma once

#include "core/UpdateManager.h"
#include "engine/display/FrameClip.h"

#include <limits>

namespace game {

/// Decoration that runs for as long as it is on screen. Hidden, it lets the program sleep.
class LoopingClip : public FrameClip {
public:
    explicit LoopingClip(const std::vector<Ref<Texture>>& textures, double fps = 12) : FrameClip(textures, fps) {
        setTouchable(false);
    }

    double timeToNextChange() const override {
        return isVisible() ? FrameClip::timeToNextChange() : std::numeric_limits<double>::infinity();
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
