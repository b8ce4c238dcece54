/*
 * Spreads two contents over three tabs and fills the open one from the model. `onChange` does the
 * filling, after the academy has loaded and on later changes of the tab.
 */
#include "modules/cardSchool/CardSchoolView.h"

#include "core/ResourceManager.h"

namespace game {

namespace {

// The order has to match the children and the tab texts given in `initialize`.
enum Tab { Guides, Basic, Advanced };
constexpr std::int32_t firstBasic = 1;
constexpr std::int32_t firstAdvanced = 101;

}

void CardSchoolView::initialize() {
    Window::initialize();
    _guides = make<CardSchoolActionWin>(*model());
    _guides->setSize(width(), height() - 65);
    _guides->setPosition(10, 55);
    _series = make<CardSchoolWin>(*model());
    _series->setSize(width() - 60, height() - 80);
    _series->setPosition(30, 70);
    // The basic and the advanced tab share `_series`, so `showCollege` must exchange its contents
    // at a change between them.
    setChildren({_guides, _series, _series});
    setTabBarDataProvider({text("cardSchool_shizhan"), text("cardSchool_jichu"), text("cardSchool_gaojie")});
}

void CardSchoolView::onTabBarChange() {
    if (_isLoaded)
        onChange();
}

void CardSchoolView::onChange() {
    _isLoaded = true;
    changeChild(tabBar()->selectedIndex());
    switch (tabIndex()) {
    case Guides:
        return _guides->showGuides();
    case Basic:
        return _series->showCollege(model()->normalCardCollegeCollection(), firstBasic);
    case Advanced:
        return _series->showCollege(model()->highCardCollegeCollection(), firstAdvanced);
    default:
        return;
    }
}

}
