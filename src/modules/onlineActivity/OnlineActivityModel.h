#pragma once

#include "modules/onlineActivity/OnlineActivityRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The player's `online_activity_flag` tells which of the two there is to see; the server's replies keep it right.
///
/// Services: "openOnlineActRequest" asks for the next race, "openBlueRaceRequest" for the one that is on; "digRequest"
/// begins a dig, "cancelDigRequest" ends it without sapphires.
///
/// Events: "openOnlineActResult" with an `OnlineActNotice`; "openBlueRaceResult" with a `BlueViewData`; "digResult" and
/// "cancelDigResult" when the server agrees.
class OnlineActivityModel : public ServerModel {
public:
    enum Flag { Notice = 0, SapphireRace = 1001 };
    static std::int32_t flag();

    void initialize() override;
    /// The player has a fresh look: the server may tell again that a race is on.
    void trustNotice() { _isRaceOver = false; }

private:
    void onNotice(const Value& reply);
    void onRace(const Ref<BlueViewData>& race);
    void onDig(const Ref<ActionResult>& reply);
    void onDigCancelled(const Ref<ActionResult>& reply);

    /// The race itself said so. While the notice tells otherwise, the two would send the player to and fro.
    bool _isRaceOver = false;
};

}
