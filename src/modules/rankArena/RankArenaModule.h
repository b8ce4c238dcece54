#pragma once

#include "core/Module.h"
#include "modules/rankArena/RankArenaController.h"

namespace game {

/// The way into both arenas, and the ranked one: a ladder whose places are taken by challenging who holds them.
///
/// `ladder` is its first screen. `defence` sets up the deck and the boosts with which a player holds his place,
/// `backup` the soldiers beside him, and `reports` tells of past battles.
class RankArenaModule : public ModuleOf<RankArenaModel, RankArenaView, RankArenaController> {
public:
    static constexpr const char* NAME = "rankArena";
};

}
