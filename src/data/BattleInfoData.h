#pragma once

#include "engine/base/Value.h"

namespace game {

/// What the features tell a battle before it starts, and read of it afterwards. There is one battle at a time.
///
/// The pictures that battles share with other screens are told apart by the asset store: see
/// `AssetManager::enqueueBattleAtlas`.
struct BattleInfoData {
    std::int32_t battleID = 0;
    /// The background, "scene-3103"; 0 for any.
    std::int32_t sceneID = 0;
    /// The campaign stage, whose story a tutorial battle tells.
    std::int32_t mapID = 0;
    /// "win" or "lose", once the result is shown.
    std::string status;
    /// The battle's menu and its automatic mode can be reached. The new-player guide's own, for as long as it says.
    bool isOpenMenu = true;
    /// A battle screen is running.
    bool isInBattle = false;
    /// From the server's opening message until the outcome is known: a line that is lost meanwhile interrupts the
    /// battle.
    bool isUnderWay = false;
    /// The result closes by itself.
    bool isAutoFinish = false;
    /// A stored battle is played again.
    bool isReport = false;
    enum class Drop { Drag = 1, Tap = 2 };
    /// A hand card is dragged onto its cell, or chosen before the cell is tapped. The guide's own, too.
    Drop dorpCardType = Drop::Drag;
    /// `battle_type` of the campaign's reward.
    std::int32_t type = 0;
    /// The special id of chat lines for those in the same battle; empty where they cannot talk.
    std::string chatKey;

    /// Before each battle, and after a start that was refused. The guide's two fields stay.
    void clear() {
        BattleInfoData next;
        next.isOpenMenu = isOpenMenu;
        next.dorpCardType = dorpCardType;
        *this = next;
    }

    static BattleInfoData& current() {
        static BattleInfoData battle;
        return battle;
    }
};

}
