#pragma once

#include "data/records/Economy.h"

namespace game {

/// What the server tells of the player's VIP level.
struct VipReplyVO : Record {
    Ref<VipInfoData> vipInfo;
};
BOOST_DESCRIBE_STRUCT(VipReplyVO, (Record), (vipInfo))

}
