#pragma once

#include "engine/controls/TabBar.h"
#include "engine/lists/List.h"
#include "ui/controls/CustomLabel.h"

#include <array>

namespace game {

/// Who can be invited into a room: players online, friends and helpers, each in a tab of their own.
///
/// Events, bubbling: "invitePlayerList" when the player wants to see others; "invitePlayer" with a `RoomInviteVO`.
class InvitePartnerCanvas : public Control {
public:
    static constexpr double WIDTH = 444;
    static constexpr double HEIGHT = 454;

    /// The lists are in the order in which `RoomInviteVO::isPartner` numbers them.
    explicit InvitePartnerCanvas(const std::array<Ref<Collection>, 3>& players) : _players(players) {}

    /// The lists have come anew.
    void refresh();

protected:
    void initialize() override;

private:
    void showTab();

    const std::array<Ref<Collection>, 3> _players;
    Ref<TabBar> _tabs;
    Ref<List> _list;
    Ref<CustomLabel> _noHelper;
};

}
