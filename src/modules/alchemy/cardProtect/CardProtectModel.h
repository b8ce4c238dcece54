#pragma once

#include "modules/alchemy/cards/OwnedCardsModel.h"

namespace game {

/// The cards that are locked, so that no evolution uses them up.
///
/// Services: "lockCard" with {str}: all locked cards.
class CardProtectModel : public OwnedCardsModel {
public:
    void initialize() override;

    /// Copies of the locked cards, in the order in which they were locked.
    const Ref<Collection>& kitCardCollection() const { return _kitCardCollection; }
    void addCardToKit(const Ref<CardItemData>& card);
    void removeCardFromKit(const Ref<CardItemData>& card);
    /// Begins anew with the cards that the server has locked.
    void setKitCards(const std::vector<int>& ids);
    /// The locked cards as the server reads them: "105,20001".
    std::string combinAllLockCard() const;

protected:
    void addNewCard(const Ref<CardItemData>& card) override { insertCard(card); }

private:
    void setLocked(const Ref<CardItemData>& card, bool locked);

    const Ref<Collection> _kitCardCollection = make<Collection>();
};

}
