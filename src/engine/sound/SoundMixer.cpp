#include "engine/sound/SoundMixer.h"

#include "engine/base/Log.h"
#include "engine/sound/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace engine {

namespace {

constexpr double silenceBeforeClosing = 30000;

bool openDevice() {
    constexpr int framesPerBuffer = 1024;
    return Mix_OpenAudioDevice(SoundMixer::frequency, AUDIO_S16SYS, 2, framesPerBuffer, nullptr, 0) == 0;
}

}

SoundMixer& SoundMixer::instance() {
    static SoundMixer mixer;
    return mixer;
}

SoundMixer::~SoundMixer() {
    while (const int count = decoding)
        decoding.wait(count);
    if (_isOpen)
        Mix_CloseAudio();
}

void SoundMixer::open() {
    if (!_silence)
        _silence = make<Timer>([this] { closeWhenSilent(); }, silenceBeforeClosing);
    _silence->restart();
    if (_isOpen)
        return;
    // The player's own music goes on beside the game, and the phone's mute switch holds.
    SDL_SetHint(SDL_HINT_AUDIO_CATEGORY, "ambient");
    if (!openDevice()) {
        log(std::string("No sound: ") + SDL_GetError());
        // The library's stand-in plays into nothing, in real time.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
        openDevice();
    }
    _isOpen = true;
    Mix_AllocateChannels(static_cast<int>(_playing.size()));
    Mix_ChannelFinished([](int) { wakeLoop(); });
    setMuted(_muted);
}

void SoundMixer::closeWhenSilent() {
    if (decoding > 0 || std::ranges::any_of(_playing, [](const auto& channel) { return channel != nullptr; }))
        return;
    _silence->stop();
    _isOpen = false;
    Mix_CloseAudio();
}

void SoundMixer::play(SoundChannel* channel, int loops, const SoundTransform& transform) {
    open();
    // A channel whose end is still to be announced keeps its place.
    auto place = std::ranges::find(_playing, nullptr);
    if (place == _playing.end()) {
        place = _playing.emplace(place);
        Mix_AllocateChannels(static_cast<int>(_playing.size()));
    }
    *place = channel;
    channel->_index = static_cast<int>(place - _playing.begin());
    channel->setTransform(transform);
    // What cannot be played, such as a start behind the end, is over at once.
    if (Mix_PlayChannel(channel->_index, channel->_part.get(), loops == Sound::endless ? -1 : loops) < 0)
        wakeLoop();
}

void SoundMixer::stop(SoundChannel* channel) {
    // A wave that is cut off clicks. Until it has faded, another channel keeps the samples, to which nobody listens.
    constexpr int fade = 150;
    const auto rest = make<SoundChannel>();
    rest->_sound = std::exchange(channel->_sound, nullptr);
    rest->_part = channel->_part;
    rest->_index = channel->_index;
    _playing[static_cast<std::size_t>(rest->_index)] = rest;
    Mix_FadeOutChannel(rest->_index, fade);
}

void SoundMixer::setMuted(bool muted) {
    _muted = muted;
    if (_isOpen)
        Mix_MasterVolume(muted ? 0 : MIX_MAX_VOLUME);
}

void SoundMixer::poll() {
    for (std::size_t i = 0; i < _playing.size(); ++i) {
        const Ref<SoundChannel> channel = _playing[i];
        if (!channel || Mix_Playing(static_cast<int>(i)))
            continue;
        channel->_sound = nullptr;
        _playing[i] = nullptr;
        guarded([&] { channel->dispatchEventWith("soundComplete"); });
    }
}

}
