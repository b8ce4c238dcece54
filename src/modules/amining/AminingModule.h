#pragma once

#include "core/Module.h"
#include "modules/amining/AminingController.h"

namespace game {

/// The silver mine: garnets go in, silver and stars come out.
class AminingModule : public ModuleOf<AminingModel, AminingView, AminingController> {
public:
    static constexpr const char* NAME = "amining";
};

}
