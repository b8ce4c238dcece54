/*
 * Passes the mine's requests from view to model, and shows the panel only after its prices have
 * arrived.
 */
#include "modules/amining/AminingController.h"

namespace game {

void AminingController::initialize() {
    forward("addedToStage", "mineSilverRequest");
    forward("mineEvent", "mineRequest");
    forward("tenMineEvent", "tenMineRequest");
    model()->addEventListener("mineSilverResult", this, [this](const Ref<MineListInfoData>& prices) {
        view()->minePanel->setData(prices);
        view()->minePanel->setVisible(true);
    });
}

}
