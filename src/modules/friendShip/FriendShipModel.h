#pragma once

#include "engine/lists/Collection.h"
#include "modules/friendShip/FriendShipRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The three lists that the server keeps, all of `FriendShipFriendVO`. Friends and suggestions show who is online
/// first; applicants stay in the server's order.
///
/// Events, when the server has agreed: "openFriendShipResult" with all lists anew; "friendShipProcResult",
/// "friendShipBatchAcceptResult", "friendShipBatchRejectResult" for applicants; "friendShipRefreshResult",
/// "friendShipBatchAddResult" for suggestions; "friendShipDelFriendResult".
class FriendShipModel : public ServerModel {
public:
    void initialize() override;

    void requestLists();
    /// Asks the player with this `user_id` or `user_name` for friendship.
    void requestFriend(const Value& player);

    const Ref<Collection>& friendListCollection() const { return _friends; }
    const Ref<Collection>& applyListCollection() const { return _applicants; }
    const Ref<Collection>& inviteListCollection() const { return _suggestions; }
    const FriendShipNumVO& friendShipNumData() const { return *_num; }

private:
    void onLists(const Value& reply);
    void onAsked(const Ref<ActionResult>& reply);
    void onApplicantDone(const Ref<ActionResult>& reply, const Value& sent);
    void onSuggestions(const Value& reply);
    void onAllAccepted(const Value& reply);
    void onAllRejected(const Ref<ActionResult>& reply);
    void onAllAdded(const Ref<ActionResult>& reply);
    void onRemoved(const Ref<ActionResult>& reply, const Value& sent);

    void takeNum(const Value& num);
    /// Says whether the player has asked the suggested one.
    void setAsked(int userId, bool isAsked);

    const Ref<Collection> _friends = make<Collection>();
    const Ref<Collection> _applicants = make<Collection>();
    const Ref<Collection> _suggestions = make<Collection>();
    Ref<FriendShipNumVO> _num = make<FriendShipNumVO>();
};

}
