#pragma once

#include <cstdint>

namespace game {

/// What a battle action does. The negative ones are the client's own, made from other messages so that everything the
/// screen shows passes through one queue.
struct ActionStatus {
    enum Code : std::int32_t {
        /// Placing cards has ended for this exchange.
        END_SEND_CARD = -5,
        CARD_LIST_INFO = -4,
        RESET_COUNT = -3,
        RESULT = -2,
        /// The turn changes.
        SWAP = -1,
        JOIN = 0,
        WALK = 1,
        ATTACK = 2,
        HIT = 3,
        BUFF = 4,
        HP_CHANGE = 5,
        AUTO_SKILL = 6,
        /// A skill card is played from a hand.
        ACTIVE_SKILL = 7,
        REBIRTH = 8,
        SWAP_POS = 9,
        HALO = 10,
        REPULSE = 12,
        MULTI_ATTACK = 13,
        FLY = 14,
        BUFF_ROUND = 19,
        DISAPPEAR = 20,
        REMOVE_BUFF = 21,
        REMOVE_HALO = 22,
        REMOVE_ARMY = 23,
        ATTRIBUTE_CHANGE = 24,
        HIT_REFLEX = 25,
        ATTACK_REFLEX = 26,
        ADD_CARD = 27,
        UPDATE_CARD = 28,
        GUARDIAN_ANGEL = 29,
        ADD_DEAD_CARD = 30,
        TREAT = 31,
        REMOVE_DEAD_CARD = 32,
        TO_BONE = 33,
        TO_SOLDIER = 34,
        PET_GIVE_ST_ACTION = 35,
        PET_CNG_CR_ACTION = 36,
        PET_CNG_CARD_ACTION = 37,
        PET_BE_TOK_CARD_ACTION = 38,
        PET_ATTACK_ACTION = 39,
        PET_EFFECT_HIT = 41,
        PET_EFFECT_RELEASE = 42,
        /// A participant's values change.
        UPDATE_USER = 97,
        PET_JOIN = 98,
        /// A skill's picture at a cell.
        EFFECT = 99
    };
};

/// `card_type` of a unit.
struct CardType {
    enum Kind : std::int32_t { HERO = 0, SOLDIER = 1, SKILL = 2, PET = 3 };
};

}
