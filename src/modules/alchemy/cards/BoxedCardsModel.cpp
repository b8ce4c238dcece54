/*
 * Records which cards lie in boxes, with one entry per copy, and refreshes the card after each
 * change.
 */
#include "modules/alchemy/cards/BoxedCardsModel.h"

namespace game {

void BoxedCardsModel::putIntoBox(const Ref<CardItemData>& card) {
    _boxedCards.push_back(card->id);
    setCardEnable(card->id);
}

void BoxedCardsModel::takeOutOfBox(const Ref<CardItemData>& card) {
    // Erases a single entry, so a second copy stays counted.
    if (const auto found = std::ranges::find(_boxedCards, card->id); found != _boxedCards.end())
        _boxedCards.erase(found);
    setCardEnable(card->id);
}

}
