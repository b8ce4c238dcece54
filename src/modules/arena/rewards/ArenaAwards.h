#pragma once

#include "data/records/Awards.h"

namespace game {

/// What the arena pays for a place in its ranking; 0 for nothing.
struct ArenaAwardVO : Record {
    /// Which place, in the server's words.
    std::string awardD;
    std::int32_t awardS;
    std::int32_t awardG;
    std::int32_t awardM;
    /// An item: "id,count".
    std::string awardE;
    /// A card.
    std::int32_t awardC;

    std::int32_t itemId() const { return numberToInt(leadingInteger(awardE)); }
    std::int32_t itemCount() const {
        const std::size_t comma = awardE.find(',');
        return comma == std::string::npos ? 0 : numberToInt(leadingInteger(awardE.substr(comma + 1)));
    }
    /// All of it, one thing after the other.
    std::vector<Ref<BaseAwardData>> entries() const;
};
BOOST_DESCRIBE_STRUCT(ArenaAwardVO, (Record), (awardD, awardS, awardG, awardM, awardE, awardC))

/// What is paid each day, week or month.
struct ArenaAwardPeriodVO : Record {
    enum Kind { Day = 1, Week = 2, Month = 3 };
    std::int32_t type_id;
    /// When it is paid the next time, in seconds since 1970.
    std::int32_t mtime;
    std::string active_desc;
    Ref<ArenaAwardVO> award_1;
    Ref<ArenaAwardVO> award_2;
    Ref<ArenaAwardVO> award_3;
    Ref<ArenaAwardVO> award_4;
    Ref<ArenaAwardVO> award_5;
    Ref<ArenaAwardVO> award_6;

    /// The best first.
    std::vector<Ref<ArenaAwardVO>> awards() const;
};
BOOST_DESCRIBE_STRUCT(ArenaAwardPeriodVO, (Record),
                      (type_id, mtime, active_desc, award_1, award_2, award_3, award_4, award_5, award_6))

/// What the player's points earn now, and what a little more would.
struct ArenaGoalsVO : Record {
    std::int32_t score;
    std::int32_t myRank;
    /// The digits of the rows to light up: 1 day, 2 week, 3 month.
    std::string light;
    Ref<ArenaAwardVO> cur_day;
    Ref<ArenaAwardVO> cur_week;
    Ref<ArenaAwardVO> cur_mon;
    Ref<ArenaAwardVO> next_day;
    Ref<ArenaAwardVO> next_week;
    Ref<ArenaAwardVO> next_mon;
};
BOOST_DESCRIBE_STRUCT(ArenaGoalsVO, (Record),
                      (score, myRank, light, cur_day, cur_week, cur_mon, next_day, next_week, next_mon))

}
