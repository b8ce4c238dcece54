#pragma once

#include <string>
#include <vector>

namespace game {

/// Makes the features known to the registry. Each has its line in Modules.cpp; without one it is passed over.
/// Gives their names.
std::vector<std::string> registerModules();

}
