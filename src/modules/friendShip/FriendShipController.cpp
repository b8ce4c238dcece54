/*
 * Ties the view's events to the model's requests and the model's results to the view. Results that
 * touch friends or applicants lead to setFriendNumData, those that touch only suggestions to
 * setFriendInviteListData.
 */
#include "modules/friendShip/FriendShipController.h"

namespace game {

void FriendShipController::initialize() {
    for (const char* event : {"addedToStage", "openFriendShipRequest"})
        view()->addEventListener(event, model(), &FriendShipModel::requestLists);
    // Not simply forwarded like those below, because the model marks the suggested player as asked
    // before it sends the request.
    view()->addEventListener("friendShipAddRequest", this,
                             [this](Event&, const Value& player) { model()->requestFriend(player); });
    forward("friendShipProcRequest", "friendShipProcService");
    forward("friendShipRefreshRequest", "friendShipRefreshService");
    forward("friendShipBatchAcceptRequest", "friendShipBatchAcceptService");
    forward("friendShipBatchRejectRequest", "friendShipBatchRejectService");
    forward("friendShipBatchAddRequest", "friendShipBatchAddService");
    forward("friendShipDelFriendRequest", "friendShipDelFriendService");

    for (const char* event : {"openFriendShipResult", "friendShipProcResult", "friendShipBatchAcceptResult",
                              "friendShipBatchRejectResult", "friendShipDelFriendResult"})
        model()->addEventListener(event, view(), &FriendShipView::setFriendNumData);
    for (const char* event : {"friendShipRefreshResult", "friendShipBatchAddResult"})
        model()->addEventListener(event, view(), &FriendShipView::setFriendInviteListData);

    // Comes last, so that the view already listens when the reply arrives.
    model()->requestLists();
}

}
