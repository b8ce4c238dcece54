/*
 * Joins a card's face with the markers over it: card data goes straight to the face, while the
 * style is only stored until showTip() reads it.
 */
#pragma once

#include "modules/newGuide/parts/NewGuideSideArrow.h"
#include "ui/cards/BiggerCard.h"

namespace game {

/// The large face of a card, with arrows and circles that explain its numbers.
class NewGuideBiggerCardTip : public Control {
public:
    /// Which numbers.
    enum Style { ATTACK_AND_HP, COLD_ROUND };

    void setData(const Value& card) { _biggerCard->setData(card); }
    // Markers already on screen stay as they are until the next showTip().
    void setStyle(Style style) { _style = style; }
    void showTip();
    void hideTip();

protected:
    void initialize() override;

private:
    static void point(NewGuideSideArrow& arrow, const std::string& word, double y);

    Style _style = COLD_ROUND;
    const Ref<BiggerCard> _biggerCard = make<BiggerCard>();
    const Ref<NewGuideSideArrow> _arrowThree = make<NewGuideArrowThree>();
    const Ref<NewGuideSideArrow> _arrowFour = make<NewGuideArrowFour>();
    Ref<Image> _circleOne;
    Ref<Image> _circleTwo;
};

}
