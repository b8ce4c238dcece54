/*
 * Draws one row of cards as a nested horizontal list, which is set up once and gets a new
 * collection from each array that the row receives, while a tapped card goes to the shared tip.
 */
#include "modules/cardsManual/parts/CardManualItemPanel.h"

#include "engine/lists/LinearLayout.h"
#include "modules/cardsManual/parts/CardsCollectionTip.h"
#include "modules/cardsManual/parts/CardsManualItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

CardManualItemPanel::CardManualItemPanel() {
    setSize(780, 160);
    setQuickHitArea(false);
}

void CardManualItemPanel::initialize() {
    const Ref<Image> line = putPicture(*this, "collect/line", "modulesUI");
    line->setPosition(centered(width(), line->width()), height() + 5 - line->height());
    _cards->setLayout(make<HorizontalLayout>(31, Align::End));
    _cards->setCellFactory([] { return make<CardsManualItemRenderer>(); });
    _cards->setSelectable(false);
    put(*this, _cards, {0, centered(height(), 145), width(), 145});
    _cards->addEventListener("itemTapped", this, [](Event&, const Value& card) { CardsCollectionTip::show(card); });
}

void CardManualItemPanel::commitData() {
    const Array* const cards = data().asArray();
    // Data that is no array gives an empty list, so a row that is filled again does not keep its
    // former cards.
    _cards->setDataProvider(make<Collection>(cards ? cards->items : std::vector<Value>()));
}

}
