#pragma once

#include "engine/display/FrameClip.h"

namespace game {

/// The turning picture of the waiting boxes. It turns while it is on the shared clock.
engine::Ref<engine::FrameClip> createSpinner();

}
