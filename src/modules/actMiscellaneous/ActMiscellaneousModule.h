#pragma once

#include "core/Module.h"
#include "modules/actMiscellaneous/ActMiscellaneousView.h"

namespace game {

/// The operators' notices about events that take place elsewhere in the game. The hub brings them along.
class ActMiscellaneousModule : public ModuleOf<void, ActMiscellaneousView> {
public:
    static constexpr const char* NAME = "actMiscellaneous";
};

}
