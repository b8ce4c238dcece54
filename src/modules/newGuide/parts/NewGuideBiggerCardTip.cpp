/*
 * Lays two circles and two side arrows over a large card and shows those that suit the stored
 * style. Each showTip() first hides every marker, so nothing of an earlier style stays behind.
 */
#include "modules/newGuide/parts/NewGuideBiggerCardTip.h"

#include "ui/controls/Parts.h"

namespace game {

void NewGuideBiggerCardTip::initialize() {
    addChild(_biggerCard);
    setSize(_biggerCard->width(), _biggerCard->height());
    _circleOne = putPicture(*this, "circle", "guide");
    _circleTwo = putPicture(*this, "circle", "guide", 228, 320);
    addChild(_arrowThree);
    // Puts this arrow just outside the card's left edge: one 180 wide gets x = -180 and ends at 0.
    // The other begins at the right edge.
    _arrowThree->setX(-_arrowThree->width());
    put(*this, _arrowFour, width(), 0);
    hideTip();
}

void NewGuideBiggerCardTip::showTip() {
    hideTip();
    _circleOne->setVisible(true);
    if (_style == COLD_ROUND) {
        _circleOne->setPosition(2, 7);
        // This style needs only one circle and one arrow; the rest stay hidden from the call
        // above.
        return point(*_arrowThree, text("guide-zhunbei"), 0);
    }
    _circleOne->setPosition(8, 320);
    _circleTwo->setVisible(true);
    point(*_arrowThree, text("guide-gongji"), 315);
    point(*_arrowFour, text("guide-shengming"), 315);
}

void NewGuideBiggerCardTip::point(NewGuideSideArrow& arrow, const std::string& word, double y) {
    arrow.setData(word);
    arrow.setY(y);
    arrow.setVisible(true);
    arrow.play();
}

void NewGuideBiggerCardTip::hideTip() {
    for (const Ref<NewGuideSideArrow>& arrow : {_arrowThree, _arrowFour}) {
        arrow->setVisible(false);
        arrow->stop();
    }
    _circleOne->setVisible(false);
    _circleTwo->setVisible(false);
}

}
