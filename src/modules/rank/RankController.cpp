/*
 * Requests the leaderboards when the view comes on stage and hands the reply to it.
 */
#include "modules/rank/RankController.h"

namespace game {

void RankController::initialize() {
    forward("addedToStage", "getRankInfo");
    model()->addEventListener("getRankInfoResult", view(), &RankView::setRankings);
}

}
