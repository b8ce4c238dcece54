#pragma once

#include "sandbox/World.h"

namespace sandbox::accounts {

/// The account's id, or the service's error code.
int signUp(World& world, const std::string& name, const std::string& password, const std::string& email);
int logIn(World& world, const std::string& name, const std::string& password);

/// What the game login tells about this account: whether it may enter, and whether the client is too old.
engine::Value loginResult(const World& world, const std::string& id);

}
