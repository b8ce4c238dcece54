#pragma once

#include "engine/display/FrameClip.h"
#include "ui/figures/KeyFrame.h"

namespace game {

/// A clip that switches between several picture sequences. A state without pictures is an empty place that lasts one
/// frame, so whoever waits for its end does not wait for ever.
class MultiStateMovieClip : public FrameClip {
public:
    explicit MultiStateMovieClip(KeyFrame defaultFrame, double fps = 12);

    /// Of two states with one name the first stays.
    void addKeyFrame(KeyFrame frame);
    /// Gives a state its pictures, or others than it had, also while it plays.
    void setKeyFrame(KeyFrame frame);
    /// The clip goes on with what it plays.
    void removeKeyFrame(const std::string& name);
    const KeyFrame* getKeyFrame(const std::string& name) const;
    /// Goes to the begin of another state. The running one is not restarted, and one without pictures is not entered.
    void playFrame(const std::string& name);

    /// Size of the state's first picture, mirrored or not.
    double actualWidth() const { return _width; }
    double actualHeight() const { return _height; }

private:
    void takeSize();

    std::vector<KeyFrame> _keyFrames;
    std::string _curKeyFrame;
    double _width = 0;
    double _height = 0;
};

}
