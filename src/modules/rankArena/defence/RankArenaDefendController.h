#pragma once

#include "core/Controller.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"
#include "modules/rankArena/defence/RankArenaDefendViewPopup.h"

namespace game {

/// Lends the deck editor's model to the deck that defends, and gives it back afterwards.
class RankArenaDefendController : public ControllerOf<RankArenaDefendViewPopup, RankArenaDefendModel> {
protected:
    void initialize() override;

private:
    void onCardSetOpened();
    void onDecks(const Value& decks);
    void returnCardSet();

    Ref<CardSetModel> _cardSet;
    bool _isCardSetLent = false;
};

}
