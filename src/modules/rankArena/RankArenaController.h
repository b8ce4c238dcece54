#pragma once

#include "core/Controller.h"
#include "modules/rankArena/RankArenaModel.h"
#include "modules/rankArena/RankArenaView.h"

namespace game {

/// Leads to one of the arenas, and through the challenges of the ranked one.
class RankArenaController : public ControllerOf<RankArenaView, RankArenaModel> {
protected:
    void initialize() override;
};

}
