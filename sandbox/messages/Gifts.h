#pragma once

#include "sandbox/World.h"

/// Rewards as events write them: {type, id, num}, where the type is "card", "item", "pet", or the letter of a currency,
/// such as "S" for silver and "G" for garnets.
namespace sandbox::gifts {

void give(World& world, const engine::Value& gift);
void give(World& world, const std::vector<engine::Value>& gifts);

}
