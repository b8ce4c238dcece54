/*
 * Sorts cards into hero, elite or regular, and into awakened or not, by their `hero_type` alone.
 */
#include "data/records/Cards.h"

namespace game {

namespace {

/// The kinds 2 to 5, 102 to 105, 502 to 505 and 1002 to 1005 are special; the hundreds say how.
int specialKind(std::int32_t heroType) {
    const int rest = heroType % 100;
    // 1003 leaves 3 and gives 10, 4 gives 0, and 1006 gives -1, as do zero and negative types.
    return heroType > 0 && rest >= 2 && rest <= 5 ? heroType / 100 : -1;
}

}

std::string CardItemData::isHero() const {
    switch (specialKind(hero_type)) {
    case 0:
    case 5:
        return IS_ELIT;
    case 1:
    case 10:
        return IS_HERO;
    default:
        return {};
    }
}

std::string CardItemData::isWakeUp() const {
    switch (specialKind(hero_type)) {
    case 0:
    case 1:
        return NO_WAKE_UP;
    case 5:
    case 10:
        return IS_WAKE_UP;
    default:
        return {};
    }
}

}
