/*
 * Keeps the player's cards in `_allCard` and offers those that pass the filter in a collection of
 * the same records, so a change to a record is followed by `updateItem`. After the first load,
 * changes come through `onCardUpdated`, which sets counts, adds or removes records and then
 * compares the count with what `copiesInUse` reports. A reload is turned into such updates card by
 * card. New cards mark the filtered list as old, so the next `pickCardSet` rebuilds it even for an
 * unchanged filter.
 */
#include "modules/alchemy/cards/OwnedCardsModel.h"

#include "core/ModuleManager.h"
#include "data/DataManager.h"

namespace game {

void OwnedCardsModel::initialize() {
    _allCard = DataManager::ownedCards.getAllCard();
    updatePickList();
    if (Module* const cards = ModuleManager::getModuleByName("main")) {
        cards->addEventListener("InitCardComplete", this, &OwnedCardsModel::onCardsLoaded);
        cards->model()->addEventListener("UpdateCard", this, &OwnedCardsModel::onCardUpdated);
    }
}

void OwnedCardsModel::pickCardSet(const CardFilter& filter) {
    if (filter == _filter && !_isPickListOld)
        return;
    _filter = filter;
    updatePickList();
}

void OwnedCardsModel::updatePickList() {
    _isPickListOld = false;
    std::vector<Ref<CardItemData>> cards;
    std::ranges::copy_if(_allCard, std::back_inserter(cards),
                         [this](const auto& card) { return _filter.accepts(*card); });
    _pickCardCollection->setItems(cards);
}

Ref<CardItemData> OwnedCardsModel::getPickItemDataByID(int id) const {
    const auto card = std::ranges::find(_allCard, id, [](const auto& each) { return each->id; });
    return card == _allCard.end() ? nullptr : *card;
}

void OwnedCardsModel::setCardEnable(int id) {
    const Ref<CardItemData> card = getPickItemDataByID(id);
    if (!card)
        return;
    // With 3 owned and 2 in use the card stays enabled; with 3 in use it does not.
    card->enabled = card->num > copiesInUse(id);
    _pickCardCollection->updateItem(card);
}

void OwnedCardsModel::resetPickCard() {
    for (const Ref<CardItemData>& card : _allCard) {
        if (card->enabled && !card->isLock && !card->isUsing)
            continue;
        card->enabled = true;
        card->isLock = card->isUsing = false;
        _pickCardCollection->updateItem(card);
    }
}

/// After the line was lost the player's cards come anew, and what changed meanwhile is told by nothing else.
void OwnedCardsModel::onCardsLoaded() {
    const auto& owned = DataManager::ownedCards.cardMap();
    // Walks a copy of the list, since `onCardUpdated` erases from `_allCard` while this loop runs.
    for (const Ref<CardItemData>& card : std::vector(_allCard))
        if (!owned.contains(card->id)) {
            const Ref<CardItemData> gone = clone(card);
            gone->num = 0;
            onCardUpdated(gone);
        }
    for (const auto& [id, card] : owned)
        onCardUpdated(card);
}

void OwnedCardsModel::onCardUpdated(const Ref<CardItemData>& card) {
    // Null stands for a card that the client does not know.
    if (!card)
        return;
    const Ref<CardItemData> own = getPickItemDataByID(card->id);
    if (!own) {
        if (card->num > 0) {
            _isPickListOld = true;
            addNewCard(clone(card));
        }
        return;
    }
    own->num = card->num;
    if (own->num > 0) {
        setCardEnable(own->id);
    } else {
        std::erase(_allCard, own);
        _pickCardCollection->remove(own);
    }
    // Runs after a removal too, where `own` keeps the record alive: 3 copies in use and 2 left
    // raise the event, 3 and 3 do not.
    if (copiesInUse(own->id) > own->num)
        dispatchEventWith("CardMissing", own);
}

void OwnedCardsModel::addNewCard(const Ref<CardItemData>& card) {
    _allCard.push_back(card);
    _pickCardCollection->push(card);
}

void OwnedCardsModel::insertCard(const Ref<CardItemData>& card) {
    // The binary search needs `_allCard` sorted by id. The collection is left alone;
    // `_isPickListOld`, set before `addNewCard` is called, lets the next `pickCardSet` rebuild it.
    _allCard.insert(std::ranges::upper_bound(_allCard, card->id, {}, [](const auto& each) { return each->id; }), card);
}

}
