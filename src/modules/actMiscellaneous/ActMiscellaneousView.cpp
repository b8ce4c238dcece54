/*
 * Lays out a picture and a framed list that shows one notice at a time, with a row for the pages
 * below it. setSelectedData fills the list with whatever notices the hub hands over.
 */
#include "modules/actMiscellaneous/ActMiscellaneousView.h"

#include "engine/lists/LinearLayout.h"
#include "modules/actMiscellaneous/ActMiscellaneousItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageRow.h"

namespace game {

void ActMiscellaneousView::initialize() {
    constexpr Rectangle frame{320, 4, 610, 464};
    const Ref<Image> man = putPicture(*this, "Activity/man-1", "modulesUI5", 40, 0);
    // Stands the picture on the bottom edge, whatever its height.
    man->setY(height() - man->height());
    putFrame(*this, frame);
    _notices->setLayout(make<HorizontalLayout>());
    _notices->setSelectable(false);
    _notices->setSnapToPages(true);
    _notices->setScrollBarDisplay(ScrollBarDisplay::None);
    _notices->setHorizontalScrollPolicy(ScrollPolicy::Off);
    _notices->setVerticalScrollPolicy(ScrollPolicy::Off);
    _notices->setCellFactory([] { return make<ActMiscellaneousItemRenderer>(); });
    // The same 590 by 400 that ActMiscellaneousItemRenderer gives itself, so that one notice fills
    // one page. Change both together.
    put(*this, _notices, {frame.x + 10, frame.y + 5, 590, 400});
    const auto pages = make<PageRow>(_notices);
    put(*this, pages, frame.x + centered(frame.width, pages->width()), frame.y + 407);
}

void ActMiscellaneousView::setSelectedData(const Value& notices) {
    // The value has to be a list. ActivitiesView leaves this call out for a tab that carries no
    // value.
    _notices->setDataProvider(make<Collection>(notices.asArray()->items));
}

}
