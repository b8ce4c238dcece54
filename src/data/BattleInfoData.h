#pragma once

namespace game {

/// What the features tell a battle before it starts, and read of it afterwards. There is one battle at a time.
struct BattleInfoData {
    /// A battle screen is running.
    bool isInBattle = false;
    /// The battle was entered anew and ends without its start.
    bool isAutoFinish = false;

    static BattleInfoData& current() {
        static BattleInfoData battle;
        return battle;
    }
};

}
