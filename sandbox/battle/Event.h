#pragma once

#include <vector>

#include <boost/describe/enum.hpp>

namespace sandbox {

/// What a unit does or suffers, with the numbers that clients know it by.
enum class Act {
    Join = 0,
    Walk = 1,
    Attack = 2,
    Hit = 3,
    Buff = 4,
    HealthChange = 5,
    AutoSkill = 6,
    PlaySkill = 7,
    Rebirth = 8,
    SwapPlaces = 9,
    Halo = 10,
    PushBack = 12,
    MultiAttack = 13,
    Fly = 14,
    BuffRound = 19,
    Disappear = 20,
    RemoveBuff = 21,
    RemoveHalo = 22,
    RemoveUnit = 23,
    ChangeAttributes = 24,
    ReflectedHit = 25,
    StrikeBack = 26,
    AddCard = 27,
    UpdateCard = 28,
    GuardianAngel = 29,
    AddDeadCard = 30,
    Heal = 31,
    RemoveDeadCard = 32,
    TurnToBones = 33,
    TurnToSoldier = 34,
    PetGivesStatus = 35,
    PetChangesCritical = 36,
    PetChangesCards = 37,
    PetTakesCard = 38,
    PetAttack = 39,
    PetEffectHit = 41,
    PetEffect = 42,
    Effect = 99
};
BOOST_DESCRIBE_ENUM(Act, Join, Walk, Attack, Hit, Buff, HealthChange, AutoSkill, PlaySkill, Rebirth, SwapPlaces, Halo,
                    PushBack, MultiAttack, Fly, BuffRound, Disappear, RemoveBuff, RemoveHalo, RemoveUnit,
                    ChangeAttributes, ReflectedHit, StrikeBack, AddCard, UpdateCard, GuardianAngel, AddDeadCard, Heal,
                    RemoveDeadCard, TurnToBones, TurnToSoldier, PetGivesStatus, PetChangesCritical, PetChangesCards,
                    PetTakesCard, PetAttack, PetEffectHit, PetEffect, Effect)

enum class UnitKind { Hero = 0, Soldier = 1, Skill = 2, Pet = 3 };

/// One act, with what is true of the unit afterwards.
struct Action {
    Act act = Act::Join;
    /// The unit, or the card in a hand.
    int tid = 0;
    int card = 0;
    /// Whose it is.
    int player = 0;
    UnitKind kind = UnitKind::Soldier;
    int column = 0;
    int row = 0;
    int attack = 0;
    int health = 0;
    bool isCritical = false;
    bool isBlocked = false;
    /// The unit is still there.
    bool stays = true;
    /// Abilities whose effects are shown.
    std::vector<int> skills;
    /// A status and its rounds; for a card in a hand, the turns that it still waits.
    int status = 0;
    int rounds = 0;
};

/// What somebody does, and what comes of it for others.
struct Event {
    Action by;
    std::vector<Action> targets;
};

}
