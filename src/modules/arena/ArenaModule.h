#pragma once

#include "core/Module.h"
#include "modules/arena/ArenaController.h"

namespace game {

/// The encounter arena: rooms whose players the server matches against others. It lives as long as the city, since an
/// offer to fight a shadow may come at any time.
class ArenaModule : public ModuleOf<ArenaModel, ArenaView, ArenaController> {
public:
    static constexpr const char* NAME = "arena";
};

}
