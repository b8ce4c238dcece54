#pragma once

#include "engine/display/FrameClip.h"
#include "modules/copy/invitations/BeInviteCanvas.h"
#include "modules/rooms/RoomRecords.h"

namespace game {

/// Floats over every screen while invitations wait, and opens their list. It makes way for what a screen shows over
/// itself. Where the player cannot follow an invitation, they are kept in silence.
///
/// Event: "onComfirmInvite" with the `RoomInviteVO` that the player accepts. It has left the list by then.
class InviteButton : public Control {
public:
    explicit InviteButton(Ref<Collection> invitations);

    /// An invitation has come.
    void announce();
    /// From now on none is announced, and those that were are hidden.
    void hold();
    void take() { _isTaking = true; }
    void dispose() override;

protected:
    void initialize() override;

private:
    void openList();
    void onAccepted(const Ref<RoomInviteVO>& invitation);
    void refuse(const Ref<RoomInviteVO>& invitation);
    void hide();
    void makeWay();

    const Ref<Collection> _invitations;
    const Ref<BeInviteCanvas> _list;
    Ref<FrameClip> _glow;
    bool _isTaking = true;
    bool _isCalling = false;
};

}
