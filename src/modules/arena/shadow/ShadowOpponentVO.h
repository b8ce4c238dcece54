#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A shadow that offers the player a fight.
struct ShadowOpponentVO : Record {
    static constexpr std::int32_t TOO_LATE = 2;

    /// As the server sends them; they go back to it unchanged.
    Value userid;
    Value rid;
    std::string nickname;
    std::int32_t score;
    /// How strong it is, from 1 to 3.
    std::int32_t aliases;
    std::int32_t career_id;
    std::int32_t sex;
    /// `TOO_LATE` when it cannot be accepted any more.
    std::int32_t time;
};
BOOST_DESCRIBE_STRUCT(ShadowOpponentVO, (Record), (userid, rid, nickname, score, aliases, career_id, sex, time))

}
