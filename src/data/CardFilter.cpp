/*
 * Tests one card against a filter: career, quality and kind must all agree. Kinds can overlap, as
 * an awakened card with an id below FIRST_EXP_CARD passes both Regular and Awakened.
 */
#include "data/CardFilter.h"

namespace game {

namespace {

constexpr int allClasses = 50;

bool isOfKind(const CardItemData& card, CardFilter::Kind kind) {
    switch (kind) {
    case CardFilter::Kind::Regular:
        return card.id < FIRST_EXP_CARD;
    case CardFilter::Kind::Exp:
        return card.id >= FIRST_EXP_CARD;
    case CardFilter::Kind::Awakened:
        return card.isWakeUp() == CardItemData::IS_WAKE_UP;
    case CardFilter::Kind::Hero:
        // An awakened hero is left to Awakened and does not pass here.
        return card.isHero() == CardItemData::IS_HERO && card.isWakeUp() == CardItemData::NO_WAKE_UP;
    case CardFilter::Kind::Elite:
        return card.isHero() == CardItemData::IS_ELIT && card.isWakeUp() == CardItemData::NO_WAKE_UP;
    }
    return false;
}

}

bool CardFilter::accepts(const CardItemData& card) const {
    // Career 0 still shuts out skill cards, and 50 lets through nothing else; other numbers are
    // compared with the card's own career text.
    const bool isCareer = career == 0            ? !card.isSkill
                          : career == allClasses ? card.isSkill
                                                 : numberToInt(textToNumber(card.career)) == career;
    return isCareer && (quality == 0 || card.lv == quality) && isOfKind(card, kind);
}

}
