#pragma once

#include "core/Engine.h"

namespace game {

/// Covers a screen on which the player waits. The picture is there from the first frame, so that no screen flashes
/// dark between two that have it.
void addLoadingPicture(Control& screen);

}
