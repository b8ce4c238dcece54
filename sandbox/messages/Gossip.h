#pragma once

#include "sandbox/World.h"

/// What others do at events, told as a log. The state holds the event's `sayings`, with places for two names, and its
/// `log`, the newest line first.
namespace sandbox::gossip {

/// Somebody does something.
void add(World& world, const std::string& event);
/// A log that has just begun has a past all the same.
const std::vector<engine::Value>& log(World& world, const char* event);

}
