#pragma once

#include "core/Engine.h"

namespace game {

/// Nothing to be seen: a modal pop-up of its own, it holds the player while something runs that cannot be interrupted.
/// What lies beneath can neither be touched nor left by the back key.
class Shield : public Control {};

}
