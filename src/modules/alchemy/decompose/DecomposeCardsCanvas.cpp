/*
 * Lays out the dissolve slots, the two buttons and the pool line, and turns taps into bubbling
 * events without changing the cards itself. The slot list has no data until a provider is set from
 * outside. `updateExpFill` drives the hint and the dissolve button, `nowExp` the pool line, and
 * both need the labels made in `initialize`.
 */
#include "modules/alchemy/decompose/DecomposeCardsCanvas.h"

#include "engine/lists/TiledLayout.h"
#include "modules/alchemy/cards/PoolLine.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

DecomposeCardsCanvas::DecomposeCardsCanvas() {
    setSize(450, 562);
}

void DecomposeCardsCanvas::initialize() {
    putPicture(*this, "laboratory", "rooms");
    const auto slots = make<TiledRowsLayout>(Point{30, 14});
    _lstCards = putList<DecomposeItemRenderer>(*this, slots, {39, 12, 372, 350});
    _lstCards->setHorizontalScrollPolicy(ScrollPolicy::Off);
    _lstCards->setVerticalScrollPolicy(ScrollPolicy::Off);
    _lstCards->setName("slots");
    _lstCards->addEventListener("itemTapped", this, [this](Event&, const Value& slot) {
        // A tap on an empty slot is dropped, so the event carries the index of a slot that holds a
        // card.
        if (slot.as<EvolutionCardVO>()->cardData)
            dispatchEventWith("RemoveCard", true, _lstCards->dataProvider()->indexOf(slot));
    });

    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 372, width(), 126});
    _lblFill = put(*panel, make<CustomLabel>(CustomLabel::FONT20), 0, 16);
    _btnOneSetCard = putButton(*panel, CustomButton::BLUE48, text("smelt_yijianfangru"),
                               {this, [this] { dispatchEventWith("OneSetCard", true); }});
    _btnDecompose = putButton(*panel, CustomButton::YELLOW48, text("smelt_quedingfenjie"),
                              {this, [this] { dispatchEventWith("CardExpDecompose", true); }});
    for (const Ref<CustomButton>& button : {_btnOneSetCard, _btnDecompose})
        button->setWidth(190);
    _btnOneSetCard->setPosition(24, 60);
    // Two buttons 190 wide leave equal margins in the width of 450: 24 on the left, and 450 - (236
    // + 190) = 24 on the right.
    _btnDecompose->setPosition(236, 60);

    putPicture(*this, "jinhua/exp-icon", "scene", 110, 507);
    _lblPool = put(*this, make<CustomLabel>(CustomLabel::FONT20), 156, 515);
    _lblPool->setMarkup(true);
    // Starts with the hint for empty slots and the dissolve button off.
    updateExpFill(0);
}

void DecomposeCardsCanvas::updateExpFill(int exp) {
    _lblFill->setText(exp > 0 ? text("smelt_fangrujingyan") + std::to_string(exp) : text("smelt_fangrufenjie"));
    centerAcross(*_lblFill, width());
    _btnDecompose->setEnabled(exp > 0);
}

void DecomposeCardsCanvas::nowExp(int pool) {
    _lblPool->setText(poolLine(pool));
}

}
