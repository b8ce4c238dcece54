#pragma once

#include "modules/corps/CorpsModel.h"
#include "modules/friendShip/parts/FriendShipListWins.h"
#include "ui/windows/Window.h"

namespace game {

/// Those who want to join the guild, and how much room there is for them.
///
/// Events, bubbling: "agreeApplyRequest" and "refuseApplyRequest" with {apply_id, is_batch}.
class CorpsApplyListWin : public FriendShipApplyListWin {
public:
    void settle(CorpsModel& model);
    /// The guild, whose members are counted up here.
    void setFriendNumData(const Ref<CorpsFamilyVO>& family);

protected:
    void initialize() override;
    void onFriendShipProcComfirm(Event& event) override { answer("agreeApplyRequest", event.data["user_id"]); }
    void onFriendShipProcRefuse(Event& event) override { answer("refuseApplyRequest", event.data["user_id"]); }
    void onAddFriendHandler() override { answerAll("agreeApplyRequest"); }
    void onCleanHandler() override { answerAll("refuseApplyRequest"); }

private:
    void answer(const char* event, const Value& userId);
    void answerAll(const char* event);
    void showNum();

    Ref<CorpsFamilyVO> _family;
    Ref<CustomLabel> _lblNum;
};

/// Shows them as a window over the guild's.
///
/// Event: "openUserFamilyRequest" when it closes, since there may be new members; it bubbles.
class CorpsApplyPopup : public Window {
public:
    CorpsApplyListWin& corpsApplyListWin() const { return *_list; }

protected:
    void initialize() override;
    void onClose() override;

private:
    const Ref<CorpsApplyListWin> _list = make<CorpsApplyListWin>();
};

}
