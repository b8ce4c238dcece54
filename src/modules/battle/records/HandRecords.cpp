/*
 * Builds a hand card from its table entry; an id without one still gives a card carrying the three
 * arguments.
 */
#include "modules/battle/records/HandRecords.h"

#include "data/DataManager.h"

namespace game {

Ref<BattleCardData> BattleCardData::create(std::int32_t id, std::int32_t tid, std::int32_t round) {
    const auto card = make<BattleCardData>();
    if (const Ref<CardData> original = DataManager::getCardByID(id))
        card->copy(*original);
    card->id = id;
    card->tid = tid;
    card->round = round;
    return card;
}

}
