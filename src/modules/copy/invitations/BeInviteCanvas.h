#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/lists/Collection.h"
#include "ui/windows/Popup.h"

namespace game {

/// The invitations that wait for an answer. The player can also refuse them all, now and for the future.
///
/// Events, bubbling: "onComfirmInvite" and "onCancelInvite" with the `RoomInviteVO`, "onDeleteAllInvite".
class BeInviteCanvas : public Popup {
public:
    explicit BeInviteCanvas(Ref<Collection> invitations) : _invitations(std::move(invitations)) {}

protected:
    void initialize() override;
    void onAddedToStage() override;
    /// Closing the list is an answer, too.
    void onClose() override { dispatchEventWith("onDeleteAllInvite", true); }

private:
    void onRefuse();
    void showSetting();

    const Ref<Collection> _invitations;
    Ref<CheckBox> _refuses;
};

}
