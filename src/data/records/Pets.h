#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A kind of pet.
struct PetData : Record {
    std::int32_t pet_id;
    std::string pet_name;
    std::int32_t quality;
    std::int32_t lv;
    std::int32_t petmax_lv;
    std::int32_t pet_baseatk;
    /// 1 physical, else magic.
    std::int32_t atk_type;
    /// Percent.
    std::int32_t pet_cri;
    /// The talent among the pet skills; 0 for none.
    std::int32_t inborn_skill;
    std::int32_t pet_skill_max;
    /// Chances of rebirth from one quality to the next.
    std::int32_t zs2_3;
    std::int32_t zs3_4;
    std::int32_t zs4_5;
    std::int32_t zs5_6;
    std::int32_t zspet;
    std::int32_t range_type;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(PetData, (Record),
                      (pet_id, pet_name, quality, lv, petmax_lv, pet_baseatk, atk_type, pet_cri, inborn_skill,
                       pet_skill_max, zs2_3, zs3_4, zs4_5, zs5_6, zspet, range_type, desc))

/// A kind of fish in the aquarium, as the server tells it.
struct BaseFishInfoVO : Record {
    std::int32_t fid;
    std::int32_t bmoney;
    std::int32_t ctime;
    std::int32_t sellprice;
    std::string btype;
    std::string fname;
    std::string dis;
};
BOOST_DESCRIBE_STRUCT(BaseFishInfoVO, (Record), (fid, bmoney, ctime, sellprice, btype, fname, dis))

/// How a fish's picture is placed.
struct FishOffsetData : Record {
    std::int32_t id;
    std::int32_t offsetX;
    std::int32_t offsetY;
    double scaleX = 1;
    double scaleY = 1;
};
BOOST_DESCRIBE_STRUCT(FishOffsetData, (Record), (id, offsetX, offsetY, scaleX, scaleY))

}
