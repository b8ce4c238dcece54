/*
 * Holds the stars and the chip shop as two tabs and asks for a tab's data when it comes on screen.
 * Opening the window and changing the tab both lead to askForTab(), which remembers the tab last
 * asked for, so that the two together ask once.
 */
#include "modules/astrology/AstrologyView.h"

namespace game {

void AstrologyView::initialize() {
    Window::initialize();
    _astrologyWin->setModel(model());
    _chipShopWin->setModel(model());
    _chipShopWin->setPosition(30, 78);
    setChildren({_astrologyWin, _chipShopWin});
    setTabBarDataProvider({text("astrology_zhanxing"), text("astrology_zhanxingshop")});
}

void AstrologyView::onTabBarChange() {
    Window::onTabBarChange();
    askForTab();
}

void AstrologyView::onAddedToStage() {
    Window::onAddedToStage();
    askForTab();
}

void AstrologyView::onRemovedFromStage() {
    // Forgotten so that the next opening asks again, even for the same tab.
    _askedTab = -1;
    Window::onRemovedFromStage();
}

void AstrologyView::askForTab() {
    if (tabIndex() < 0 || tabIndex() == _askedTab)
        return;
    _askedTab = tabIndex();
    dispatchEventWith(_askedTab == 0 ? "openDivineListRequest" : "getSkillStoreRequest");
}

}
