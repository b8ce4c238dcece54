#pragma once

#include "core/Module.h"
#include "modules/wishingWell/WishingWellController.h"

namespace game {

/// The player throws silver or garnets into a well, and something comes back.
class WishingWellModule : public ModuleOf<WishingWellModel, WishingWellView, WishingWellController> {
public:
    static constexpr const char* NAME = "wishingWell";
};

}
