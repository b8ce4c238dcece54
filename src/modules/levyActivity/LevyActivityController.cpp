/*
 * Asks for the race at each showing, passes pack openings to the model and race results to the
 * view.
 */
#include "modules/levyActivity/LevyActivityController.h"

namespace game {

void LevyActivityController::initialize() {
    forward("addedToStage", "openLevyActivity");
    forward("openPacks", "openCollPackage");
    model()->addEventListener("openLevyActivityResult", this,
                              [this](const Ref<LevyRaceVO>& race) { view()->setData(race); });
}

}
