#pragma once

#include "modules/rooms/CommonHallCanvas.h"

namespace game {

/// The rooms that wait for a partner, and how often the player may still go.
///
/// Events, besides those of every hall: "openCreateCopyWin", "openFindCopyWin", "openFastJoinCopyWin".
class CopyHallCanvas : public CommonHallCanvas {
public:
    CopyHallCanvas();
    /// So many times a day there are cards to draw for free.
    static constexpr int freeRuns = 6;
    /// The text that tells how many of them are left.
    static std::string visitsText(std::int32_t curActiveNum);

    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _visits;
    Ref<CustomLabel> _draws;
};

}
