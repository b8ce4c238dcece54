/*
 * Decodes files into samples of the mixer's form and starts them on channels. Both ways of
 * decoding open the mixer first and then meet in `read`, which takes one file at a time.
 */
#include "engine/sound/Sound.h"

#include "engine/base/Log.h"
#include "engine/sound/SoundMixer.h"

#include <algorithm>
#include <mutex>

#include <SDL_mixer.h>

namespace engine {

namespace {

std::function<void(const Sound&, int)> playListener;

}

Ref<Sound> Sound::decode(std::span<const std::uint8_t> file, std::string name) {
    SoundMixer::instance().open();
    Ref<Sound> sound = read(file, name);
    if (!sound)
        log("Sound " + name + " cannot be read: " + SDL_GetError());
    return sound;
}

std::future<Ref<Sound>> Sound::decodeAside(std::string file, std::string name) {
    SoundMixer& mixer = SoundMixer::instance();
    mixer.open();
    // Counted before the thread starts, so that the mixer does not close the device while the file
    // still waits for its turn.
    ++mixer.decoding;
    return std::async(std::launch::async, [&mixer, file = std::move(file), name = std::move(name)] {
        Ref<Sound> sound = read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}, name);
        --mixer.decoding;
        mixer.decoding.notify_all();
        return sound;
    });
}

Ref<Sound> Sound::read(std::span<const std::uint8_t> file, std::string name) {
    static std::mutex oneAtATime;
    const std::lock_guard lock(oneAtATime);
    SDL_RWops* const source = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    // The 1 makes the library close the source itself, also when loading fails.
    const std::shared_ptr<Mix_Chunk> samples(Mix_LoadWAV_RW(source, 1), Mix_FreeChunk);
    return samples ? Ref<Sound>(new Sound(samples, std::move(name)), false) : nullptr;
}

Ref<SoundChannel> Sound::play(double start, int loops, const SoundTransform& transform) {
    // Cutting to whole frames before the multiplication keeps the offset at a multiple of 4 bytes,
    // so that the two sides do not get mixed up: a start of 10 gives frame 441 and offset 1764.
    const auto frame = static_cast<Uint32>(std::clamp(start, 0.0, length()) * SoundMixer::frequency / 1000);
    const Uint32 offset = std::min(frame * SoundMixer::bytesPerFrame, _samples->alen);
    auto channel = make<SoundChannel>();
    channel->_sound = this;
    channel->_part.reset(Mix_QuickLoad_RAW(_samples->abuf + offset, _samples->alen - offset), Mix_FreeChunk);
    SoundMixer::instance().play(channel.get(), std::max(loops, 0), transform);
    if (playListener)
        playListener(*this, loops);
    return channel;
}

double Sound::length() const {
    // One second is 44100 * 4 = 176400 bytes.
    return _samples->alen * 1000.0 / (SoundMixer::frequency * SoundMixer::bytesPerFrame);
}

void Sound::setMuted(bool muted) {
    SoundMixer::instance().setMuted(muted);
}

void Sound::setPlayListener(std::function<void(const Sound& sound, int loops)> listener) {
    playListener = std::move(listener);
}

}
