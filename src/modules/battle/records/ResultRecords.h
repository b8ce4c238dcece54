#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How a battle ended.
struct BattleResultData : Record {
    /// 1 the attackers won, 2 the defenders.
    std::int32_t win_side;
    std::int32_t ak_round;
    std::int32_t df_round;
    /// In seconds.
    std::int32_t fight_time;
    std::int32_t sn_battle;
    std::int32_t time_battle;
};
BOOST_DESCRIBE_STRUCT(BattleResultData, (Record), (win_side, ak_round, df_round, fight_time, sn_battle, time_battle))

/// What the campaign, the dungeons and the guild war give.
struct BattleMapRewardData : Record {
    /// Lists of {cid, num} and {equip_id, num}.
    Value card_info;
    std::int32_t exp;
    std::int32_t first_prestige;
    Value item_info;
    std::string msg;
    std::int32_t orders;
    Value prestige;
    std::int32_t silver;
    std::int32_t up_flag;
    std::int32_t win_flag;
    std::int32_t win_id;
    std::int32_t badge_num;
    /// For fighting as a team.
    std::int32_t silver_extra;
    /// 1 in the guild war.
    std::int32_t battle_type;
};
BOOST_DESCRIBE_STRUCT(BattleMapRewardData, (Record),
                      (card_info, exp, first_prestige, item_info, msg, orders, prestige, silver, up_flag, win_flag,
                       win_id, badge_num, silver_extra, battle_type))

struct BattleSkyCityRewardData : Record {
    std::int32_t silver_award;
    std::int32_t exp_award;
    /// Rows {award_type, award_id}: 2 a card, 3 an item, 4 badges.
    Value ext_award;
    std::int32_t badge_award;
};
BOOST_DESCRIBE_STRUCT(BattleSkyCityRewardData, (Record), (silver_award, exp_award, ext_award, badge_award))

struct BattleArenaRewardData : Record {
    std::int32_t isWin;
    /// 5 has the general result panel.
    std::int32_t battleType;
    std::int32_t getPoint;
    /// Rows {userName, point, pointMsg}.
    Value my_users;
    Value your_users;
    std::string msg;
};
BOOST_DESCRIBE_STRUCT(BattleArenaRewardData, (Record), (isWin, battleType, getPoint, my_users, your_users, msg))

struct BattleArenaRankRewardData : Record {
    /// Honour.
    std::int32_t score;
};
BOOST_DESCRIBE_STRUCT(BattleArenaRankRewardData, (Record), (score))

}
