#pragma once

#include "modules/battle/actions/Playback.h"

/// How each kind of battle action is played. An action holds `playing` for as long as the next one has to wait, and
/// lets it go at once when nothing has to.
namespace game::actions {

/// An action of its own. One that nobody knows is logged and over.
void play(Playback& on, const Action& action, const Ref<Playing>& playing);
/// What an action does to one of its targets. Only a push makes whoever holds `playing` wait; it may be null.
void playTarget(Playback& on, const Action& target, const Ref<Playing>& playing = nullptr);
void playTargets(Playback& on, const std::vector<Action>& targets);

// Moves.
void join(Playback& on, const Action& action, const Ref<Playing>& playing);
void walk(Playback& on, const Action& action, const Ref<Playing>& playing);
void fly(Playback& on, const Action& action, const Ref<Playing>& playing);

// Attacks.
void attack(Playback& on, const Action& action, const Ref<Playing>& playing);
/// The unit strikes back without moving.
void attackReflex(Playback& on, const Action& action, const Ref<Playing>& playing);
void multiAttack(Playback& on, const Action& action, const Ref<Playing>& playing);
void hit(Playback& on, const Action& action, bool isShaking = true);

// Skills, of units and of cards.
void autoSkill(Playback& on, const Action& action, const Ref<Playing>& playing);
void activeSkill(Playback& on, const Action& action, const Ref<Playing>& playing);

// Pets.
void petSkill(Playback& on, const Action& action, const Ref<Playing>& playing);
void petRelease(Playback& on, const Action& action, const Ref<Playing>& playing);
void petAttack(Playback& on, const Action& action, const Ref<Playing>& playing);

// What changes a unit where it stands.
void buff(Playback& on, const Action& action);
void halo(Playback& on, const Action& action);
void removeBuff(Playback& on, const Action& action);
void removeHalo(Playback& on, const Action& action);
void buffRound(Playback& on, const Action& action);
void hpChange(Playback& on, const Action& action);
void treat(Playback& on, const Action& action);
void removeArmy(Playback& on, const Action& action);
void disappear(Playback& on, const Action& action);
void rebirth(Playback& on, const Action& action);
void guardianAngel(Playback& on, const Action& action);
void attributeChange(Playback& on, const Action& action);
/// Another figure takes the unit's place: its bones, or a soldier.
void transform(Playback& on, const Action& action);
void updateUser(Playback& on, const Action& action);

// The player's hand and graveyard.
void addCard(Playback& on, const Action& action);
void updateCard(Playback& on, const Action& action);
void takeCard(Playback& on, const Action& action);
void addDeadCard(Playback& on, const Action& action);
void removeDeadCard(Playback& on, const Action& action);

}
