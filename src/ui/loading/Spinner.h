#pragma once

#include "ui/effects/LoopingClip.h"

namespace game {

/// The turning picture of the waiting boxes.
Ref<LoopingClip> createSpinner();

}
