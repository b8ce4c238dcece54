#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// One participant of a battle, a player or a computer opponent. Everybody on the battle screen holds the same record,
/// so a change is seen everywhere.
struct BattleUserData : Record {
    /// Negative for a computer opponent.
    std::int32_t id;
    std::string name;
    std::int32_t hp;
    std::int32_t max_hp;
    std::string career;
    std::int32_t level;
    /// Critical and block rates of the hero and of the soldiers.
    std::int32_t mst_critical;
    std::int32_t sol_critical;
    std::int32_t mst_block;
    std::int32_t sol_block;
    /// Cards in the deck and in the hand.
    std::int32_t left_card;
    std::int32_t ready_card;
    /// The hero's cell: column and row.
    std::int32_t pos_x;
    std::int32_t pos_y;
    /// A number is an atlas of its own; "51-0", class and sex, are pictures of the atlas "hero".
    std::string img_id;
    /// 1 when the turn ends by itself.
    std::int32_t auto_flag;
    std::uint32_t name_color;
    std::int32_t blue_point;
    /// The wings worn; 0 for none.
    std::int32_t onload_item;
    /// {id, pid, user_id, name, host, level, ak_damage, pcr, character, gift_info, skill_info, st_info}; a pet without
    /// a name is not there.
    Value pet_info;
    /// Statuses: a list of {sT_id}.
    Value st_info;
};
BOOST_DESCRIBE_STRUCT(BattleUserData, (Record),
                      (id, name, hp, max_hp, career, level, mst_critical, sol_critical, mst_block, sol_block, left_card,
                       ready_card, pos_x, pos_y, img_id, auto_flag, name_color, blue_point, onload_item, pet_info,
                       st_info))

}
