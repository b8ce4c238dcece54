/*
 * Shows a notice with its title, period and text, and a button if its number has a destination in
 * the table below. commitData looks the destination up to caption or hide the button. A press
 * leads to go, which looks it up again, closes the open modules, opens the one named and turns to
 * its tab.
 */
#include "modules/actMiscellaneous/ActMiscellaneousItemRenderer.h"

#include "core/ModuleManager.h"
#include "data/FeatureLinks.h"
#include "modules/activities/ActivityRecords.h"
#include "ui/controls/Centering.h"
#include "ui/windows/Window.h"

namespace game {

namespace {

// Ties the number of a notice to the text key of the button and to the module that it opens.
struct Destination {
    std::int32_t notice;
    const char* caption;
    const char* module;
    /// -1 for the one that the window showed last.
    int tab = -1;
};

// A notice whose number is missing here is shown without a button. Numbers should be unique, since
// the first match wins. A tab of 0 is a real choice: 25 turns to tab 0 of the shop, while 2 leaves
// the tab of the smithy as it is.
constexpr Destination destinations[] = {
    {1, "actMiscellaneous_goTiejiangpu", "smithy", 1},
    {2, "actMiscellaneous_goTiejiangpu", "smithy"},
    {3, "actMiscellaneous_goZhengshou", "amining"},
    {5, "actMiscellaneous_goHuizhangshangdian", "rankArena"},
    {6, "actMiscellaneous_goLianjinfang", "alchemy"},
    {8, "actMiscellaneous_goShenmishangdian", "alchemy", 4},
    {10, "actMiscellaneous_goZhanxing", "astrology"},
    {11, "actMiscellaneous_goZhanxing", "astrology"},
    {12, "actMiscellaneous_goSuipianduihuan", "astrology", 1},
    {13, "actMiscellaneous_goShuizuguan", "Fish"},
    {14, "actMiscellaneous_goShuizuguan", "Fish"},
    {15, "actMiscellaneous_goXingShang", "trade"},
    {16, "actMiscellaneous_goXingShang", "trade"},
    {17, "actMiscellaneous_goXingShang", "trade"},
    {18, "actMiscellaneous_goYouxiang", "mail"},
    {24, "actMiscellaneous_goLanzuanshangcheng", "shop", 3},
    {25, "actMiscellaneous_goShibao", "shop", 0},
    {28, "actMiscellaneous_goJuexing", "alchemy", 2},
    {35, "actMiscellaneous_goDuorenfuben", "copy"},
    {36, "actMiscellaneous_goShangcheng", "shop", 1},
    {38, "actMiscellaneous_goTiankongzhicheng", "skyCity"},
    {39, "actMiscellaneous_goShangcheng", "shop", 1},
};

// Compares oper_id with the numbers in the table and gives null if none fits. The pointer leads
// into the constant table, so it stays valid for good.
const Destination* destinationOf(const ActMiscellaneousData& notice) {
    const auto* const found = std::ranges::find(destinations, notice.oper_id, &Destination::notice);
    return found == std::end(destinations) ? nullptr : found;
}

}

ActMiscellaneousItemRenderer::ActMiscellaneousItemRenderer() {
    setSize(590, 400);
    setQuickHitArea(false);
}

void ActMiscellaneousItemRenderer::initialize() {
    putCenteredPicture(*this, "Activity/purple-title", "modulesUI5", 8);
    _title = put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 0);
    _period = put(*this, make<PeriodLabel>(PeriodLabel::Caption::Picture, 0x97FF00), 20, 62);
    _detail = make<DetailText>(Lettering{24, 0xFFFF99}, Rectangle{20, 105, 550, 225});
    addChild(_detail);
    _go = putButton(*this, CustomButton::RED48, {}, {this, &ActMiscellaneousItemRenderer::go});
}

void ActMiscellaneousItemRenderer::commitData() {
    const auto notice = data().as<ActMiscellaneousData>();
    if (!notice)
        return;
    _title->setText(notice->aname);
    // Keeps 80 free on both sides, which leaves 590 - 160 = 430 for the title.
    fitIn(*_title, {80, 8, width() - 160, 46});
    _period->setText(notice->stime + " - " + notice->etime);
    _detail->setText(notice->detail);
    const Destination* const destination = destinationOf(*notice);
    // Set on both paths, because a renderer may get another notice after one without a
    // destination.
    _go->setVisible(destination != nullptr);
    if (!destination)
        return;
    _go->setLabel(text(destination->caption));
    // Settles the size for the new caption before it is read below. The button then sits 20 from
    // the right edge and 10 from the bottom: one 180 wide starts at 590 - 180 - 20 = 390.
    _go->validate();
    _go->setPosition(width() - _go->width() - 20, height() - _go->height() - 10);
}

void ActMiscellaneousItemRenderer::go() {
    // Needs a notice with a destination; commitData hides the button for the others. The reference
    // is to the constant table and not to this renderer, so it still holds after the modules are
    // closed.
    const Destination& destination = *destinationOf(*data().as<ActMiscellaneousData>());
    ModuleManager::closeAllModule();
    // The string_view compares characters; comparing the two pointers would compare addresses. The
    // wish is set before the module is opened, so that it is there during the opening.
    if (std::string_view(destination.module) == "rankArena")
        FeatureLinks::current().rankArenaOpening = FeatureLinks::RankArenaOpening::Rewards;
    ModuleManager::openByName(destination.module, false);
    // Null if there is no view or the view is no Window; the tab is then left alone.
    auto* const window = dynamic_cast<Window*>(ModuleManager::getViewByName(destination.module));
    if (window && destination.tab >= 0)
        window->setTabIndex(destination.tab);
}

}
