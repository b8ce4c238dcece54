#pragma once

#include "modules/friendShip/FriendShipModel.h"
#include "modules/friendShip/parts/FriendShipListWins.h"
#include "ui/effects/Blink.h"
#include "ui/windows/Window.h"

namespace game {

/// Friends, applicants and suggestions on three tabs. As long as it was never opened, it lets the city tell of
/// applicants.
///
/// Events: "openFriendShipRequest" when another tab is opened, and those of the lists, which bubble up to here.
class FriendShipView : public ViewOf<Window, FriendShipModel> {
public:
    /// The count of friends, or who applies, has changed.
    void setFriendNumData();
    /// The suggestions have changed.
    void setFriendInviteListData();

protected:
    void initialize() override;
    void draw() override;
    void onTabBarChange() override;

private:
    void addApplicantsMark();
    void showNum();

    const Ref<FriendShipFriendListWin> _friends = make<FriendShipFriendListWin>();
    const Ref<FriendShipApplyListWin> _applicants = make<FriendShipApplyListWin>();
    const Ref<FriendShipInviteListWin> _suggestions = make<FriendShipInviteListWin>();
    Ref<CustomLabel> _lblNum;
    /// Pulses over the tab of the applicants while somebody waits there.
    Ref<Image> _applicantsMark;
    Ref<Blink> _blink;
};

}
