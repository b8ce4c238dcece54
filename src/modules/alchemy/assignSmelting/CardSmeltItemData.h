#pragma once

#include "data/records/Cards.h"

namespace game {

/// A card that can be forged. It is `enabled` once the player is old enough.
struct CardSmeltItemData : CardItemData {
    std::int32_t openLevel;
};
BOOST_DESCRIBE_STRUCT(CardSmeltItemData, (CardItemData), (openLevel))

}
