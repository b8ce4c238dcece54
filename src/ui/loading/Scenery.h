#pragma once

#include "core/Engine.h"

namespace game {

/// Puts the background of a battle behind another screen. It covers the area without borders as soon as it is loaded.
Ref<Image> putScenery(Container& parent, const std::string& scene, const Rectangle& area);

}
