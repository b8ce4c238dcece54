#pragma once

#include "engine/sound/SoundChannel.h"
#include "engine/time/LoopSource.h"
#include "engine/time/Timer.h"

#include <atomic>
#include <vector>

namespace engine {

/// The audio device and all that plays on it. Only `Sound` and `SoundChannel` use it.
class SoundMixer : public LoopSource {
public:
    /// Samples of all sounds have this form.
    static constexpr int frequency = 44100;
    static constexpr int bytesPerFrame = 4;

    static SoundMixer& instance();

    /// Makes the device ready. It is closed again after a while of silence, as it keeps the processor awake.
    void open();
    void play(SoundChannel* channel, int loops, const SoundTransform& transform);
    void stop(SoundChannel* channel);
    void setMuted(bool muted);

    /// How many files are waiting on other threads to be decoded, which needs the open device.
    std::atomic<int> decoding = 0;

    /// Announces what has ended.
    void poll() override;

private:
    SoundMixer() = default;
    ~SoundMixer() override;
    void closeWhenSilent();

    std::vector<Ref<SoundChannel>> _playing;
    Ref<Timer> _silence;
    bool _isOpen = false;
    bool _muted = false;
};

}
