#pragma once

#include "modules/arena/ranking/ArenaRankModel.h"
#include "modules/arena/rewards/ArenaRewardModel.h"
#include "modules/rooms/RoomModel.h"

namespace game {

/// The arena's hall and rooms, and the shadows that offer a fight to who waits for an opponent.
///
/// Events, besides those of every room: "shadowBattleOpenResult" with the list of shadows, "shadowBattleCloseResult"
/// when they have gone, "shadowBattleStartResult" when one of them has taken the challenge; "invitePlayerListResult"
/// when it is known who can be invited, for which no screen asks yet.
class ArenaModel : public RoomModel {
public:
    ArenaModel() : RoomModel(Room::Kind::Arena, 2, "arena_niyijingkaishizhunbeile") {}
    void initialize() override;

    const Ref<ArenaRankModel> ranking = make<ArenaRankModel>();
    const Ref<ArenaRewardModel> rewards = make<ArenaRewardModel>();

    /// Who can be invited, as `RoomInviteVO`.
    const Ref<Collection>& candidates() const { return _candidates; }

private:
    void onRoom(const Ref<struct ArenaRoomReply>& reply, const Value& sent);
    /// The player stays bound until the server's next news.
    void onMatchingCancelled(const Ref<ActionResult>&) { dispatchEventWith("roomFree"); }
    void onCandidates(const Value& reply);
    void onShadows(const Value& shadows);
    void onShadowsGone(const Value&) { dispatchEventWith("shadowBattleCloseResult"); }
    void onShadowAccepted(const Ref<ActionResult>&) { dispatchEventWith("shadowBattleStartResult"); }

    const Ref<Collection> _candidates = make<Collection>();
};

}
