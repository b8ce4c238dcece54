#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A battle for a place on the ladder, as the player saw it.
struct ArenaReportVO : Record {
    /// The stored battle.
    std::string battle_key;
    /// 1 when the player was the challenger.
    std::int32_t battle_flag;
    /// 1 when he won.
    std::int32_t battle_type;
    /// The places before the battle.
    std::int32_t my_order_num;
    std::int32_t defiant_order_num;
    std::string defiant_name;
    std::int32_t defiant_career_id;
    std::int32_t defiant_userid;
    /// 1 while the battle can be played again.
    std::int32_t play_back;
};
BOOST_DESCRIBE_STRUCT(ArenaReportVO, (Record),
                      (battle_key, battle_flag, battle_type, my_order_num, defiant_order_num, defiant_name,
                       defiant_career_id, defiant_userid, play_back))

/// All reports, newest first: the battles that the player began, and those that others did.
struct ArenaReportsVO : Record {
    std::vector<Ref<ArenaReportVO>> ak_all;
    std::vector<Ref<ArenaReportVO>> def_all;
};
BOOST_DESCRIBE_STRUCT(ArenaReportsVO, (Record), (ak_all, def_all))

}
