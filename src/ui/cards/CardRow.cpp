/*
 * Lays out one row of cards that is turned by whole pages, either by the arrows or by
 * `turnToPageOf`. The constructor fixes the size of the list and of the row, and `initialize` then
 * places the arrows by that size.
 */
#include "ui/cards/CardRow.h"

#include "engine/lists/TiledLayout.h"
#include "ui/cards/BaseCardItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageButton.h"

namespace game {

CardRow::CardRow(int cardsOnPage, double gap, double arrowDistance) : _cardsOnPage(cardsOnPage) {
    cards->setLayout(make<TiledRowsLayout>(Point{gap, 0}, Align::Start, Paging::Horizontal));
    cards->setSnapToPages(true);
    cards->setVerticalScrollPolicy(ScrollPolicy::Off);
    cards->setScrollBarDisplay(ScrollBarDisplay::None);
    // The last card needs no gap after it: four cards with a gap of 10 take four faces and 30
    // units.
    put(*this, cards,
        {arrowDistance, 0, cardsOnPage * (BaseCardItemRenderer::faceWidth + gap) - gap,
         BaseCardItemRenderer::faceHeight});
    setSize(cards->width() + 2 * arrowDistance, cards->height());
}

void CardRow::initialize() {
    addArrow(CustomButton::LEFT_ARROW, -1, 0);
    _btnForward = addArrow(CustomButton::RIGHT_ARROW, 1, width());
}

Ref<CustomButton> CardRow::addArrow(const char* style, int direction, double center) {
    // The page is read at the tap, not when the arrow is made, so each tap counts from where the
    // list stands then.
    const auto turn = [this, direction] { cards->turnToPage(cards->pageIndex() + direction, PageButton::TURN_TIME); };
    const Ref<CustomButton> arrow = putButton(*this, style, {}, {this, turn});
    arrow->setMinTouchSize(80, 120);
    arrow->setPosition(center - arrow->width() / 2, (height() - arrow->height()) / 2);
    return arrow;
}

void CardRow::turnToPageOf(int card) {
    // Cards count from 0 and the division drops the rest: with 5 on a page, card 7 is on page 1,
    // the second.
    cards->turnToPage(card / _cardsOnPage, PageButton::TURN_TIME);
}

}
