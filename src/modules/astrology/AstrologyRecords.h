#pragma once

#include "data/records/Awards.h"
#include "ui/shop/ActCardItemData.h"

#include <array>

namespace game {

/// What a divination under a star costs in silver, and in garnets the way to the top star from there.
struct DivineStarData : Record {
    std::int32_t need;
    std::int32_t gold;
};
BOOST_DESCRIBE_STRUCT(DivineStarData, (Record), (need, gold))

/// One result: "S" is silver, "card" a card, "piece1" to "piece3" chips.
struct DivineAwardData : BaseAwardData {
    /// Silver is seen once.
    bool isShown;

    bool isSilver() const { return type == "S"; }
};
BOOST_DESCRIBE_STRUCT(DivineAwardData, (BaseAwardData), (isShown))

/// How many chips of each kind the player has.
struct DivinePieceData : Record {
    static constexpr std::size_t KINDS = 3;

    std::int32_t piece1;
    std::int32_t piece2;
    std::int32_t piece3;

    std::array<std::int32_t, KINDS> counts() const { return {piece1, piece2, piece3}; }
};
BOOST_DESCRIBE_STRUCT(DivinePieceData, (Record), (piece1, piece2, piece3))

/// An offer of the chip shop.
struct AstrologyItemData : ActCardItemData {
    /// The chips that it takes: "piece1" to "piece3".
    std::string type;
};
BOOST_DESCRIBE_STRUCT(AstrologyItemData, (ActCardItemData), (type))

/// The stars. Replies tell only what is new.
struct DivineData : Record {
    static constexpr std::size_t STARS = 5;

    /// The current star, from 1.
    std::int32_t cur_star;
    std::vector<Ref<DivineStarData>> baseVO;
    Ref<DivinePieceData> pieceInfoVO;
    /// All results that wait to be collected.
    Value listVO;
    /// The one that has just come.
    Ref<DivineAwardData> resultVO;
};
BOOST_DESCRIBE_STRUCT(DivineData, (Record), (cur_star, baseVO, pieceInfoVO, listVO, resultVO))

}
