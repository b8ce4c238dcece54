#pragma once

#include "core/Engine.h"

namespace game {

/// Leaves what lies on top as the player would: by a tap beside it, by its close button, or as its "Cancel" does. Under
/// a `Shield` he stays. False when nothing there can be left.
bool goBack(Stage& stage);

}
