/*
 * Lists the player's past ladder battles on two tabs, attacks and defences. Being added to the
 * stage or changing the tab leads to `load()`, which sets captions and footnote, empties the list
 * and asks for the reports by an event. The answer comes back through `setListData()`, which picks
 * the half that belongs to the tab selected at that moment.
 */
#include "modules/rankArena/reports/ArenaReportPopup.h"

#include "engine/lists/LinearLayout.h"
#include "modules/rankArena/reports/RankArenaReportItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

using Row = RankArenaReportItemRenderer;

constexpr double margin = 34;
constexpr double listTop = 116;
// Seven full rows of 60, which makes 420; older reports are reached by scrolling.
constexpr double listHeight = 7 * Row::HEIGHT;

/// What differs between the tabs.
struct Look {
    // One caption for each entry of `Row::columns`, in the same order.
    std::array<const char*, 4> captions;
    std::uint32_t color;
    const char* footnote;
};
constexpr Look attacks{
    {"rankArena_jieguo", "rankArena_wodepaimingbianhua", "rankArena_jingongduixiang", "rankArena_duifangpaiming"},
    0xFF6600,
    "rankArena_jingongjilu"};
constexpr Look defences{{"rankArena_jieguo", "rankArena_wodepaimingbianhua", "rankArena_tiaozhanzhe", "realeyRank"},
                        0x0096FF,
                        "rankArena_fangshoujilu"};

}

void ArenaReportPopup::initialize() {
    Window::initialize();
    setTabBarDataProvider({text("rankArena_jingongzhanbao"), text("rankArena_fangshouzhanbao")});
    // The first tab tells at once that it is selected, so that this does not count as the player's choice.
    tabBar()->validate();
    // Reaches 10 beyond the rows at both sides, 50 above them for the captions and 6 below.
    put(*this, make<Panel>(), {margin - 10, listTop - 50, Row::WIDTH + 20, listHeight + 56});
    put(*this, make<Panel>(Panel::PANEL_TWO), {margin, listTop - 40, Row::WIDTH, 36});
    for (Ref<CustomLabel>& caption : _captions)
        caption = put(*this, make<CustomLabel>(), 0, listTop - 36);
    _list = putList<Row>(*this, make<VerticalLayout>(), {margin, listTop, Row::WIDTH, listHeight});
    _list->setDataProvider(make<Collection>());
    _footnote = put(*this, make<CustomLabel>(CustomLabel::FONT20), margin, listTop + listHeight + 14);
}

void ArenaReportPopup::onAddedToStage() {
    Window::onAddedToStage();
    load();
}

void ArenaReportPopup::onTabBarChange() {
    Window::onTabBarChange();
    // The tab bar reports its first selection while `initialize()` is still running, before
    // captions, list and footnote exist. `onAddedToStage()` does the first load instead.
    if (isInitialized())
        load();
}

void ArenaReportPopup::load() {
    const Look& look = tabIndex() == 0 ? attacks : defences;
    for (std::size_t i = 0; i < _captions.size(); ++i) {
        const Rectangle& column = Row::columns[i];
        _captions[i]->setTextFormat(20, look.color, {.bold = true});
        _captions[i]->setText(text(look.captions[i]));
        // Columns are measured from the row's left edge but captions from the window's, hence the
        // added margin: the third column starts at 290, so its caption is centred over 324 to 554.
        centerAcross(*_captions[i], column.width, margin + column.x);
    }
    _footnote->setText(text(look.footnote) + text("rankArena_baocun100"));
    // Emptied before the request, so that the rows of the other tab do not stand under the new
    // captions while the answer is on its way.
    _list->dataProvider()->removeAll();
    dispatchEventWith("battlefieidSeeRequest", true);
}

void ArenaReportPopup::setListData(const ArenaReportsVO& reports) {
    // The reports hold both lists, so even an answer requested from the other tab fills this one
    // correctly.
    _list->dataProvider()->setItems(tabIndex() == 0 ? reports.ak_all : reports.def_all);
    _list->scrollToPosition(0, 0, 0.2);
}

void ArenaReportPopup::onClose() {
    // Sent before the window is removed, since a bubbling event needs the parents to travel
    // through.
    dispatchEventWith("openRankArenaRequest", true);
    removeFromParent();
}

}
