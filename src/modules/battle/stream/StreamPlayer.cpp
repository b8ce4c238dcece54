/*
 * Takes actions from the source and shows them one at a time: `play` starts one, and the end of
 * its `Playing` calls `end`, which calls `play` again. A timer ends an action that outlasts
 * `longestAction`. `end` ignores a number that is out of date or already over, so a late end
 * cannot cut short the action that runs now.
 */
#include "modules/battle/stream/StreamPlayer.h"

#include "core/UpdateManager.h"

namespace game {

StreamPlayer::~StreamPlayer() {
    UpdateManager::instance().remove(_patience);
}

void StreamPlayer::play() {
    // An action may be over before `show` returns; the loop that showed it goes on.
    if (_isShowing)
        return;
    const Ref<StreamPlayer> keepAlive(this);
    while (!_isPlaying && !_isClosing && !_isStopping) {
        const Ref<BattleActionData> action = _source();
        if (!action)
            return;
        _isShowing = true;
        show(action);
        _isShowing = false;
    }
    if (_isClosing && !_isPlaying && !std::exchange(_isClosed, true))
        dispatchEventWith("closed");
}

void StreamPlayer::show(const Ref<BattleActionData>& action) {
    _isPlaying = true;
    const auto onOver = [this, number = ++_number] { end(number); };
    const Ref<Playing> playing = make<Playing>(Callback<>(this, onOver));
    const auto onStuck = [this, number = _number, code = action->action] {
        log("Battle action " + std::to_string(code) + " does not end");
        end(number);
    };
    _patience = UpdateManager::instance().delayCall({this, onStuck}, longestAction);
    // If `_show` keeps no copy of `playing`, the action ends as this method returns, and the loop
    // in `play` takes the next.
    guarded([&] { _show(action, playing); });
}

void StreamPlayer::end(int number) {
    if (number != _number || !_isPlaying)
        return;
    UpdateManager::instance().remove(std::exchange(_patience, nullptr));
    _isPlaying = false;
    play();
}

void StreamPlayer::close() {
    _isClosing = true;
    play();
}

}
