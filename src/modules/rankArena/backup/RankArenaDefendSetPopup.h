#pragma once

#include "ui/windows/Window.h"

namespace game {

/// The backup soldiers: where they stand, and how good they are.
class RankArenaDefendSetPopup : public Window {};

}
