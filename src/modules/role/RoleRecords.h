#pragma once

#include "data/records/Awards.h"
#include "data/records/Items.h"

namespace game {

/// What the character window tells of a player, who may be somebody else.
struct RoleUserData : Record {
    std::int32_t id;
    std::string nickname;
    std::int32_t level;
    std::int32_t exp;
    /// Critical hits and health of the hero, critical hits and parries of the soldiers.
    std::int32_t hbaoji;
    std::int32_t hp;
    std::int32_t sbaoji;
    std::int32_t gedang;
    std::string family_name;
    std::int32_t family_id;
    std::int32_t career_id;
    std::int32_t max_exp;
    std::int32_t gold;
    std::int32_t silver;
    std::int32_t sex;
    /// In percent.
    double hbaoji_rate = NAN;
    double sbaoji_rate = NAN;
    double gedang_rate = NAN;

    std::string getSilver() const { return std::to_string(silver); }
};
BOOST_DESCRIBE_STRUCT(RoleUserData, (Record),
                      (id, nickname, level, exp, hbaoji, hp, sbaoji, gedang, family_name, family_id, career_id, max_exp,
                       gold, silver, sex, hbaoji_rate, sbaoji_rate, gedang_rate))

/// What a change of equipment did to one statistic.
struct RoleEquipChangeData : Record {
    enum Type { LOSS = 0, GAIN = 1 };

    std::string wordStr;
    std::int32_t changeType;
};
BOOST_DESCRIBE_STRUCT(RoleEquipChangeData, (Record), (wordStr, changeType))

/// One thing that came out of a used item.
struct UsedItemReward : BaseAwardData {
    /// Which piece in the bag an item is; for a treasure cave, whether it can be entered.
    std::int32_t tid;
};
BOOST_DESCRIBE_STRUCT(UsedItemReward, (BaseAwardData), (tid))

/// What the server answers to everything that concerns the bag.
struct RoleReply : Record {
    std::vector<Ref<RoleItemData>> itemInfoArray;
    Ref<RoleUserData> userInfo;
    std::vector<Ref<UsedItemReward>> returnItemVO;
    /// How a class change is paid: see `RoleView`.
    std::int32_t type;
};
BOOST_DESCRIBE_STRUCT(RoleReply, (Record), (itemInfoArray, userInfo, returnItemVO, type))

}
