#pragma once

#include "sandbox/World.h"

/// What the player owns besides cards. The state holds it as the list "bag", each entry with {tid, item_id, num, is_on,
/// intensifyLv, durable}: equipment one by one, everything else in stacks.
namespace sandbox::bag {

/// How well the player fights with what he wears. All but the health are points, a dozen to the percent.
struct Prowess {
    int health = 0;
    int heroCritical = 0;
    int soldierCritical = 0;
    int soldierDefence = 0;
};
/// Broken wings add nothing.
Prowess prowess(World& world);
/// The wings that the player wears; 0 for none.
int wings(World& world);

std::vector<engine::Value>& items(World& world);
/// Null when there is no such entry.
engine::Dictionary* find(World& world, const engine::Value& tid);
/// How many of an item there are.
int count(World& world, int itemId);
/// There is a cell for one more of this item, once so many entries have left theirs.
bool hasRoom(World& world, int itemId, int leaving = 0);
/// Gives the player an item, and tells its entry. What finds no cell comes by post; without any there is no entry.
engine::Value add(World& world, int itemId, int count);
void remove(World& world, const engine::Value& tid, int count);
/// Takes so many of a kind.
void spend(World& world, int itemId, int count);
/// The treasure map that leads to a cave.
int mapTo(int cave);
/// What there is of these items, as the forge and the luck shop tell it: a list of {item_id, cur_num}.
engine::Value stock(World& world, std::initializer_list<int> itemIds);
/// Takes the garnets; false when there are too few.
bool pay(World& world, int garnets);

}
