/*
 * Keeps a list of named picture sequences and shows one of them by rewriting the frames of a
 * single clip. Adding or removing a state touches only the list; playFrame is what carries
 * pictures into the clip. Replacing the running state leads there too.
 */
#include "ui/figures/MultiStateMovieClip.h"

namespace game {

MultiStateMovieClip::MultiStateMovieClip(KeyFrame defaultFrame, double fps)
    : FrameClip(defaultFrame.textures, fps), _curKeyFrame(defaultFrame.name) {
    if (frameCount() == 0)
        addFrame(nullptr);
    // Moved only now, after the base class and the current name have been taken from it.
    _keyFrames.push_back(std::move(defaultFrame));
    takeSize();
}

void MultiStateMovieClip::takeSize() {
    const Ref<Texture> first = frameTexture(0);
    _width = first ? first->width() : 0;
    _height = first ? first->height() : 0;
}

void MultiStateMovieClip::addKeyFrame(KeyFrame frame) {
    if (!getKeyFrame(frame.name))
        _keyFrames.push_back(std::move(frame));
}

void MultiStateMovieClip::setKeyFrame(KeyFrame frame) {
    const std::string name = frame.name;
    // Removed first, because addKeyFrame ignores a name that it already has.
    removeKeyFrame(name);
    addKeyFrame(std::move(frame));
    if (_curKeyFrame != name)
        return;
    // Otherwise playFrame would take the state for the running one and leave the old pictures.
    _curKeyFrame.clear();
    playFrame(name);
}

void MultiStateMovieClip::removeKeyFrame(const std::string& name) {
    std::erase_if(_keyFrames, [&](const KeyFrame& frame) { return frame.name == name; });
}

// The pointer holds only until the list of states is changed.
const KeyFrame* MultiStateMovieClip::getKeyFrame(const std::string& name) const {
    const auto found = std::ranges::find(_keyFrames, name, &KeyFrame::name);
    return found == _keyFrames.end() ? nullptr : &*found;
}

void MultiStateMovieClip::playFrame(const std::string& name) {
    const KeyFrame* const next = getKeyFrame(name);
    if (name == _curKeyFrame || !next || next->textures.empty())
        return;
    _curKeyFrame = name;
    const std::vector<Ref<Texture>>& textures = next->textures;
    // Going from 8 pictures to 5 overwrites the first five frames and then drops three from the
    // end. In this order the clip is never without a frame.
    for (std::size_t i = 0; i < textures.size(); ++i)
        i < frameCount() ? setFrameTexture(i, textures[i]) : addFrame(textures[i]);
    while (frameCount() > textures.size())
        removeFrameAt(frameCount() - 1);
    setCurrentFrame(0);
    readjustSize();
    takeSize();
}

}
