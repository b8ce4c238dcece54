#pragma once

#include "engine/base/EventDispatcher.h"

#include <memory>

struct Mix_Chunk;

namespace engine {

class Sound;

/// How loud a sound is, 0 to 1, and where it comes from: -1 is left, 1 is right.
struct SoundTransform {
    double volume = 1;
    double pan = 0;
};

/// One playing of a sound. It goes on when nobody holds it.
///
/// Event: "soundComplete" when the sound has ended by itself, its repeats included.
class SoundChannel : public EventDispatcher {
public:
    /// Ends the sound, without an event.
    void stop();
    bool isPlaying() const { return _sound != nullptr; }
    void setTransform(const SoundTransform& transform);

private:
    friend class Sound;
    friend class SoundMixer;

    /// Keeps the samples while they are played.
    Ref<Sound> _sound;
    std::shared_ptr<Mix_Chunk> _part;
    int _index = -1;
};

}
