/*
 * Sets up a list that snaps to pages stacked vertically, with scrolling by finger switched off in
 * both directions.
 */
#include "ui/cards/PagedCardList.h"

#include "engine/lists/TiledLayout.h"
#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

namespace {

constexpr double gap = 20;
// Three faces and the two gaps between them; the constructor halves what the list's width leaves
// over to get the left padding.
constexpr double rowWidth = 3 * BaseCardItemRenderer::faceWidth + 2 * gap;

}

PagedCardList::PagedCardList(double width) {
    const auto pages = make<TiledRowsLayout>(Point{gap, 5}, Align::Start, Paging::Vertical);
    // So the first card stays where it is when there are few.
    pages->setPadding({.left = (width - rowWidth) / 2});
    setLayout(pages);
    setSnapToPages(true);
    setHorizontalScrollPolicy(ScrollPolicy::Off);
    setVerticalScrollPolicy(ScrollPolicy::Off);
    setScrollBarDisplay(ScrollBarDisplay::None);
    setSize(width, 510);
}

}
