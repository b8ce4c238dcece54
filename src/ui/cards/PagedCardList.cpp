#include "ui/cards/PagedCardList.h"

#include "engine/lists/TiledLayout.h"

namespace game {

PagedCardList::PagedCardList() {
    const auto pages = make<TiledRowsLayout>();
    pages->setPaging(Paging::Vertical);
    pages->setHorizontalGap(20);
    pages->setVerticalGap(5);
    pages->setHorizontalAlign(Align::Center);
    setLayout(pages);
    setSnapToPages(true);
    setHorizontalScrollPolicy(ScrollPolicy::Off);
    setVerticalScrollPolicy(ScrollPolicy::Off);
    setScrollBarDisplay(ScrollBarDisplay::None);
    setSize(440, 510);
}

}
