/*
 * Declares a list row for one player, whose button sends the invitation event and is then
 * disabled.
 */
#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// Somebody who can be invited, a `RoomInviteVO`.
///
/// Event, bubbling: "invitePlayer" with him.
class InviteItemRenderers : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 424;
    static constexpr double HEIGHT = 70;

    InviteItemRenderers();

protected:
    void initialize() override;
    void commitData() override;
    // A tap on the row itself does nothing, so that an invitation is sent by the button alone.
    void onTap() override {}

private:
    void onInvite();

    Ref<Image> _head;
    Ref<Image> _flag;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _level;
    Ref<CustomButton> _invite;
};

}
