#pragma once

#include "sandbox/World.h"

/// What the player owns besides cards. The state holds it as the list "bag", each entry with {tid, item_id, num, is_on,
/// intensifyLv, durable}: equipment one by one, everything else in stacks.
namespace sandbox::bag {

std::vector<engine::Value>& items(World& world);
/// Null when there is no such entry.
engine::Dictionary* find(World& world, const engine::Value& tid);
/// How many of an item there are.
int count(World& world, int itemId);
/// Gives the player an item, and tells its entry.
engine::Value add(World& world, int itemId, int count);
void remove(World& world, const engine::Value& tid, int count);
/// Takes so many of a kind.
void spend(World& world, int itemId, int count);
/// Takes the garnets; false when there are too few.
bool pay(World& world, int garnets);

}
