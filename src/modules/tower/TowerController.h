#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/tower/TowerModel.h"
#include "modules/tower/TowerView.h"

namespace game {

/// Asks before anything is paid for, and leads the player into a fight and back.
class TowerController : public ControllerOf<TowerView, TowerModel> {
protected:
    void initialize() override;

private:
    /// The service is requested when the player agrees.
    void ask(const std::string& question, const char* service);
    void askForReset(std::int32_t price);

    void onBattleFinish(const std::string& result);

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
};

}
