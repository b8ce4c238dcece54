#pragma once

#include "data/records/Awards.h"

namespace game {

struct AchieveAwardVO : Record {
    /// 2 a card, 3 an item, 4 medals.
    std::int32_t award_type;
    std::int32_t award_id;
    std::int32_t award_num;
};
BOOST_DESCRIBE_STRUCT(AchieveAwardVO, (Record), (award_type, award_id, award_num))

/// How far the player has come with an achievement.
struct AchieveInfoVO : Record {
    enum Flag { Reached = 1, Open = 2, Claimed = 3 };

    /// The row of the achievement table; not the id that a claim names.
    std::int32_t ach_id;
    /// What a claim names, together with the tier.
    std::int32_t ach_type_id;
    std::string ach_type_name;
    std::int32_t ach_class_id;
    std::string ach_class_name;
    /// The tier.
    std::int32_t ach_quality;
    std::int32_t ach_my_data;
    std::int32_t ach_st_data;
    std::int32_t ach_exp;
    std::int32_t ach_silver;
    std::int32_t ach_gold;
    std::vector<Ref<AchieveAwardVO>> award_list;
    /// A `Flag`.
    std::int32_t award_flag;

    /// Everything that a claim brings, as other rewards are listed. Unknown kinds are left out.
    std::vector<Ref<BaseAwardData>> awards() const;
};
BOOST_DESCRIBE_STRUCT(AchieveInfoVO, (Record),
                      (ach_id, ach_type_id, ach_type_name, ach_class_id, ach_class_name, ach_quality, ach_my_data,
                       ach_st_data, ach_exp, ach_silver, ach_gold, award_list, award_flag))

/// The achievements of one class, in the server's order.
struct AchieveClassInfoVO : Record {
    std::int32_t ach_class_id;
    std::string ach_class_name;
    std::vector<Ref<AchieveInfoVO>> ach_class_data;

    /// One of them can be claimed.
    bool isAnyReached() const;
};
BOOST_DESCRIBE_STRUCT(AchieveClassInfoVO, (Record), (ach_class_id, ach_class_name, ach_class_data))

}
