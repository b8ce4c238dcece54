#include "modules/rank/RankController.h"

namespace game {

void RankController::initialize() {
    view()->addEventListener("addedToStage", this, [this] { model()->request("getRankInfo"); });
    model()->addEventListener("getRankInfoResult", view(), &RankView::setRankings);
}

}
