#pragma once

#include "engine/display/FrameClip.h"

namespace game {

/// A pack that is torn once, with light coming out of it. It moves only while it is on screen, and takes itself away in
/// the end.
///
/// Event: "FinishTear", at once when there are no pictures.
class TearPackageMC : public Container {
public:
    static constexpr double WIDTH = 280;
    static constexpr double HEIGHT = 442;

    /// `src` names the atlas, and the frames in it. The light of many packs adds up: each then has only a part of it.
    explicit TearPackageMC(const std::string& src, double fps = 10, double light = 1);
    void startMC();
    void dispose() override;

private:
    Ref<FrameClip> addClip(const std::string& src, double fps, double scale);
    void finish();
    void stop();

    Ref<FrameClip> _pack;
    Ref<FrameClip> _light;
};

}
