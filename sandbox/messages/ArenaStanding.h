#pragma once

#include "sandbox/World.h"

/// How the player stands in the encounter arena, among everybody who fights there.
namespace sandbox::arena {

/// Each has points and a ranking of its own.
enum Size { OneAgainstOne = 1, TwoAgainstTwo = 2 };

/// The field with the points of this size, in the state's "arena" as in its "arena.players".
std::string pointsOf(Size size);
/// From 1; 0 for a player without points.
int rank(World& world, Size size);
/// The leaderboard of the fights of one against one, with so many rows.
engine::Value leaderboard(World& world, std::size_t most);

/// Rounds until the reward of a span, "today" or "this_week"; 0 once it was paid.
int roundsLeft(World& world, const std::string& span);
/// Counts a round that has just ended. Tells the player what it has earned him, if anything.
std::string countRound(World& world, bool hasWon);

}
