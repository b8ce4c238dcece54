#pragma once

#include "core/Module.h"
#include "modules/battle/BattleController.h"

namespace game {

/// A battle. The server fights it; this module shows it and sends the player's commands. Every feature that fights uses
/// it in the same way:
///
/// 1. Keep an `AwaitedBattle` and listen to it.
/// 2. `begin` it. This asks the server by a service of your model, ignores a second tap, and gives the battle up when
///    the server refuses. Otherwise the server answers with the battle's opening, and from then on it runs by itself.
/// 3. `abandon` it when the player leaves before it begins. The module stays, neither seen nor touched, and serves the
///    next battle.
///
/// Only where the battle comes unasked, or later than the request: `prepare` it instead, before the server can begin.
///
/// What the module tells:
/// - "BattleInit": the server has accepted the battle; its pictures load.
/// - "BattleStart": the screen is there and plays.
/// - "MapRewardCallback" with the campaign's reward as received, before the end.
/// - "BattleFinish" with "win" or "lose", or without data when there is no result: the player has left a replay, the
///   line was lost, or there was nothing to go on with. The module can still be read and is removed right afterwards,
///   so the next battle registers it anew.
///
/// The sky city's reward comes as "skyCityFinishCallback" on the model.
///
/// What the module hears, see `ModuleEvents`:
/// - "Report" with the key of a stored battle: plays it again. "ExpectReport" with true before a feature asks for a
///   replay by a message of its own, and with false when it was refused.
/// - "Reload": goes on with the battle that the server holds for the player.
/// - "CloseBattle": the line is lost. "CloseResult": closes the result as its own button does.
class BattleModule : public ModuleOf<BattleModel, BattleView, BattleController> {
public:
    static constexpr const char* NAME = "battle";

    void initialize() override;
};

}
