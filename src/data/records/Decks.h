#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// How many copies of a card a deck holds.
struct CardSetKitCardData : Record {
    std::int32_t cid;
    std::int32_t num;
};
BOOST_DESCRIBE_STRUCT(CardSetKitCardData, (Record), (cid, num))

/// A deck with its cards. The server calls it a kit.
struct CardSetKitData : Record {
    std::int32_t kid;
    std::string kit_name;
    std::vector<Ref<CardSetKitCardData>> kit_card;
    /// The class that it is built for, 51 to 54.
    std::int32_t career_id;
    std::int32_t battle_num;
};
BOOST_DESCRIBE_STRUCT(CardSetKitData, (Record), (kid, kit_name, kit_card, career_id, battle_num))

/// A row in the list of decks.
struct CardSetKitInfoData : Record {
    /// The `kid` of the same deck.
    std::int32_t tid;
    std::int32_t career_id;
    std::string kit_name;
    /// 1 for the deck that fights.
    std::int32_t is_on;
    /// 0 when it has too few cards.
    std::int32_t flag;
    /// 0 when it is built for another class than the player's.
    std::int32_t career_flag;
    std::int32_t battle_num;
};
BOOST_DESCRIBE_STRUCT(CardSetKitInfoData, (Record), (tid, career_id, kit_name, is_on, flag, career_flag, battle_num))

}
