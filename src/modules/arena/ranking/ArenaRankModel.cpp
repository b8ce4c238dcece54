#include "modules/arena/ranking/ArenaRankModel.h"

namespace game {

void ArenaRankModel::initialize() {
    addService("ArenaRankList", ArenaCmd::ARENA_RANK_SHOW, &ArenaRankModel::onList, {.success = Success::AnyValue});
}

void ArenaRankModel::onList(const Ref<RankListVO>& list) {
    _list = list;
    _rows->setItems(list->rankUnits);
    dispatchEventWith("rankListResult");
}

}
