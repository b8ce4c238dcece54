#pragma once

#include "core/Controller.h"

namespace game {

/// The place that is kept for the pets' equipment, of which the server knows nothing yet.
class PetEquipModel : public Model {};

class PetEquipView : public View {
public:
    PetEquipView() { setSize(900, 560); }
};

class PetEquipController : public ControllerOf<PetEquipView, PetEquipModel> {};

}
