#pragma once

#include <cstdint>

namespace game {

/// Which cells of the field are lit to be chosen. The own side is that of the player who watches.
struct DropTipType {
    enum Kind : std::int32_t {
        /// The own deployment cells that are free.
        SEND_CARD = -1,
        /// Every cell, whoever stands there.
        UNLIMIT = 0,
        ENEMY_ARMY = 1,
        FRIEND_ARMY = 2,
        ENEMY_USER = 3,
        FRIEND_USER = 4,
        ALL_ARMY = 5,
        /// The player's own units, without those of allies.
        OWN_ARMY = 6,
        /// Barricades may also stand in the two columns before the deployment cells.
        SEND_WALL_CARD = 7
    };
};

}
