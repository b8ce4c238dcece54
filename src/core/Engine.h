#pragma once

#include "engine/base/EventDispatcher.h"
#include "engine/base/Log.h"
#include "engine/base/Ref.h"
#include "engine/base/Value.h"
#include "engine/controls/Control.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/time/Timer.h"
#include "engine/time/Tween.h"

/// The game itself. It stands on the engine and names its parts without a prefix.
namespace game {

using namespace engine;

}
