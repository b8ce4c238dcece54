#pragma once

#include "data/CardFilter.h"
#include "engine/lists/Collection.h"
#include "server/ServerModel.h"

namespace game {

/// Base of the models that offer the player's cards. Each works on copies of its own, so that what one tab has picked
/// is no matter to another. They follow the player's cards also while the window is closed.
///
/// Event: "CardMissing" with a card of which more copies lie in the tab's boxes than the player has left.
class OwnedCardsModel : public ServerModel {
public:
    /// Begins with the cards that pass this filter.
    explicit OwnedCardsModel(CardFilter filter = {}) : _filter(filter) {}

    void initialize() override;

    void pickCardSet(const CardFilter& filter);
    /// The cards that pass. One whose copies are all in use is not `enabled`.
    const Ref<Collection>& pickCardCollection() const { return _pickCardCollection; }
    /// The record in which a card is offered; null when the player does not own it.
    Ref<CardItemData> getPickItemDataByID(int id) const;

    /// To be called whenever a card was put somewhere or taken away: finds out whether there are copies left.
    void setCardEnable(int id);
    /// Takes all marks off the cards.
    void resetPickCard();

protected:
    /// How many copies of a card lie in the tab's boxes.
    virtual int copiesInUse(int) const { return 0; }
    /// A card that the player did not have before. It comes last and is shown whatever the filter, unless a tab has
    /// rules of its own.
    virtual void addNewCard(const Ref<CardItemData>& card);
    /// For such rules: the card takes its place by id, and is shown once the filter is applied again.
    void insertCard(const Ref<CardItemData>& card);
    /// All copies, also those that the filter leaves out.
    const std::vector<Ref<CardItemData>>& allCard() const { return _allCard; }

private:
    void onCardsLoaded();
    void onCardUpdated(const Ref<CardItemData>& card);
    void updatePickList();

    std::vector<Ref<CardItemData>> _allCard;
    const Ref<Collection> _pickCardCollection = make<Collection>();
    CardFilter _filter;
    /// Cards have come or gone since the list was made.
    bool _isPickListOld = false;
};

}
