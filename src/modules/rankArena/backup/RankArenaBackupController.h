#pragma once

#include "core/Controller.h"
#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "modules/rankArena/backup/RankArenaDefendSetPopup.h"

namespace game {

class RankArenaBackupController : public ControllerOf<RankArenaDefendSetPopup, RankArenaBackupModel> {};

}
