/*
 * Changes to the player's hand and graveyard are made here. A card in the hand is found by its
 * tid, while its record in the tables and its place in the graveyard go by id. Actions that belong
 * to another user are dropped, and the graveyard is changed in the model first and then shown
 * through the card list.
 */
#include "data/DataManager.h"
#include "modules/battle/actions/Actions.h"

namespace game::actions {

namespace {

bool isOwners(const Playback& on, const BattleActionData& action) {
    return action.userid == on.model.ownerID;
}

/// The card has to wait longer, in red, or less, in green.
void changeWait(BattleCard& card, std::int32_t rounds) {
    // The old wait is read before it is overwritten. From 2 rounds to 3 the card zooms in red,
    // from 3 to 1 in green, and with no change it does not zoom.
    const std::int32_t before = card.card()->round;
    if (before != rounds)
        card.zoom(before < rounds ? 0xFF0000 : 0x00FF00);
    card.setRound(rounds);
}

}

void addCard(Playback& on, const Action& action) {
    if (!isOwners(on, *action))
        return;
    on.showSkills(*action, BattleEffect::RELEASE);
    // A card that is already held is not added twice; it only takes over the new wait.
    if (BattleCard* const held = on.cardList->getCardByTID(action->tid))
        return changeWait(*held, action->status_round);
    const Ref<CardData> record = DataManager::getCardByID(action->id);
    if (!record)
        return;
    const auto card = make<BattleCardData>();
    // The hand gets a copy, so that this card's tid and wait are not written into the record from
    // the tables.
    card->copy(*record);
    card->tid = action->tid;
    card->round = action->status_round;
    on.cardList->addCard(card);
}

void updateCard(Playback& on, const Action& action) {
    // The owner need not be checked: a tid that is not in the hand changes nothing.
    if (BattleCard* const held = on.cardList->getCardByTID(action->tid))
        changeWait(*held, action->status_round);
}

void takeCard(Playback& on, const Action& action) {
    if (isOwners(on, *action))
        on.cardList->removeCard(action->tid);
}

void addDeadCard(Playback& on, const Action& action) {
    // Another user's card and one without a record both come out as null, so one check covers
    // them.
    const Ref<CardData> card = isOwners(on, *action) ? DataManager::getCardByID(action->id, true) : nullptr;
    if (!card)
        return;
    on.model.addDeadCard(card);
    on.cardList->addDeadCard(card);
}

void removeDeadCard(Playback& on, const Action& action) {
    if (!isOwners(on, *action))
        return;
    on.model.removeDeadCard(action->id);
    // The model has to drop its card first, for the list is then given whichever card is now the
    // last one there.
    on.cardList->addDeadCard(on.model.getLastDeadCard());
}

}
