/*
 * Wires the page to its model: events of the view become requests to the model's services, and the
 * model's events come back as calls on the view. A failed request ends the hunt, since otherwise
 * the hunt buttons would stay disabled.
 */
#include "modules/explore/ExploreController.h"

namespace game {

void ExploreController::initialize() {
    forward("addedToStage", "open_discovery");
    forward("ExploreOneRequest", "discovery_proc");
    forward("ExploreTenRequest", "discovery_ten_proc");
    forward("GetExploreAwardRequest", "get_dis_award");
    model()->addEventListener("OpenDiscoveryReturn", this, [this] { view()->setData(model()->disInfoVO()); });
    model()->addEventListener("ShowExploreReward", this,
                              [this](const Ref<DisResultVO>& found) { view()->showEffect(found); });
    model()->addEventListener("GetDiscoveryAwardReturn", this, [this](std::int32_t box) {
        view()->onShowExploreFloorReward(static_cast<std::size_t>(box));
    });
    model()->addEventListener(ServerModel::REQUEST_FAILED, view(), &ExploreView::endHunt);
}

}
