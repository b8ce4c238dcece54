#pragma once

#include "core/Engine.h"
#include "engine/sound/Sound.h"

#include <set>

namespace game {

/// Music and effects, with the player's switches for both. Sounds go by their file's name; one that is not loaded plays
/// nothing.
class SoundManager {
public:
    static constexpr int endless = 2147483647;

    /// Takes both switches, 0 or 1, from the player's settings.
    static void init(int isMusic, int isEffect);
    static void reset();

    /// Replaces the music. While music is off nothing happens, and the last music stays the one to come back.
    static void playMusic(const std::string& name, double startTime = 0, int loops = endless,
                          const SoundTransform& transform = {});
    /// With `clash` the effect never overlaps itself: it is left out while it sounds. Null when nothing plays.
    static Ref<SoundChannel> playEffect(const std::string& name, bool clash = false);
    /// Lets every effect start again, also those that still sound.
    static void resetEffectMap() { _effectMap.clear(); }

    static int isMusic() { return _isMusic; }
    /// Switching on starts the last music from its beginning.
    static void setIsMusic(int isMusic);
    static int isEffect() { return _isEffect; }
    static void setIsEffect(int isEffect) { _isEffect = isEffect; }

private:
    static void stopMusic();

    static inline Ref<SoundChannel> _musicChannel;
    static inline std::string _curMusicName = "scene";
    static inline int _isMusic = 0;
    static inline int _isEffect = 0;
    static inline std::set<std::string> _effectMap;
};

}
