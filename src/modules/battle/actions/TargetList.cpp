/*
 * Spreads a list of actions over their units, which play side by side, while actions for the same
 * unit keep their order. An entry in _queues, even an empty one, marks a unit as busy: take adds
 * to it, and release removes it and plays what has gathered. The callbacks hold a reference to the
 * list, so it lives until the last shot or push is over.
 */
#include "modules/battle/actions/TargetList.h"

#include "data/DataManager.h"
#include "modules/battle/actions/Actions.h"

namespace game {

namespace {

/// Only what hurts is thrown for all to see; anything else still takes its time.
bool isVisibleShot(int action) {
    return action == ActionStatus::HIT || action == ActionStatus::REPULSE || action == ActionStatus::MULTI_ATTACK ||
           action == ActionStatus::HIT_REFLEX;
}

}

void TargetList::play(const std::vector<Action>& targets, const Shot& shot) {
    for (const Action& target : targets)
        take(target, shot);
}

// Say two hits for unit 5 come with a shot. The first flies and opens an empty queue, and the
// second is put into it. On arrival the first is played, then release plays the second with an
// empty shot, so that it takes effect at once.
void TargetList::take(const Action& target, const Shot& shot) {
    if (const auto queue = _queues.find(target->tid); queue != _queues.end()) {
        queue->second.push_back(target);
        return;
    }
    const auto arrive = [self = Ref<TargetList>(this), target] {
        // A push that starts on arrival keeps the queue closed until the unit has stopped. If the
        // unit is gone, the push is dropped and the queue is released right away.
        if (target->action == ActionStatus::REPULSE && self->push(target))
            return;
        if (target->action != ActionStatus::REPULSE)
            actions::playTarget(self->_on, target);
        self->release(target->tid);
    };
    if (throwAt(_on, target, shot, arrive)) {
        _queues[target->tid];
        return;
    }
    if (target->action != ActionStatus::REPULSE)
        return actions::playTarget(_on, target);
    if (push(target))
        _queues[target->tid];
}

void TargetList::release(std::int32_t tid) {
    // The entry is taken out before its actions are played, or they would queue up behind
    // themselves. If one of them starts a push, a new entry is made and the rest wait again.
    const auto queue = _queues.extract(tid);
    if (!queue.empty())
        play(queue.mapped());
}

bool TargetList::push(const Action& target) {
    BattleRoleAnimation* const unit = _on.formation->repulseAction(target);
    if (!unit)
        return false;
    _on.at(unit, Animation::MOVE_COMPLETE, [self = Ref<TargetList>(this), unit, target] {
        // The number tells what the push has cost, so it starts from what the unit was before.
        unit->setData(unit->oriData);
        actions::hit(self->_on, target);
        self->release(target->tid);
    });
    return true;
}

bool TargetList::throwAt(Playback& on, const Action& target, const Shot& shot, std::function<void()> onArrived) {
    // A pushed unit is aimed at in the cell its own data gives, not in the one the action names.
    Point end = Playback::cellOf(*target);
    if (target->action == ActionStatus::REPULSE) {
        const BattleRoleAnimation* const unit = on.formation->getAnimation(target->tid);
        if (!unit || !unit->data())
            return false;
        end = Playback::cellOf(*unit->data());
    }
    Animation* track = nullptr;
    for (const std::int32_t id : shot.skills) {
        if (shot.isHandedOn)
            Playback::addSkill(*target, id);
        // The first skill with a visible track provides the flying figure. The loop still runs on,
        // since the remaining skills may have to be added to the target.
        const Ref<SkillData> skill = track ? nullptr : DataManager::tables.skillMap.find(id);
        if (skill)
            track = on.effect->showTrackEffect(skill->res, shot.from, end, target->direction);
    }
    if (!track)
        return false;
    if (!isVisibleShot(target->action))
        track->setAlpha(0);
    on.at(track, Animation::MOVE_COMPLETE, [track, onArrived = std::move(onArrived)] {
        // Holds the figure while onArrived runs, so that it can still be removed afterwards.
        const Ref<Animation> arrived(track);
        onArrived();
        arrived->removeFromParent(true);
    });
    return true;
}

}
