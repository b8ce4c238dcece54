#pragma once

#include "data/records/Awards.h"

namespace game {

/// A dungeon for several players, or a treasure map.
struct CopyData : Record {
    std::int32_t id;
    std::int32_t bgIcon;
    std::string name;
    std::string hard;
    std::int32_t hardId;
    std::int32_t level;
    std::string iconId;
    std::int32_t npcId;
    std::int32_t needNum;
    std::string desc;
    /// The texts `reward1` to `reward4`: a value, "|" and "c" for a card, "i" an item, "S" silver or "G" garnets.
    Ref<Dictionary> rewardObj;
    bool select;
    bool bigSelect;
};
BOOST_DESCRIBE_STRUCT(CopyData, (Record),
                      (id, bgIcon, name, hard, hardId, level, iconId, npcId, needNum, desc, rewardObj, select,
                       bigSelect))

/// A pattern of the card draw after a dungeon.
struct LuckyDrawOddsVO : Record {
    std::int32_t id;
    /// Eight positions, joined by "|".
    std::string randPos;
};
BOOST_DESCRIBE_STRUCT(LuckyDrawOddsVO, (Record), (id, randPos))

/// A chapter of the campaign.
struct WorldMapData : Record {
    std::int32_t id;
    std::string name;
    std::string res;
    std::int32_t open_level;
    std::int32_t x;
    std::int32_t y;
    /// 1 once the server says that the chapter is open.
    std::int32_t open_type;
    std::string setStarName;
    /// The page on which it stands.
    std::int32_t index;
};
BOOST_DESCRIBE_STRUCT(WorldMapData, (Record), (id, name, res, open_level, x, y, open_type, setStarName, index))

/// A stage of the campaign. The lists have an entry for each of the three difficulties.
struct NpcInfoData : Record {
    std::int32_t id;
    std::string name;
    std::vector<std::string> infoArr;
    std::vector<std::int32_t> typeLevelArr;
    std::int32_t typeArmy;
    std::string res;
    std::int32_t map_id;
};
BOOST_DESCRIBE_STRUCT(NpcInfoData, (Record), (id, name, infoArr, typeLevelArr, typeArmy, res, map_id))

/// The rewards of a stage, a list for each of the three difficulties.
struct NpcAwardData : Record {
    std::int32_t id;
    std::vector<std::vector<Ref<BaseNpcAwardData>>> AwardArr;
};
BOOST_DESCRIBE_STRUCT(NpcAwardData, (Record), (id, AwardArr))

/// A place where the player can idle.
struct ItemPointVO : Record {
    std::int32_t item_id;
    std::string name;
    std::int32_t res;
    std::string desc;
    std::string time;
    std::string reward;
    std::string intro;
    std::string exp;
    std::string silver;
    bool enabled = true;
};
BOOST_DESCRIBE_STRUCT(ItemPointVO, (Record), (item_id, name, res, desc, time, reward, intro, exp, silver, enabled))

struct HangData : Record {
    std::int32_t id;
    std::string name;
    std::int32_t res;
    std::int32_t openLv;
    std::vector<Ref<ItemPointVO>> item_Arr;
    bool enabled = true;

    void onCloned() { enabled = true; }
};
BOOST_DESCRIBE_STRUCT(HangData, (Record), (id, name, res, openLv, item_Arr, enabled))

/// A step of the climbing tower that gives rewards: three pictures with their texts.
struct TowerRewardData : Record {
    std::int32_t id;
    std::int32_t firstId;
    std::int32_t secondId;
    std::int32_t thirdId;
    std::string firstTxt;
    std::string secondTxt;
    std::string thirdTxt;
};
BOOST_DESCRIBE_STRUCT(TowerRewardData, (Record), (id, firstId, secondId, thirdId, firstTxt, secondTxt, thirdTxt))

/// The cards shown as the main enemies of a tower floor.
struct TowerMainEnemyData : Record {
    std::int32_t enemy_guoup_id;
    std::int32_t enemy_first_id;
    std::int32_t enemy_second_id;
    std::int32_t enemy_third_id;
};
BOOST_DESCRIBE_STRUCT(TowerMainEnemyData, (Record), (enemy_guoup_id, enemy_first_id, enemy_second_id, enemy_third_id))

struct TowerResetGoldData : Record {
    std::int32_t floor_id;
    std::int32_t npc_need_gold;
    std::int32_t reset_floor_gold;
};
BOOST_DESCRIBE_STRUCT(TowerResetGoldData, (Record), (floor_id, npc_need_gold, reset_floor_gold))

struct TowerShopData : Record {
    /// 1 card, 2 item.
    std::int32_t shop_type;
    std::int32_t item_id;
    std::string item_name;
    std::int32_t need_money;
};
BOOST_DESCRIBE_STRUCT(TowerShopData, (Record), (shop_type, item_id, item_name, need_money))

}
