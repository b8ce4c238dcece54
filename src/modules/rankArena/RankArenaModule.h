#pragma once

#include "core/Module.h"
#include "modules/rankArena/RankArenaController.h"

namespace game {

/// The way into both arenas, and the ranked one: a ladder whose places are taken by challenging who holds them.
class RankArenaModule : public ModuleOf<RankArenaModel, RankArenaView, RankArenaController> {
public:
    static constexpr const char* NAME = "rankArena";
};

}
