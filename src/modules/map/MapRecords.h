#pragma once

#include "core/Engine.h"
#include "data/records/World.h"
#include "engine/lists/Collection.h"

namespace game {

/// A difficulty of a stage.
struct ArmyLevelTypeData : Record {
    /// It may be chosen, it was beaten.
    std::int32_t is_open;
    std::int32_t is_beat;
    /// 1 simple, 2 elite, 3 hero.
    std::int32_t army_type_level;
    std::int32_t open_type;
};
BOOST_DESCRIBE_STRUCT(ArmyLevelTypeData, (Record), (is_open, is_beat, army_type_level, open_type))

/// Where the player stands in a stage.
struct ArmyInfoData : Record {
    std::int32_t id;
    std::int32_t is_beat;
    std::int32_t open;
    /// The difficulties that the stage has, the simple one first.
    std::vector<Ref<ArmyLevelTypeData>> type_army;
    /// Its place in the chapter, from 1.
    std::int32_t num_id;
    /// The sky city's alone.
    std::int32_t force_exp;
};
BOOST_DESCRIBE_STRUCT(ArmyInfoData, (Record), (id, is_beat, open, type_army, num_id, force_exp))

struct NextMapCondition : Record {
    /// The stage whose defeat opens the next chapter.
    std::int32_t open_hero_id;
};
BOOST_DESCRIBE_STRUCT(NextMapCondition, (Record), (open_hero_id))

struct BaseMapData : Record {
    std::int32_t map_id;
    /// 0 for none.
    std::int32_t next_map_id;
    std::string map_name;
    Ref<NextMapCondition> next_map_condition;
    /// The stars that the player has, all chapters together.
    std::int32_t star_num;
};
BOOST_DESCRIBE_STRUCT(BaseMapData, (Record), (map_id, next_map_id, map_name, next_map_condition, star_num))

/// A chapter as the server tells it.
struct ChapterData : Record {
    Ref<BaseMapData> mapData;
    std::vector<Ref<ArmyInfoData>> armyInfo;
    /// The stages once more, for lists, which redraw what changes.
    Ref<Collection> listData;

    /// Null for a stage of another chapter.
    Ref<ArmyInfoData> stage(std::int32_t id) const {
        const auto found = std::ranges::find(armyInfo, id, [](const Ref<ArmyInfoData>& stage) { return stage->id; });
        return found == armyInfo.end() ? nullptr : *found;
    }
    bool isLast(const ArmyInfoData& stage) const { return armyInfo.back().get() == &stage; }
    std::int32_t keyStage() const {
        return mapData->next_map_condition ? mapData->next_map_condition->open_hero_id : 0;
    }
};
BOOST_DESCRIBE_STRUCT(ChapterData, (Record), (mapData, armyInfo, listData))

/// A stored battle of another player, to learn from.
struct MapStrategyVO : Record {
    std::int32_t fight_time;
    std::string nickname;
    std::string report_key;
    std::int32_t career_id;
    std::int32_t level;
};
BOOST_DESCRIBE_STRUCT(MapStrategyVO, (Record), (fight_time, nickname, report_key, career_id, level))

/// Those of one difficulty. The keys are the server's own spelling.
struct FightReportVO : Record {
    Value fast;
    Value qucik;
    std::vector<Ref<MapStrategyVO>> recent;
};
BOOST_DESCRIBE_STRUCT(FightReportVO, (Record), (fast, qucik, recent))

/// What is known of a stage before the fight: its first rewards, and the replays of each difficulty.
struct StageAwards : Record {
    Ref<NpcAwardData> awardData;
    std::vector<Ref<FightReportVO>> fightReport;
};
BOOST_DESCRIBE_STRUCT(StageAwards, (Record), (awardData, fightReport))

/// What one run of a sweep brings.
struct QuickRewardListData : Record {
    std::int32_t silver;
    std::int32_t exp;
    /// Whatever else there is; not more of it for more runs.
    std::vector<Ref<BaseAwardData>> prestige;
};
BOOST_DESCRIBE_STRUCT(QuickRewardListData, (Record), (silver, exp, prestige))

/// A card that can be had for stars.
struct ChangeCardInfoVO : Record {
    enum State { Locked = 0, Available = 1, Taken = 2, Hidden = 3 };
    std::int32_t cid;
    /// In stars.
    std::int32_t p;
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(ChangeCardInfoVO, (Record), (cid, p, flag))

/// Those of a chapter.
struct MapChangeListVO : Record {
    std::int32_t map_id;
    std::vector<Ref<ChangeCardInfoVO>> card_list;
};
BOOST_DESCRIBE_STRUCT(MapChangeListVO, (Record), (map_id, card_list))

}
