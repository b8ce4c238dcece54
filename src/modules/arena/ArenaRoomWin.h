#pragma once

#include "modules/arena/ArenaModel.h"
#include "modules/rooms/CommonRoomWin.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// The arena's room, in which the player waits for an opponent.
///
/// Events, besides those of every room, all bubbling: "arenaRoomStartMatchingRequest",
/// "arenaRoomCancelMatchingRequest", "arenaRoomReadyRequest", "arenaRoomCancelReadyRequest"; "rankAward" when the
/// player wants to see the rewards.
class ArenaRoomWin : public CommonRoomWin {
public:
    explicit ArenaRoomWin(ArenaModel& model);

    /// The seconds of the search for an opponent are counted from now on.
    void startMatching();
    void stopMatching();

protected:
    void initialize() override;
    void onAddedToStage() override;
    void draw() override;

private:
    void addPicture();
    void addLines();
    void showHours(const RoomSmallJingVO& room);
    void showProgress(const RoomSmallUnitVO& own);
    void showMatching();
    void tick();

    const Ref<ArenaRankModel> _ranking;
    Ref<Container> _hours;
    Ref<CustomLabel> _hoursText;
    Ref<Container> _matching;
    Ref<CustomLabel> _matchingTime;
    Ref<AddImageLabel> _progress;
    Ref<CustomLabel> _points;
    Ref<CustomButton> _btnReward;
    int _secondsMatching = 0;
};

}
