/*
 * Plays music and effects through the asset store, each behind its own switch. One channel is held
 * for the music; effects are not held, and those started with clash are remembered by name until
 * they complete.
 */
#include "core/SoundManager.h"

#include "core/ResourceManager.h"

namespace game {

void SoundManager::init(int isMusic, int isEffect) {
    _isMusic = isMusic;
    _isEffect = isEffect;
}

void SoundManager::reset() {
    stopMusic();
    _effectMap.clear();
    _curMusicName = "scene";
    _isMusic = _isEffect = 0;
}

void SoundManager::stopMusic() {
    // The field is emptied first, so whatever stopping sets off already finds no music here.
    if (const Ref<SoundChannel> channel = std::exchange(_musicChannel, nullptr))
        channel->stop();
}

void SoundManager::playMusic(const std::string& name, double startTime, int loops, const SoundTransform& transform) {
    if (!_isMusic)
        return;
    stopMusic();
    _curMusicName = name;
    _musicChannel = ResourceManager::instance().playSound(name, startTime, loops, transform);
}

Ref<SoundChannel> SoundManager::playEffect(const std::string& name, bool clash) {
    if (!_isEffect || _effectMap.contains(name))
        return nullptr;
    Ref<SoundChannel> channel = ResourceManager::instance().playSound(name);
    // Without a channel no soundComplete would come, and a remembered name would block the effect
    // until the set is cleared.
    if (!channel || !clash)
        return channel;
    _effectMap.insert(name);
    channel->addEventListener("soundComplete", EventCallback([name] { _effectMap.erase(name); }));
    return channel;
}

void SoundManager::setIsMusic(int isMusic) {
    if (_isMusic == isMusic)
        return;
    // Stored before playMusic, which returns at once while the switch is off.
    _isMusic = isMusic;
    if (isMusic)
        playMusic(_curMusicName);
    else
        stopMusic();
}

}
