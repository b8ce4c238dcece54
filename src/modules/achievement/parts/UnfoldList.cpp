/*
 * A scrolling column of achievements with at most one row open. setEntries throws the rows away
 * and builds new ones; a tap reaches onTapped, which folds the open row, opens the tapped one and
 * scrolls it into view. _unfolded holds the open row, or null.
 */
#include "modules/achievement/parts/UnfoldList.h"

#include "engine/lists/LinearLayout.h"

namespace game {

UnfoldList::UnfoldList() {
    setSize(AchUnfoldListItemRenderer::WIDTH, HEIGHT);
    setLayout(make<VerticalLayout>());
}

void UnfoldList::setEntries(const std::vector<Ref<AchieveInfoVO>>& entries) {
    constexpr int emptyPlaces = 3;
    // Let go together with the rows, or the next tap would fold a row of the former list.
    _unfolded = nullptr;
    items().removeChildren(true);
    if (entries.empty())
        return;
    for (const Ref<AchieveInfoVO>& entry : entries)
        addRow(entry);
    for (int i = 0; i < emptyPlaces; ++i)
        addRow(nullptr);
}

void UnfoldList::addRow(const Ref<AchieveInfoVO>& entry) {
    const auto row = make<AchUnfoldListItemRenderer>();
    row->setData(entry);
    // The listener belongs to the row itself, so a captured Ref would make the row keep itself
    // alive. Hence the raw pointer.
    row->addEventListener("triggered", this, [this, row = row.get()] { onTapped(row); });
    items().addChild(row);
}

void UnfoldList::onTapped(AchUnfoldListItemRenderer* row) {
    if (row->data().isNull())
        return;
    // Emptied before the comparison below, so a tap on the open row folds it and leaves none open.
    const Ref<AchUnfoldListItemRenderer> open = std::exchange(_unfolded, nullptr);
    if (open)
        open->setUnfold(false);
    if (open.get() == row)
        return;
    _unfolded = Ref<AchUnfoldListItemRenderer>(row);
    row->setUnfold(true);
    showWhole(*row);
}

void UnfoldList::showWhole(const AchUnfoldListItemRenderer& row) {
    // Folding one row and unfolding another moves the rows below them, so the layout must be done
    // before row.y() is read.
    validate();
    const double place = verticalScrollPosition();
    // Scrolls no further than needed. A row at 500 with a height of 333 is whole between 500 + 333
    // - 540 = 293 and 500: a place of 200 becomes 293, and 400 stays. The range is valid as long
    // as an open row is no higher than HEIGHT.
    scrollToPosition(0, std::clamp(place, row.y() + row.height() - HEIGHT, row.y()), 0.2);
}

}
