/*
 * Registers the one service that fetches the player's standing in the arena.
 */
#include "modules/arenaInfo/ArenaInfoModel.h"

#include "server/MessageTypes.h"

namespace game {

void ArenaInfoModel::initialize() {
    addService("arenaInfoCheckSport", ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, &ArenaInfoModel::onStanding,
               {.success = Success::AnyValue});
}

}
