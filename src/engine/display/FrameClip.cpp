/*
 * Shows a list of textures one after another, each for its own time. The place in the list is
 * _current, and _passed is the time already spent on that frame; advanceTime moves both on, and
 * showFrame hands the texture to the image. Unless the list is empty, _current must stay below its
 * length, so adding and removing frames adjust it.
 */
#include "engine/display/FrameClip.h"

#include <limits>

namespace engine {

namespace {

/// Sums of frame times never meet a duration exactly.
constexpr double epsilon = 1e-9;
// As no frame is shorter, each full frame uses up time, and a looping clip cannot keep advanceTime
// busy for ever.
constexpr double shortestFrame = 0.001;

}

FrameClip::FrameClip(const std::vector<Ref<Texture>>& textures, double fps) : _fps(std::max(fps, 0.01)) {
    for (const Ref<Texture>& texture : textures)
        addFrame(texture);
}

void FrameClip::addFrame(Ref<Texture> texture, std::optional<double> seconds) {
    addFrameAt(frameCount(), std::move(texture), seconds);
}

void FrameClip::addFrameAt(std::size_t index, Ref<Texture> texture, std::optional<double> seconds) {
    index = std::min(index, frameCount());
    // A frame put in before the current one shifts it, and the same picture stays. One put in
    // exactly at its place is shown instead.
    if (index < _current)
        ++_current;
    _frames.insert(_frames.begin() + static_cast<std::ptrdiff_t>(index),
                   {std::move(texture), std::max(seconds.value_or(1 / _fps), shortestFrame)});
    showFrame();
}

void FrameClip::removeFrameAt(std::size_t index) {
    if (index >= frameCount())
        return;
    _frames.erase(_frames.begin() + static_cast<std::ptrdiff_t>(index));
    if (index == _current)
        _passed = 0;
    // The count is already the new one. With three frames and the last one current, removing it
    // leaves 2 == 2, and the clip steps back to 1.
    if (index < _current || (_current == frameCount() && _current > 0))
        --_current;
    showFrame();
}

Ref<Texture> FrameClip::frameTexture(std::size_t index) const {
    return index < frameCount() ? _frames[index].texture : nullptr;
}

void FrameClip::setFrameTexture(std::size_t index, Ref<Texture> texture) {
    if (index >= frameCount())
        return;
    _frames[index].texture = std::move(texture);
    showFrame();
}

double FrameClip::frameDuration(std::size_t index) const {
    return index < frameCount() ? _frames[index].seconds : 0;
}

void FrameClip::setFrameDuration(std::size_t index, double seconds) {
    if (index < frameCount())
        _frames[index].seconds = std::max(seconds, shortestFrame);
}

void FrameClip::setCurrentFrame(std::size_t index) {
    if (index >= frameCount())
        return;
    _current = index;
    _passed = 0;
    // Lets play go on from this frame after a finished pass, not start over.
    _complete = false;
    showFrame();
}

void FrameClip::setFps(double fps) {
    fps = std::max(fps, 0.01);
    const double slower = _fps / fps;
    for (Frame& frame : _frames)
        frame.seconds = std::max(frame.seconds * slower, shortestFrame);
    // Scaled like the frames, so the current one keeps its progress: from 10 to 20 fps, 0.04 of
    // 0.1 seconds becomes 0.02 of 0.05.
    _passed *= slower;
    _fps = fps;
}

void FrameClip::play() {
    if (_complete)
        setCurrentFrame(0);
    _playing = true;
}

void FrameClip::pause() {
    _playing = false;
}

void FrameClip::stop() {
    pause();
    setCurrentFrame(0);
}

void FrameClip::advanceTime(double seconds) {
    const Ref<FrameClip> keepAlive(this);
    const Clock* const startClock = clock();
    // A handler of "complete" may stop the clip, restart it, change its frames or take it off its clock.
    while (_playing && !_frames.empty() && clock() == startClock) {
        const double left = _frames[_current].seconds - _passed;
        if (seconds + epsilon < left) {
            _passed += seconds;
            break;
        }
        // What is left goes to the next frame: 0.25 seconds over frames of 0.1 pass two and leave
        // 0.05 in the third. The epsilon can make the difference slightly negative, hence the
        // limit.
        seconds = std::max(seconds - left, 0.0);
        if (_current + 1 < frameCount()) {
            ++_current;
            _passed = 0;
        } else {
            finishPass();
        }
    }
    showFrame();
}

void FrameClip::finishPass() {
    // Settled before the event, so that a handler's call to play or stop has the last word.
    _complete = !_loop;
    _playing = _loop;
    if (_loop) {
        _current = 0;
        _passed = 0;
    }
    showFrame();
    dispatchEventWith("complete");
}

double FrameClip::timeToNextChange() const {
    if (!_playing || _frames.empty())
        return std::numeric_limits<double>::infinity();
    // A frame shortened by setFrameDuration may already have been shown for longer than it lasts;
    // then the change is due at once.
    return std::max(0.0, _frames[_current].seconds - _passed);
}

void FrameClip::dispose() {
    leaveClock();
    _frames.clear();
    Image::dispose();
}

void FrameClip::showFrame() {
    setTexture(_frames.empty() ? nullptr : _frames[_current].texture);
}

}
