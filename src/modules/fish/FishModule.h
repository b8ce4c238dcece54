#pragma once

#include "core/Module.h"
#include "modules/fish/FishController.h"

namespace game {

/// The aquarium: fry grow into fish, which are sold for silver.
class FishModule : public ModuleOf<FishModel, FishView, FishController> {
public:
    static constexpr const char* NAME = "Fish";
};

}
