#pragma once

namespace game {

/// Makes the features known to the registry. Each has its line in Modules.cpp; without one it is passed over.
void registerModules();

}
