/*
 * Switches the window between two pages that exist from construction and start hidden. Data for a
 * page goes through `show` first, which reveals that page, hides the other and takes away the
 * window's own close button. What the pages report is passed on as events of the view.
 */
#include "modules/onlineActivity/OnlineActivityView.h"

#include "core/GameConfig.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void OnlineActivityView::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    _btnClose = putCloseButton(*this, {this, &OnlineActivityView::onClose});
    _btnClose->setPosition(width() - _btnClose->width() - 8, 6);
    addChild(blueWin);
    addChild(actListWin);
    centerIn(*actListWin, {0, 0, width(), height()});
    for (Control* const page : std::initializer_list<Control*>{actListWin.get(), blueWin.get()}) {
        page->setVisible(false);
        page->addEventListener("Close", this, &OnlineActivityView::onClose);
    }
    // The lambda keeps the bare pointer, which stays valid because the names are string literals.
    for (const char* event : {"dig", "cancelDig", "digEnded"})
        blueWin->addEventListener(event, this, [this, event] { dispatchEventWith(event); });
}

void OnlineActivityView::show(const Control& page) {
    actListWin->setVisible(&page == actListWin.get());
    blueWin->setVisible(&page == blueWin.get());
    if (_btnClose)
        _btnClose->setVisible(false);
}

void OnlineActivityView::actListSetData(const Ref<OnlineActNotice>& notice) {
    show(*actListWin);
    blueWin->endRace();
    actListWin->setData(notice);
}

void OnlineActivityView::blueWinSetData(const Ref<BlueViewData>& race) {
    // A dig of the last race that never brought anything is over.
    if (actListWin->isVisible())
        blueWin->stopDigging();
    // Hides `actListWin`, so the check above has to come first: afterwards it could no longer tell
    // that the notice was showing.
    show(*blueWin);
    blueWin->setData(race);
}

}
