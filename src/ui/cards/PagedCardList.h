#pragma once

#include "ui/cards/CardList.h"

namespace game {

/// Cards on pages below each other. The finger does not scroll them, so that it can drag a card: a `PageColumn` beside
/// the list turns its pages. 440 by 510 holds nine owned cards.
class PagedCardList : public CardList {
public:
    PagedCardList();
};

}
