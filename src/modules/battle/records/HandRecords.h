#pragma once

#include "data/records/Cards.h"

namespace game {

/// A card in the battle hand. Its `round` is what it still has to wait; from 0 on it can be played.
struct BattleCardData : CardData {
    /// The card within this battle.
    std::int32_t tid;
    std::int32_t user_id;
    std::int32_t put_type;
    Value put_place;
    Value status;

    /// The card with this id as the server deals it.
    static Ref<BattleCardData> create(std::int32_t id, std::int32_t tid, std::int32_t round);
};
BOOST_DESCRIBE_STRUCT(BattleCardData, (CardData), (tid, user_id, put_type, put_place, status))

/// What a participant holds when a turn begins.
struct BattleStatusData : Record {
    /// The participant.
    std::int32_t id;
    /// The hand: a list of {tid, id, round}.
    Value ready_list;
    /// The graveyard: a list of {id}.
    Value dead_list;
    std::int32_t left_card;
    /// Whose turn it is: 1 attackers, 2 defenders.
    std::int32_t side;
    std::int32_t sn_battle;
    std::int32_t time_battle;
    std::int32_t round_num;
};
BOOST_DESCRIBE_STRUCT(BattleStatusData, (Record),
                      (id, ready_list, dead_list, left_card, side, sn_battle, time_battle, round_num))

/// The offer to shuffle the first hand.
struct BattleUserShuffle : Record {
    std::int32_t user_id;
    bool proc_flag;
    /// Free shuffles left; without one it costs garnets.
    std::int32_t free_time;
    std::int32_t gold_consume;
};
BOOST_DESCRIBE_STRUCT(BattleUserShuffle, (Record), (user_id, proc_flag, free_time, gold_consume))

}
