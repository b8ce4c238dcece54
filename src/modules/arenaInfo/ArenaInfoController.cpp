#include "modules/arenaInfo/ArenaInfoController.h"

namespace game {

void ArenaInfoController::initialize() {
    view()->addEventListener("addedToStage", this, [this] { model()->request("arenaInfoCheckSport"); });
    forward("arenaInfoCheckSportRequest", "arenaInfoCheckSport");
    model()->addEventListener("arenaInfoCheckSportResult", view(), &ArenaInfoView::setData);
}

}
