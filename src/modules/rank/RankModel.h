#pragma once

#include "modules/rank/RankRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The leaderboards of the latest reply.
///
/// Service: "getRankInfo". Event: "getRankInfoResult" with a `WorldRankInfoVO`.
class RankModel : public ServerModel {
public:
    void initialize() override;

private:
    void onRankings(const Ref<WorldRankInfoVO>& rankings) { dispatchEventWith("getRankInfoResult", rankings); }
};

}
