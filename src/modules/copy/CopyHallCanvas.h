#pragma once

#include "modules/rooms/CommonHallRoomListCanvas.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// The rooms that wait for a partner, and how often the player may still go.
///
/// Events: "openCreateCopyWin", "openFindCopyWin", "openFastJoinCopyWin"; "findRoomRequest", bubbling, for a tapped
/// room.
class CopyHallCanvas : public Control {
public:
    /// So many times a day there are cards to draw for free.
    static constexpr int freeRuns = 6;
    /// The text that tells how many of them are left.
    static std::string visitsText(std::int32_t curActiveNum);

    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    const Ref<CommonHallRoomListCanvas> _rooms = make<CommonHallRoomListCanvas>();
    Ref<CustomLabel> _visits;
    Ref<CustomLabel> _draws;
};

}
