/*
 * Sets up a horizontal list without selection or scroll bar, whose cells draw one reward each.
 */
#include "ui/rewards/AwardList.h"

#include "engine/lists/LinearLayout.h"
#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

AwardList::AwardList(double gap, Align align) {
    setLayout(make<HorizontalLayout>(gap, align));
    setSelectable(false);
    setScrollBarDisplay(ScrollBarDisplay::None);
    setCellFactory([] { return make<BaseAwardItemRenderer>(); });
}

void AwardList::setAwards(const std::vector<Ref<BaseAwardData>>& awards) {
    // Replaces the whole collection; rewards set before are not kept.
    setDataProvider(make<Collection>(awards));
}

}
