/*
 * Shows a strip of tabs and the page of the chosen one. showTabs refills the strip and restores
 * the selection; a "change" leads to onTabSelected, which takes the page from the module's view
 * and lets showPage swap it in. _index keeps the chosen tab between openings, and _areTabsDue
 * holds back a refill until the window is on stage.
 */
#include "modules/activities/ActivitiesView.h"

#include "core/ModuleManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/activities/ActivitiesItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ActivitiesView::initialize() {
    Window::initialize();
    _line = putPicture(*this, "copy/light-line", "modulesUI", 40, 159);
    _line->setWidth(width() - 80);
    // Half a tab at the edge tells that there are more.
    constexpr double stripWidth = 860;
    _tabs = putList<ActivitiesItemRenderer>(*this, make<HorizontalLayout>(5),
                                            {centered(width(), stripWidth), 52, stripWidth, 105});
    _tabs->setSelectable(true);
    _tabs->setScrollBarDisplay(ScrollBarDisplay::None);
    _tabs->addEventListener("change", this, &ActivitiesView::onTabSelected);
}

void ActivitiesView::onAddedToStage() {
    Window::onAddedToStage();
    // Makes up for a showTabs that came while the window was off stage.
    if (_areTabsDue)
        showTabs();
    _tabs->scrollToItem(_index, 0.2);
}

void ActivitiesView::showTabs() {
    // Pages that were never on screen have no parts yet.
    _areTabsDue = !isOnStage();
    if (_areTabsDue)
        return;
    // Copied first, because onTabSelected writes _index when the selection changes.
    const int selected = _index;
    // The model hands out the same collection object at each call. The empty one in between makes
    // it a new provider for the list.
    _tabs->setDataProvider(make<Collection>());
    _tabs->setDataProvider(model()->listCollection());
    _tabs->setSelectedIndex(selected);
    _tabs->scrollToItem(selected, 0.2);
}

void ActivitiesView::onTabSelected() {
    const auto tab = _tabs->selectedItem().as<ActivityTabData>();
    // Nothing is selected while the strip is empty; _index then keeps its value.
    if (!tab)
        return;
    _index = _tabs->selectedIndex();
    const Module* const module = ModuleManager::registerModule(tab->module);
    // Null if the module is unknown or its view is no ActivityPage. showPage then just takes the
    // former page away.
    const Ref<ActivityPage> page(module ? dynamic_cast<ActivityPage*>(module->view()) : nullptr);
    showPage(page);
    // Comes after showPage, since a page needs its parts before it can be filled.
    if (page && !tab->vo.isNull())
        page->setSelectedData(tab->vo);
}

void ActivitiesView::showPage(const Ref<ActivityPage>& page) {
    // Choosing a tab with the same page keeps the page in place; onTabSelected still gives it the
    // new data.
    if (page == _page)
        return;
    if (_page)
        _page->removeFromParent();
    _page = page;
    if (!page)
        return;
    page->setPosition(0, 162);
    // Takes the place of the line among the children, so the page lies beneath the line and what
    // was added after it, such as the tabs.
    addChildAt(page, static_cast<std::size_t>(childIndex(_line.get())));
}

}
