#pragma once

#include "server/ServerModel.h"

namespace game {

/// Loads the player's cards into `DataManager::ownedCards` and keeps them current, also over a lost line.
///
/// Events: "InitCardComplete" on the module when they are loaded; "UpdateCard" with the changed `CardItemData`, or null
/// when the client does not know the card.
class CardModel : public ServerModel {
public:
    void initialize() override;
    void dispose() override;
    /// Asks for the cards, again after a while and whenever the game is entered anew, until there is a reply. Cards
    /// that are there stay as they are.
    void load();
    /// Takes one entry {cid, tid, num, status}.
    void updateCardCallback(const Value& entry);

private:
    void onCards(const Value& reply);
    /// News of cards may have been lost together with the line. Asks again after a while, until there is a list.
    void recount();
    void onRecounted(const Value& reply);
    void onRefused(const std::string& message);

    const Ref<Timer> _patience = make<Timer>(Callback<>(this, &CardModel::load), 8000);
    const Ref<Timer> _nextRecount = make<Timer>(Callback<>(this, &CardModel::recount), 8000);
    bool _isLoaded = false;
};

}
