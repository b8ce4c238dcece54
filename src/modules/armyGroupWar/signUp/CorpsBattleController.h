#pragma once

#include "core/Controller.h"
#include "modules/armyGroupWar/ArmyGroupWarModel.h"
#include "modules/armyGroupWar/signUp/CorpsBattleWin.h"

namespace game {

/// Lets members of a guild prepare for the war and join it.
class CorpsBattleController : public ControllerOf<CorpsBattleWin, ArmyGroupWarModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onKits();
    void edit(const Ref<CardSetKitInfoData>& kit);

    void onJoin();
    /// Whether the war decks are worth going to war with.
    void checkKits();

    /// What the player has asked for, and what waits for his decks.
    Callback<> _afterKits;
    bool _isRankWanted = false;
};

}
