#include "modules/rankArena/RankArenaController.h"

#include "modules/rankArena/backup/RankArenaBackupController.h"
#include "modules/rankArena/defence/RankArenaDefendController.h"

namespace game {

void RankArenaController::initialize() {
    join<RankArenaDefendController>(view()->defence.get(), model()->defence.get());
    join<RankArenaBackupController>(view()->backup.get(), model()->backup.get());
}

}
