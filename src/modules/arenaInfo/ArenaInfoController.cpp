/*
 * Requests the standing when the window appears or the player asks, and hands each answer to the
 * view.
 */
#include "modules/arenaInfo/ArenaInfoController.h"

namespace game {

void ArenaInfoController::initialize() {
    forward("addedToStage", "arenaInfoCheckSport");
    forward("arenaInfoCheckSportRequest", "arenaInfoCheckSport");
    model()->addEventListener("arenaInfoCheckSportResult", view(), &ArenaInfoView::setData);
}

}
