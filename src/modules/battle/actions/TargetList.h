#pragma once

#include "modules/battle/actions/Playback.h"

#include <unordered_map>

namespace game {

/// What is thrown at the targets of an attack.
struct Shot {
    Point from;
    std::vector<std::int32_t> skills;
    /// The targets also show these skills when they are hit.
    bool isHandedOn = true;
};

/// Plays what an action does to its targets, all at the same time. While something flies towards a unit, or the unit is
/// being pushed, whatever else happens to it waits behind that, in the order of the list.
class TargetList : public RefCounted {
public:
    /// `playing` may be null when nobody waits for the list's end.
    TargetList(Playback& on, Ref<Playing> playing) : _on(on), _playing(std::move(playing)) {}

    void play(const std::vector<Action>& targets, const Shot& shot = {});

    /// Sends a shot at one target, and calls back when it is there. False when none of the skills can be seen flying.
    static bool throwAt(Playback& on, const Action& target, const Shot& shot, std::function<void()> onArrived);

private:
    void take(const Action& target, const Shot& shot);
    /// False when the unit is not there.
    bool push(const Action& target);
    void release(std::int32_t tid);

    Playback& _on;
    const Ref<Playing> _playing;
    /// By unit: what waits behind its shot or push.
    std::unordered_map<std::int32_t, std::vector<Action>> _queues;
};

}
