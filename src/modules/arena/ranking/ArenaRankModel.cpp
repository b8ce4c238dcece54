/*
 * Stores the ranking answer together with the type that was sent, then refills the one lasting
 * collection before "rankListResult" tells the listeners.
 */
#include "modules/arena/ranking/ArenaRankModel.h"

#include "server/MessageTypes.h"

namespace game {

void ArenaRankModel::initialize() {
    addService("ArenaRankList", ArenaCmd::ARENA_RANK_SHOW, &ArenaRankModel::onList, {.success = Success::AnyValue});
}

void ArenaRankModel::onList(const Ref<RankListVO>& list, const Value& sent) {
    _list = list;
    _type = sent["type"].toInt();
    _rows->setItems(list->rankUnits);
    dispatchEventWith("rankListResult");
}

}
