/*
 * Puts three lists on tabs, along with the friend count and a pulsing mark for waiting applicants.
 * The lists are bound to the model's collections once, so their rows need no care here. Changes in
 * number only invalidate the window, and draw then lets showNum set label, buttons and mark
 * together.
 */
#include "modules/friendShip/FriendShipView.h"

#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// Must match the applicants' place both in setChildren and among the tab captions.
constexpr int applicantsTab = 1;

}

void FriendShipView::initialize() {
    Window::initialize();
    _friends->listData(model()->friendListCollection());
    _applicants->listData(model()->applyListCollection());
    _suggestions->listData(model()->inviteListCollection());
    for (const Ref<FriendShipListWin>& list :
         std::initializer_list<Ref<FriendShipListWin>>{_friends, _applicants, _suggestions})
        list->setPosition(centered(width(), list->width()), 66);
    setChildren({_friends, _applicants, _suggestions});
    setTabBarDataProvider({text("friendShip_friendlist"), text("friendShip_applylist"), text("friendShip_invitelist")});
    _lblNum = make<CustomLabel>(CustomLabel::FONT24_BOLD);
    put(*this, _lblNum, 45, 575);
    addApplicantsMark();
}

void FriendShipView::addApplicantsMark() {
    // Lays the tabs out now, because the mark copies the position and size of one of them.
    tabBar()->validate();
    const Button* const tab = tabBar()->button(applicantsTab);
    _applicantsMark = putPicture(*this, "pay/pay_card_shine", "modulesUI2", tabBar()->x() + tab->x(), tabBar()->y());
    _applicantsMark->setSize(tab->width(), tab->height());
    _applicantsMark->setName("applicantsWait");
    _applicantsMark->setVisible(false);
    _blink = make<Blink>(_applicantsMark, 0.5);
}

void FriendShipView::onTabBarChange() {
    // Read before the base class handles the change; a negative index means that no tab was open
    // yet.
    const bool isFirst = tabIndex() < 0;
    Window::onTabBarChange();
    // The lists that the window was opened with are just being fetched.
    if (!isFirst)
        dispatchEventWith("openFriendShipRequest");
}

void FriendShipView::setFriendNumData() {
    // An initialized window just redraws. Before that there is no label to update, so the city is
    // told instead, if it exists and somebody has applied.
    if (isInitialized())
        return invalidate(Invalid::Data);
    View* const city = ModuleManager::getViewByName("scene");
    if (city && !model()->applyListCollection()->isEmpty())
        city->dispatchEventWith("setNavitionData");
}

void FriendShipView::setFriendInviteListData() {
    // The first flag goes off with an empty list, while the second stays on.
    _suggestions->changeBtnEnable(!model()->inviteListCollection()->isEmpty(), true);
}

void FriendShipView::draw() {
    Window::draw();
    if (isInvalid(Invalid::Data))
        showNum();
}

void FriendShipView::showNum() {
    const FriendShipNumVO& num = model()->friendShipNumData();
    // Nothing is known before the first reply.
    _lblNum->setVisible(num.tol_num > 0);
    _lblNum->setText(text("friendShip_friendnum") + std::to_string(num.cur_num) + "/" + std::to_string(num.tol_num));
    // Before the first reply both numbers are 0, so the buttons are off then, just as with a full
    // list such as 50 of 50.
    const bool hasRoom = num.cur_num != num.tol_num;
    _suggestions->changeBtnEnable(hasRoom, hasRoom);

    // No mark is needed while the player is looking at the applicants. The blinking is switched
    // together with the picture, so it does not run for a hidden one.
    const bool isWaiting = !model()->applyListCollection()->isEmpty() && tabIndex() != applicantsTab;
    _applicantsMark->setVisible(isWaiting);
    _blink->setOn(isWaiting);
}

}
