#pragma once

#include "core/Engine.h"
#include "engine/controls/CheckBox.h"

namespace game {

/// A check box that the theme leaves alone: its screen gives it its icons.
class CustomCheck : public CheckBox {
public:
    CustomCheck() { setName("custom"); }
};

}
