#pragma once

#include "core/Controller.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"

namespace game {

/// Sells the boosts, and opens the editor on the deck that defends.
class RankArenaDefendController : public ControllerOf<RankArenaDefendViewPopup, RankArenaDefendModel> {
protected:
    void initialize() override;

private:
    void onCardSetOpened();
    void onDecks(const Value& decks);
};

}
