#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// Where a skill card reaches and whom.
struct ActiveSkillData : Record {
    std::int32_t id;
    /// Columns and rows, "4,1".
    std::string area;
    std::int32_t condition;
    /// 1 enemy side, 2 own side, 3 both.
    std::int32_t target;
    /// 1 soldiers, 2 heroes.
    std::int32_t target_type;
    std::int32_t effect_type;
};
BOOST_DESCRIBE_STRUCT(ActiveSkillData, (Record), (id, area, condition, target, target_type, effect_type))

/// A status that a unit can have for some rounds.
struct BuffData : Record {
    std::int32_t id;
    std::string res;
    std::string name;
    std::string desc;
    /// 1 for a good one.
    std::int32_t useful;
    /// "red", "green", "blue" or none.
    std::string filter;
    /// The number it colours: 1 attack up, 2 attack down, 3 health up, 4 health down.
    std::int32_t show;
    /// The battle's own count, which stays behind in copies. From 99 the status lasts.
    std::int32_t lessRound;

    void onCloned() { lessRound = 0; }
};
BOOST_DESCRIBE_STRUCT(BuffData, (Record), (id, res, name, desc, useful, filter, show, lessRound))

/// Where a unit's picture stands, seen from its anchor.
struct AssetConfig : Record {
    std::string id;
    double offsetX = NAN;
    double offsetY = NAN;
};
BOOST_DESCRIBE_STRUCT(AssetConfig, (Record), (id, offsetX, offsetY))

struct BattleTalkData : Record {
    /// Spoken in the player's own turn when 1, in the opponent's when 2.
    std::int32_t flag;
    std::int32_t round;
    std::string talk;
};
BOOST_DESCRIBE_STRUCT(BattleTalkData, (Record), (flag, round, talk))

/// What is said in a tutorial battle.
struct BattleStoryData : Record {
    std::int32_t id;
    /// The player's hand stays covered until the own turn of this round.
    std::int32_t mask;
    std::string img;
    std::vector<Ref<BattleTalkData>> talks;
};
BOOST_DESCRIBE_STRUCT(BattleStoryData, (Record), (id, mask, img, talks))

/// What a player level gives: health, and the size of a deck.
struct LevelData : Record {
    std::int32_t id;
    std::int32_t hp;
    std::int32_t cardLowerNum;
    std::int32_t cardUpperNum;
};
BOOST_DESCRIBE_STRUCT(LevelData, (Record), (id, hp, cardLowerNum, cardUpperNum))

/// One action of a battle, as the server tells it; also what an animated unit shows.
struct BattleActionData : Record {
    /// The unit's card.
    std::int32_t id;
    /// The unit within this battle.
    std::int32_t tid;
    std::int32_t userid;
    std::int32_t action;
    std::int32_t ak_demage;
    std::int32_t hp;
    std::int32_t status_id;
    std::string status_name;
    /// From 99 the status lasts.
    std::int32_t status_round;
    double pos_x = NAN;
    double pos_y = NAN;
    std::int32_t play_time;
    /// The hit is critical.
    bool cr_flag;
    /// The hit is parried.
    bool bk_flag;
    Ref<Array> skill_id;
    /// False lets a defeated unit go.
    bool stay_flag;
    /// 0 is a player's own figure.
    std::int32_t card_type;
    /// 1 on the attacking side, -1 on the defending one.
    std::int32_t direction = 1;
    std::int32_t ak_id;
    std::vector<Ref<BattleActionData>> df_list;
    /// Records of the battle's own: a player's cards, the outcome, a player.
    Value status;
    Value result;
    Value user;
    std::int32_t sn_battle;
    std::int32_t time_battle;
};
BOOST_DESCRIBE_STRUCT(BattleActionData, (Record),
                      (id, tid, userid, action, ak_demage, hp, status_id, status_name, status_round, pos_x, pos_y,
                       play_time, cr_flag, bk_flag, skill_id, stay_flag, card_type, direction, ak_id, df_list, status,
                       result, user, sn_battle, time_battle))

}
