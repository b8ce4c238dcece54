#pragma once

#include "ui/windows/FullWindow.h"

namespace game {

/// The encounter arena: the hall, or the room in which the player is.
class ArenaView : public FullWindow {};

}
