#pragma once

#include "data/DataManager.h"

namespace game {

/// A card's record for lists that tell more of it: how many there are, or whether it can be picked. Null when no data
/// file knows the card.
inline Ref<CardItemData> createCardItem(std::int32_t id) {
    const Ref<CardData> known = DataManager::getCardByID(id);
    if (!known)
        return nullptr;
    auto card = make<CardItemData>();
    card->copy(*known);
    return card;
}

}
