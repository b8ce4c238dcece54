#pragma once

#include "modules/alchemy/cards/EvolutionCardVO.h"
#include "modules/alchemy/cards/OwnedCardsModel.h"

#include <optional>

namespace game {

/// Dissolves cards into experience, which goes into a pool that the server keeps. Up to six kinds of cards are put into
/// slots first.
///
/// Services: "openDecompose" asks for the pool; "cardExpDispel" dissolves {card_str}.
///
/// Events: "openDecomposeResult" with the pool; "CardExpDispelResult" with the experience gained; "UpdateCountFillExp"
/// when the slots have changed; "ShowMoveCardShadow" when a card is on its way into one.
class DecomposeModel : public OwnedCardsModel {
public:
    static constexpr int maxMaterial = 6;

    void initialize() override;

    /// The pool; unknown until the server has told it.
    std::optional<int> nowEvoExp() const { return _nowEvoExp; }

    /// The slots, an `EvolutionCardVO` each.
    const Ref<Collection>& allItemCollection() const { return _allItemCollection; }
    /// What the cards in the slots would give.
    int countFillExp() const;
    int hasCardCount() const;

    /// Adds a copy of the card to its slot, or all copies that the player owns.
    void addCardToDecompose(const Ref<CardItemData>& card, bool isBatch);
    void removeMaterialCard(int index);
    void cleanAllMaterialCards();
    /// Fills the slots with EXP cards, then with others, those with few stars first.
    void autoOneSetCard();

    /// Whether there is a card among them of which a player is seldom rid gladly.
    bool getMateralHasHighQuality() const;
    /// The cards as the server reads them: "12,3|20003,1".
    std::string getMateralString() const;

protected:
    int copiesInUse(int id) const override;

private:
    void onPool(const Value& reply);
    void onDissolved(const Ref<struct CardExpDispelReply>& reply);

    std::vector<Ref<CardItemData>> filledSlots() const;
    int slotOf(int cardId) const;
    void setSlot(int index, const Ref<CardItemData>& card);

    std::optional<int> _nowEvoExp;
    const Ref<Collection> _allItemCollection = make<Collection>();
};

}
