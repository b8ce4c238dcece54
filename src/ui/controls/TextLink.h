#pragma once

#include "ui/controls/CustomButton.h"

namespace game {

/// An underlined text to tap, red under the finger.
Ref<CustomButton> makeTextLink(double size);

}
