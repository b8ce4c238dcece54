#pragma once

#include "data/records/Cards.h"

#include <map>

namespace game {

/// The cards that the player holds, one record for all copies of a card. The server names them in entries {cid, tid,
/// num, status}.
class OwnedCards {
public:
    /// A card has come that the player has not seen in the deck editor.
    bool isHasNewCard = false;

    /// Replaces all cards by those of the list. Cards that the client does not know are left out.
    void load(const Value& entries);
    /// Brings one card up to date; without copies left it is gone. Gives its record, or null for an unknown card.
    Ref<CardItemData> update(const Value& entry);

    const std::map<std::int32_t, Ref<CardItemData>>& cardMap() const { return _cardMap; }
    /// By id; copies unless `isClone` is false.
    std::vector<Ref<CardItemData>> getAllCard(bool isClone = true) const;
    /// All cards with their numbers, "101:2|205:1|". Its digest tells the server whether this list is current.
    std::string md5String() const;

private:
    std::map<std::int32_t, Ref<CardItemData>> _cardMap;
};

}
