#pragma once

#include "data/records/Cards.h"

namespace game {

/// A slot for a card, as `EvolutionMaterialItemRenderer` shows it.
struct EvolutionCardVO : Record {
    /// Null while the slot is empty. Its `num` is how many copies lie there; 0 shows no number.
    Ref<CardItemData> cardData;
    /// A blinking "+" asks for a card.
    bool isShineAdd;
    /// Tells what the card would give as experience.
    bool isShowExp = true;
};
BOOST_DESCRIBE_STRUCT(EvolutionCardVO, (Record), (cardData, isShineAdd, isShowExp))

}
