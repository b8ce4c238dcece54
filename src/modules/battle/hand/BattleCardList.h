#pragma once

#include "modules/battle/hand/BattleCard.h"

namespace game {

/// The bar below the battlefield: the cards in the player's hand, how many are left in the deck, and the graveyard. It
/// shows what the server deals and lets the player drag a card out; what then becomes of it others decide.
///
/// Each card has its final place from the moment it is dealt, while its back is still flying there.
///
/// Events: "SelectedCard" with the `BattleCardData` when a card is picked up, "UnselectedCard" when it was dropped
/// nowhere, "ShowDeadCardList" when the graveyard is tapped.
class BattleCardList : public Control {
public:
    static constexpr std::size_t mostCards = 7;

    BattleCardList();

    /// Takes over what the player holds now. Cards that are gone stay until `checkCardStatus`.
    virtual void updateStatus(const BattleStatusData& status);
    /// Drops cards that the player does not hold any more.
    void checkCardStatus(const BattleStatusData& status);
    /// Deals a card. A full hand leaves it for a later status.
    virtual void addCard(const Ref<BattleCardData>& card);
    /// The others close the gap at once.
    void removeCard(std::int32_t tid);
    void removeAllCard();

    /// Null when there is no such card.
    BattleCard* getCardByTID(std::int32_t tid) const;
    BattleCard* getCardByIndex(std::size_t index) const;
    BattleCard* firstCard() const { return getCardByIndex(0); }
    BattleCard* lastCard() const { return getCardByIndex(_cards.size() - 1); }

    /// The card that lies on top of the graveyard; null for an empty one.
    void addDeadCard(const Ref<CardData>& card);
    BaseCardItemRenderer& deadCard() const { return *_deadCard; }

    /// Marks the cards that can be played, for the player's turn.
    void updateCardFlicker();
    void hideCardFlicker();
    /// The time for placing cards is over: what could have been played has to wait again.
    void reset();

    /// While it is locked nothing can be dragged.
    bool isLock() const { return _isLock; }
    void setIsLock(bool isLock);
    /// Locks the hand while the server is asked for this card, which looks as if it had left already.
    void waitForCard(std::int32_t tid);
    /// The last status held a card to play.
    bool isReady() const { return _isReady; }
    /// The hand holds one now.
    bool isHasCold() const { return std::ranges::any_of(_cards, &BattleCard::isPlayable); }

    void dispose() override;

private:
    void onCardTouch(BattleCard& card, const TouchEvent& event);
    void onGraveyardTouch(TouchEvent& event);
    void setLeftCard(std::int32_t count);
    void placeCards();

    std::vector<Ref<BattleCard>> _cards;
    Ref<BaseCardItemRenderer> _deadCard;
    Ref<CustomLabel> _lblLeft;
    std::int32_t _leftCard = -1;
    /// The touch that may still become a tap on the graveyard, or -1.
    int _graveyardTouch = -1;
    bool _isLock = false;
    bool _isReady = false;
};

}
