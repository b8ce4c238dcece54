#pragma once

#include "engine/sound/SoundChannel.h"

#include <functional>
#include <future>
#include <span>
#include <string>

namespace engine {

/// A piece of music or an effect, decoded and ready to play. Where there is no audio device all goes on as usual, only
/// silently.
class Sound : public RefCounted {
public:
    /// This many repeats never end.
    static constexpr int endless = 2147483647;

    /// Decodes an MP3 file. Null, after a log line with the name, when it is damaged.
    static Ref<Sound> decode(std::span<const std::uint8_t> file, std::string name);
    /// The same while the program goes on, and without the log line. Music takes longer than a frame.
    static std::future<Ref<Sound>> decodeAside(std::string file, std::string name);

    /// Plays from `start`, in milliseconds, and then as many more times, each from there again.
    Ref<SoundChannel> play(double start = 0, int loops = 0, const SoundTransform& transform = {});
    const std::string& name() const { return _name; }
    /// In milliseconds.
    double length() const;

    /// Silences everything, also what starts later. Muted sounds go on and end as others do.
    static void setMuted(bool muted);
    /// Hears of every sound that starts; for tests.
    static void setPlayListener(std::function<void(const Sound& sound, int loops)> listener);

private:
    static Ref<Sound> read(std::span<const std::uint8_t> file, std::string name);
    Sound(std::shared_ptr<Mix_Chunk> samples, std::string name)
        : _samples(std::move(samples)), _name(std::move(name)) {}

    std::shared_ptr<Mix_Chunk> _samples;
    std::string _name;
};

}
