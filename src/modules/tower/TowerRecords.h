#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// Where the player stands in the tower.
struct TowerBattleInfoData : Record {
    /// Free attempts that are left.
    std::int32_t free_num;
    /// The floor to fight next, from 1; 0 while nothing is known.
    std::int32_t current_floor;
    /// Its enemies, a group of towerMainEnemy.xml.
    std::int32_t current_enemy_id;
    /// Tokens, which the tower's shop takes.
    std::int32_t btc_money;
    std::int32_t challenge_ticket;
    /// 0 when the climb has ended: the next fight takes a free attempt or a ticket.
    std::int32_t alive_status;
    /// 1 when no floor is left.
    std::int32_t is_top;

    bool isKnown() const { return current_floor != 0; }
    bool hasFreeEntry() const { return free_num != 0 || alive_status != 0; }
};
BOOST_DESCRIBE_STRUCT(TowerBattleInfoData, (Record),
                      (free_num, current_floor, current_enemy_id, btc_money, challenge_ticket, alive_status, is_top))

/// Five floors on one page of the tower.
struct TowerFloorItemData : Record {
    static constexpr int FLOORS = 5;
    /// From 0 at the bottom.
    std::int32_t floorPart;
    /// How many of them are beaten, the lowest first.
    std::int32_t floorClearNum;
};
BOOST_DESCRIBE_STRUCT(TowerFloorItemData, (Record), (floorPart, floorClearNum))

}
