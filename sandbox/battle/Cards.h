#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// An ability as the data files tell it: what it does, how strongly and for how many rounds.
struct Ability {
    int id = 0;
    std::string op;
    int power = 0;
    int rounds = 0;
};

/// From "skill", "petSkill" or "active_skill".
Ability readAbility(World& world, const std::string& file, int id);

/// What a skill card reaches.
struct Aim {
    int columns = 1;
    int rows = 1;
    bool hitsEnemies = false;
    bool hitsFriends = false;
    bool isForHeroes = false;

    /// Column and row of the area's first cell when the player has chosen this one.
    std::pair<int, int> corner(int column, int row) const;
};

/// A card as battles use it.
struct Card {
    int id = 0;
    int quality = 1;
    /// Turns of its owner between drawing and playing it.
    int wait = 1;
    int health = 0;
    int attack = 0;
    /// Arrows and spells fly; everything else is done by hand.
    bool canShoot = false;
    bool canStandOnWalls = false;
    /// A soldier's abilities, or the one thing that a skill card does.
    std::vector<Ability> abilities;
    bool isSkill = false;
    Aim aim;

    const Ability* find(std::string_view op) const;
    int power(std::string_view op) const;
};

Card readCard(World& world, int id);

}
