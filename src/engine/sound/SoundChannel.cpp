/*
 * Passes stopping, volume and pan on to the mixer while the channel is playing.
 */
#include "engine/sound/SoundChannel.h"

#include "engine/sound/Sound.h"
#include "engine/sound/SoundMixer.h"

#include <algorithm>

#include <SDL_mixer.h>

namespace engine {

void SoundChannel::stop() {
    if (isPlaying())
        SoundMixer::instance().stop(this);
}

void SoundChannel::setTransform(const SoundTransform& transform) {
    if (!isPlaying())
        return;
    const auto level = [](double share) { return static_cast<Uint8>(std::clamp(share, 0.0, 1.0) * 255); };
    Mix_Volume(_index, static_cast<int>(std::clamp(transform.volume, 0.0, 1.0) * MIX_MAX_VOLUME));
    // At pan 0.5 the left gets 127, while the right's 1.5 is clamped and gives 255.
    Mix_SetPanning(_index, level(1 - transform.pan), level(1 + transform.pan));
}

}
