#pragma once

#include "data/records/Awards.h"

namespace game {

struct LoveLetterInfo : Record {
    /// What a letter can hold; in the reply to opened letters, what they held.
    std::vector<Ref<BaseAwardData>> award;
    /// Garnets that are recharged for a letter.
    std::int32_t gold;
    /// Letters that the player holds.
    std::int32_t letter;
};
BOOST_DESCRIBE_STRUCT(LoveLetterInfo, (Record), (award, gold, letter))

struct LoveLetterReply : Record {
    Ref<LoveLetterInfo> loveLetterInfoVO;
};
BOOST_DESCRIBE_STRUCT(LoveLetterReply, (Record), (loveLetterInfoVO))

}
