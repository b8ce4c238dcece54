#pragma once

#include "engine/display/Image.h"
#include "engine/time/Clock.h"

#include <vector>

namespace engine {

/// Shows pictures one after another while a clock advances it. Its size is that of the first picture.
///
/// Events: "complete" each time the last picture's time is over, also when the clip starts again by itself.
class FrameClip : public Image, public Animatable {
public:
    explicit FrameClip(const std::vector<Ref<Texture>>& textures = {}, double fps = 12);

    std::size_t frameCount() const { return _frames.size(); }
    /// Without a time in seconds the frame stays as long as the frame rate says.
    void addFrame(Ref<Texture> texture, std::optional<double> seconds = {});
    void addFrameAt(std::size_t index, Ref<Texture> texture, std::optional<double> seconds = {});
    void removeFrameAt(std::size_t index);
    Ref<Texture> frameTexture(std::size_t index) const;
    /// The frame keeps its time.
    void setFrameTexture(std::size_t index, Ref<Texture> texture);
    double frameDuration(std::size_t index) const;
    void setFrameDuration(std::size_t index, double seconds);

    std::size_t currentFrame() const { return _current; }
    /// Goes to the beginning of a frame.
    void setCurrentFrame(std::size_t index);
    /// Changing it speeds up or slows down all frames alike.
    double fps() const { return _fps; }
    void setFps(double fps);
    bool isLoop() const { return _loop; }
    void setLoop(bool loop) { _loop = loop; }

    /// A clip plays from the start, and needs a clock for it. One that has reached its end begins again.
    void play();
    void pause();
    /// Pauses at the first frame.
    void stop();
    /// False once a clip that does not loop is complete.
    bool isPlaying() const { return _playing; }
    bool isComplete() const { return _complete; }

    void advanceTime(double seconds) override;
    double timeToNextChange() const override;
    void dispose() override;

protected:
    RefCounted& shared() override { return *this; }

private:
    struct Frame {
        Ref<Texture> texture;
        double seconds;
    };
    void finishPass();
    void showFrame();

    std::vector<Frame> _frames;
    double _fps;
    std::size_t _current = 0;
    /// Of the current frame's time.
    double _passed = 0;
    bool _loop = true;
    bool _playing = true;
    bool _complete = false;
};

}
