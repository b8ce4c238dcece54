#pragma once

#include "sandbox/battle/Battle.h"

/// The player's pets. The state holds them as the list "pets.owned", each with {id, pid, level, exp, character, skills,
/// used, bonus}: `skills` are the learned ones and `used` those that it has given up, both with their levels; `bonus`
/// is what failed rebirths have added to the chance of the next one.
namespace sandbox::pets {

/// The player gets a young one of this species. Returns its character.
int add(World& world, int species);

/// The pet that goes into battle with the player; none when he has sent none.
Pet fighter(World& world);

}
