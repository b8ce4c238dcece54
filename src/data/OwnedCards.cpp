/*
 * Keeps the player's cards in a map from card id to one shared record, filled from the server's
 * entries. `load` starts again from an empty map, while `update` changes a held record in place,
 * so whoever shares it sees the new count. `isHasNewCard` is only ever raised here, so it stays
 * set through a new `load`.
 */
#include "data/OwnedCards.h"

#include "data/CardItems.h"

namespace game {

namespace {

constexpr std::int32_t isNew = 1;

/// Null when no data file knows the card.
Ref<CardItemData> cardOf(const Value& entry) {
    Ref<CardItemData> card = createCardItem(entry["cid"].toInt());
    if (!card)
        return nullptr;
    card->tid = entry["tid"].toInt();
    card->num = entry["num"].toInt();
    card->status = entry["status"].toInt();
    return card;
}

}

void OwnedCards::load(const Value& entries) {
    _cardMap.clear();
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const Ref<CardItemData> card = cardOf(entries[i]);
        if (!card)
            continue;
        _cardMap[card->id] = card;
        isHasNewCard |= card->status == isNew;
    }
}

Ref<CardItemData> OwnedCards::update(const Value& entry) {
    isHasNewCard |= entry["status"].toInt() == isNew;
    const auto held = _cardMap.find(entry["cid"].toInt());
    if (held == _cardMap.end()) {
        const Ref<CardItemData> card = cardOf(entry);
        // Without copies the card is not stored, but the caller still gets its record.
        if (card && card->num > 0)
            _cardMap[card->id] = card;
        return card;
    }
    // This reference keeps the record alive for the return after `erase` has removed its entry.
    const Ref<CardItemData> card = held->second;
    card->status = entry["status"].toInt();
    card->num = entry["num"].toInt();
    if (card->num <= 0)
        _cardMap.erase(held);
    return card;
}

std::vector<Ref<CardItemData>> OwnedCards::getAllCard(bool isClone) const {
    std::vector<Ref<CardItemData>> cards;
    cards.reserve(_cardMap.size());
    for (const auto& [id, card] : _cardMap)
        cards.push_back(isClone ? clone(card) : card);
    return cards;
}

std::string OwnedCards::md5String() const {
    std::string text;
    // The map goes by id, so the same cards give the same text whatever order they came in.
    for (const auto& [id, card] : _cardMap)
        text += std::to_string(id) + ':' + std::to_string(card->num) + '|';
    return text;
}

}
