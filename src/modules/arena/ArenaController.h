#pragma once

#include "core/Controller.h"
#include "modules/arena/ArenaModel.h"
#include "modules/arena/ArenaView.h"

namespace game {

/// Leads the player from the hall into a room, through its battle and back.
class ArenaController : public ControllerOf<ArenaView, ArenaModel> {};

}
