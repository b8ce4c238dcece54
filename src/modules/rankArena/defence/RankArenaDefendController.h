#pragma once

#include "core/Controller.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"

namespace game {

class RankArenaDefendController : public ControllerOf<RankArenaDefendViewPopup, RankArenaDefendModel> {};

}
