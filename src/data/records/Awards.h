#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// One reward. The codes of `type` are those of the file or message that it comes from.
struct BaseAwardData : Record {
    std::string type;
    std::int32_t id;
    std::int32_t num;

    bool isPet() const { return type == "pet" || type == "PET"; }
};
BOOST_DESCRIBE_STRUCT(BaseAwardData, (Record), (type, id, num))

/// A stage's reward.
struct BaseNpcAwardData : BaseAwardData {
    /// The campaign's own mark.
    std::int32_t flag;
};
BOOST_DESCRIBE_STRUCT(BaseNpcAwardData, (BaseAwardData), (flag))

/// What a VIP level gives.
struct VipAwardData : BaseAwardData {
    std::int32_t vip_level;
    std::vector<Ref<BaseAwardData>> item_Arr;
};
BOOST_DESCRIBE_STRUCT(VipAwardData, (BaseAwardData), (vip_level, item_Arr))

}
