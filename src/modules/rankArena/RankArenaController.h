#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/rankArena/RankArenaModel.h"
#include "modules/rankArena/RankArenaView.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

/// Leads to one of the arenas, and through the challenges of the ranked one.
class RankArenaController : public ControllerOf<RankArenaView, RankArenaModel> {
protected:
    void initialize() override;

private:
    void listenToDoor();
    void listenToLadder();
    void listenToChallenges();

    /// Opens what the caller of this window has asked for.
    void enter(const Ref<ActionResult>& encounter);
    void enterEncounterArena();
    void onClosed();
    /// Shows the warning. The player may insist on the fight.
    void warn(const Value& warning);
    void fight(const Value& opponent);
    /// An answer may be so late that the player does something else by now.
    bool canFight() const;
    void onRequestFailed(const std::string& service);

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
};

}
