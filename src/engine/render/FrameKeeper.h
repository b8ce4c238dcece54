#pragma once

#include "engine/render/GraphicsDevice.h"

namespace engine {

/// Brings frames to the screen. Mostly little differs from one to the next, such as an ornament that moves: then only
/// that is drawn, over a kept copy of the rest.
class FrameKeeper {
public:
    explicit FrameKeeper(GraphicsDevice& device) : _device(device) {}

    /// Collects a new frame.
    DrawList& begin(const FrameGround& ground);
    /// Brings it to the screen.
    void show();
    const FrameGround& ground() const { return _shown.ground; }

private:
    struct Frame {
        Ref<DrawList> list = make<DrawList>();
        FrameGround ground;
        /// The graphics context, and the state of all textures.
        std::uint32_t context = 0;
        std::uint64_t textureUpdates = 0;
    };
    std::optional<std::vector<Scissor>> changes() const;

    GraphicsDevice& _device;
    Frame _next;
    /// What is on screen. It also keeps the pictures of effects in it from being drawn over.
    Frame _shown;
    /// The pixels on screen; empty while frames differ too much for it to be of use.
    Ref<TextureStorage> _copy;
};

/// The few areas in which a frame looks different from the one before. Nothing where drawing all of it is no more work.
std::optional<std::vector<Scissor>> changedAreas(const DrawList& before, const DrawList& now, const Scissor& screen);

}
