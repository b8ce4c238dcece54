/*
 * Lists those who applied to join, with the guild's member count below, and turns taps into
 * bubbling requests for one applicant or for all. The count starts from the guild handed in and
 * rises with each "agreeApply" from the model, without waiting for the guild to be loaded again.
 */
#include "modules/corps/members/CorpsApplyPopup.h"

#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void CorpsApplyListWin::settle(CorpsModel& model) {
    listData(model.corpsApplyCollection());
    model.addEventListener("agreeApply", this, [this](std::int32_t newMembers) {
        if (!_family)
            return;
        _family->cur_player += newMembers;
        showNum();
    });
}

void CorpsApplyListWin::initialize() {
    FriendShipApplyListWin::initialize();
    _lblNum = put(*this, make<CustomLabel>(CustomLabel::FONT24), 20, height() - 52);
    // The guild may have been set before the label existed, so the text is written here as well.
    showNum();
}

void CorpsApplyListWin::setFriendNumData(const Ref<CorpsFamilyVO>& family) {
    _family = family;
    showNum();
}

void CorpsApplyListWin::showNum() {
    if (_lblNum)
        _lblNum->setText(text("corps_juntuanrenshu") + (_family ? _family->members() : "loading..."));
}

void CorpsApplyListWin::answer(const char* event, const Value& userId) {
    dispatchEventWith(event, true, Value::dictionary({{"apply_id", userId}, {"is_batch", 0}}));
}

void CorpsApplyListWin::answerAll(const char* event) {
    // With nobody on the list a message is shown and no request is sent.
    if (_lstFriend->dataProvider()->isEmpty())
        return void(CustomAlert::show(text("corps_bucunzaishenqing")));
    // A batch names nobody: apply_id is 0 and is_batch is 1.
    dispatchEventWith(event, true, Value::dictionary({{"apply_id", 0}, {"is_batch", 1}}));
}

void CorpsApplyPopup::initialize() {
    Window::initialize();
    putCenteredPicture(*this, "ArmyGroup/corpsBg", "modulesUI5", 60);
    put(*this, _list, centered(width(), _list->width()), 66);
    setTabBarDataProvider({text("friendShip_applylist")});
}

void CorpsApplyPopup::onClose() {
    // Sent before the removal, because the event bubbles and needs the parents.
    dispatchEventWith("openUserFamilyRequest", true);
    removeFromParent();
}

}
