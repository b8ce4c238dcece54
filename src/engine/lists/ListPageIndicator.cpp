/*
 * Couples a page indicator and a scroller in both directions, with `_isFollowing` breaking the
 * circle.
 */
#include "engine/lists/ListPageIndicator.h"

namespace engine {

ListPageIndicator::ListPageIndicator(Ref<Scroller> list) : _list(std::move(list)) {
    _list->addEventListener("scroll", this, &ListPageIndicator::followList);
    addEventListener("change", this, &ListPageIndicator::turnList);
    followList();
}

void ListPageIndicator::followList() {
    // Without this, setting the index would send "change" and make turnList() scroll the list that
    // is just moving.
    const bool wasFollowing = std::exchange(_isFollowing, true);
    setPageCount(_list->pageCount());
    setSelectedIndex(_list->pageIndex());
    _isFollowing = wasFollowing;
}

void ListPageIndicator::turnList() {
    if (!_isFollowing)
        _list->turnToPage(selectedIndex(), turnTime);
}

}
