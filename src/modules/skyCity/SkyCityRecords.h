#pragma once

#include "data/records/Awards.h"
#include "modules/map/MapRecords.h"

namespace game {

/// A card or a reward of a floor.
struct SkyAwardData : BaseAwardData {
    /// The floor's `proc_flag`.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(SkyAwardData, (BaseAwardData), (flag))

/// A floor as the server tells it.
struct SkyFloorData : Record {
    enum State { Open = 1, Hidden = 2, Cleared = 3 };
    std::int32_t id;
    std::string name;
    std::int32_t proc_flag;
    /// The cards that defend it.
    std::vector<std::int32_t> card_desc;
    std::int32_t exp;
    std::int32_t silver;
    /// Entries {award_type, award_id}: an item, then badges.
    Value ext_award;
};
BOOST_DESCRIBE_STRUCT(SkyFloorData, (Record), (id, name, proc_flag, card_desc, exp, silver, ext_award))

/// The same as the player sees it.
struct SkyLevelData : Record {
    std::vector<Ref<SkyAwardData>> cardArr;
    std::vector<Ref<SkyAwardData>> awardArr;
    std::int32_t id;
    std::string name;
    std::int32_t proc_flag;
    /// From 1 at the bottom.
    std::int32_t no;

    void setData(const SkyFloorData& floor, std::int32_t index);

private:
    void addAward(const char* type, std::int32_t id, std::int32_t num);
};
BOOST_DESCRIBE_STRUCT(SkyLevelData, (Record), (cardArr, awardArr, id, name, proc_flag, no))

/// How far the player has come with a force.
struct SkyForceData : Record {
    /// 0 while no force is under way.
    std::int32_t force_id;
    /// The lowest floor first.
    std::vector<Ref<SkyFloorData>> force_list;
    std::int32_t reborn_time;
    /// Further revives.
    std::int32_t default_reborn;
    std::int32_t reborn_consume;
    /// Mastery, up to 100.
    std::int32_t force_exp;
    std::int32_t raids_consume;

    bool isUnderWay() const { return force_id != 0 && !force_list.empty(); }
    bool hasRevive() const { return reborn_time != 0 || default_reborn != 0; }
    /// The floors as they are shown, the highest first.
    std::vector<Ref<SkyLevelData>> levelInfo() const;
};
BOOST_DESCRIBE_STRUCT(SkyForceData, (Record),
                      (force_id, force_list, reborn_time, default_reborn, reborn_consume, force_exp, raids_consume))

/// All forces, and how often the player may still enter one.
struct SkyInfoData : Record {
    std::int32_t free_time;
    /// Entries that are paid for.
    std::int32_t force_time;
    /// Seconds until there are new ones.
    std::int32_t refresh_time;
    std::vector<Ref<ArmyInfoData>> army_info;
    Ref<SkyForceData> force_info;
    /// What an entry costs.
    std::int32_t force_consume;
    /// Mastery by the force's id.
    Value all_force_exp;
};
BOOST_DESCRIBE_STRUCT(SkyInfoData, (Record),
                      (free_time, force_time, refresh_time, army_info, force_info, force_consume, all_force_exp))

/// What the player calls a force.
std::string skyForceName(std::int32_t force);

}
