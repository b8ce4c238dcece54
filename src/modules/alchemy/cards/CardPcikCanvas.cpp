/*
 * Joins a filter bar, a paged list and a page column over the pick collection of the model. A
 * change in the bar makes the model pick again, and the list shows the result through the
 * collection.
 */
#include "modules/alchemy/cards/CardPcikCanvas.h"

#include "ui/cards/PagedCardList.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageColumn.h"

namespace game {

CardPcikCanvas::CardPcikCanvas(Ref<OwnedCardsModel> model, Ref<CardFilterBar> filterBar)
    : _model(std::move(model)), _filterBar(std::move(filterBar)), _allCardList(make<PagedCardList>(430)) {
    // The list is made in the constructor, so allCardList() can be used before initialize() has
    // run.
    setSize(455, 562);
    _allCardList->setCellFactory([] { return make<PickCardProjectItemRenderer>(); });
    _allCardList->setName("owned");
}

void CardPcikCanvas::initialize() {
    put(*this, _filterBar, 15, 8);
    _filterBar->addEventListener("change", this, [this] {
        applyFilter();
        // Other cards begin on their first page.
        _allCardList->setVerticalScrollPosition(0);
    });
    _allCardList->setDataProvider(_model->pickCardCollection());
    put(*this, _allCardList, 0, 56);
    put(*this, make<PageColumn>(_allCardList), 395, 255);
}

}
