/*
 * Registers the leaderboard request, whose reply goes on as an event.
 */
#include "modules/rank/RankModel.h"

#include "server/MessageTypes.h"

namespace game {

void RankModel::initialize() {
    addService("getRankInfo", NoticeBoardCmd::GET_RANK_INFO, &RankModel::onRankings, {.success = Success::AnyValue});
}

}
