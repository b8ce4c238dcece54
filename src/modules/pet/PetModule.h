#pragma once

#include "core/Module.h"
#include "modules/pet/PetController.h"

namespace game {

/// Pets: where they come from, what they eat and learn, and what becomes of them.
class PetModule : public ModuleOf<PetModel, PetView, PetController> {
public:
    static constexpr const char* NAME = "pet";
};

}
