/*
 * Holds the locks twice: as a flag on the owned cards and as copies in the kit collection. Both
 * are changed together, and the kit is what goes to the server.
 */
#include "modules/alchemy/cardProtect/CardProtectModel.h"

#include "server/MessageTypes.h"

namespace game {

void CardProtectModel::initialize() {
    OwnedCardsModel::initialize();
    addService("lockCard", CardSetCmd::LOCK_CARD);
}

void CardProtectModel::setLocked(const Ref<CardItemData>& card, bool locked) {
    card->isLock = locked;
    // Reports the change to the collection, as setting the flag alone tells it nothing.
    pickCardCollection()->updateItem(card);
}

void CardProtectModel::addCardToKit(const Ref<CardItemData>& card) {
    setLocked(card, true);
    // Cloned after the flag is set, so the copy counts as locked, too.
    _kitCardCollection->push(clone(card));
}

void CardProtectModel::removeCardFromKit(const Ref<CardItemData>& card) {
    _kitCardCollection->remove(card);
    // The card given may be the kit's copy, so the owned one is looked up by its id.
    if (const Ref<CardItemData> owned = getPickItemDataByID(card->id))
        setLocked(owned, false);
}

void CardProtectModel::setKitCards(const std::vector<int>& ids) {
    resetPickCard();
    _kitCardCollection->removeAll();
    for (const int id : ids)
        if (const Ref<CardItemData> card = getPickItemDataByID(id))
            addCardToKit(card);
}

std::string CardProtectModel::combinAllLockCard() const {
    std::string text;
    // The comma precedes each id but the first; an empty kit gives an empty text.
    for (const Value& card : _kitCardCollection->items())
        text += (text.empty() ? "" : ",") + std::to_string(card.as<CardItemData>()->id);
    return text;
}

}
