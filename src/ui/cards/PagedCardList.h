#pragma once

#include "ui/cards/CardList.h"

namespace game {

/// Cards on pages below each other. The finger does not scroll them, so that it can drag a card: a `PageColumn` beside
/// the list turns its pages. Each holds nine owned cards, in the middle of the list's width.
class PagedCardList : public CardList {
public:
    explicit PagedCardList(double width = 440);
};

}
