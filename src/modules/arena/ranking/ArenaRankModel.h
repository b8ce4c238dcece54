#pragma once

#include "engine/lists/Collection.h"
#include "server/ServerModel.h"

namespace game {

/// A player in the arena's ranking.
struct RankUnitVO : Record {
    std::int32_t rank;
    std::string userName;
    /// The player classes begin above 50.
    std::int32_t careerId = 50;
    std::int32_t point1v1;
    std::int32_t point2v2;
    std::int32_t winRate;
    std::int32_t power;
};
BOOST_DESCRIBE_STRUCT(RankUnitVO, (Record), (rank, userName, careerId, point1v1, point2v2, winRate, power))

struct RankListVO : Record {
    /// 0 for a player who has none.
    std::int32_t myRank;
    std::int32_t myScore;
    std::int32_t rankType = 1;
    std::int32_t serverId;
    std::int32_t updateTime;
    std::vector<Ref<RankUnitVO>> rankUnits;
};
BOOST_DESCRIBE_STRUCT(RankListVO, (Record), (myRank, myScore, rankType, serverId, updateTime, rankUnits))

/// The arena's ranking, for one or two players a side; whoever shows one shows the last that was asked for.
///
/// Service: "ArenaRankList" with {type}. Event: "rankListResult".
class ArenaRankModel : public ServerModel {
public:
    enum Type { OneAgainstOne = 1, TwoAgainstTwo = 2 };

    void initialize() override;

    /// Null before the first.
    const Ref<RankListVO>& rankListData() const { return _list; }
    /// Of how many players a side it tells, as it was asked for; 0 before the first.
    std::int32_t shownType() const { return _type; }
    /// Its rows.
    const Ref<Collection>& rankListCollection() const { return _rows; }

private:
    void onList(const Ref<RankListVO>& list, const Value& sent);

    Ref<RankListVO> _list;
    std::int32_t _type = 0;
    const Ref<Collection> _rows = make<Collection>();
};

}
