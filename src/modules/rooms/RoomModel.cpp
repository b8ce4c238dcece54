/*
 * Connects the server's answers about halls and rooms with the Room object and passes the results
 * on as events. enterRoom sets the player's room_flag, and leaveRoom takes it back. News goes
 * through a fixed order: see whether it puts the player out, apply it, leave if so, then tell the
 * listeners.
 */
#include "modules/rooms/RoomModel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void RoomModel::enterRoom(Ref<RoomSmallJingVO> room) {
    DataManager::userData->room_flag = _roomFlag;
    _room->enter(std::move(room));
}

void RoomModel::requestInRoom(const std::string& service, const Value& request) {
    request.asDictionary()->set("room_id", _room->data()->roomId);
    this->request(service, request);
}

bool RoomModel::isFreeToAct() const {
    if (_room->data()->state != 1)
        return true;
    CustomAlert::show(text(_boundKey));
    return false;
}

void RoomModel::leaveRoom() {
    const Ref<RoomSmallJingVO> left = _room->data();
    // Makes a second call harmless, so "roomLeft" goes out once for a room even if an answer and
    // news both end it.
    if (left->roomId == 0)
        return;
    // A flag that has another value by now belongs to something else and is kept.
    if (DataManager::userData->room_flag == _roomFlag)
        DataManager::userData->room_flag = 0;
    _room->leave();
    dispatchEventWith("roomLeft", left);
}

void RoomModel::onHall(const Value& reply) {
    if (!isAgreed(reply, Success::AnyValue))
        return;
    _hall = toRecord<RoomBigJingVO>(reply);
    dispatchEventWith("hallResult");
}

void RoomModel::bind(bool isBound) {
    // An answer that comes after the room has ended binds nobody.
    if (!_room->isEntered())
        return;
    _room->setState(isBound);
    dispatchEventWith(isBound ? "roomBound" : "roomFree");
}

bool RoomModel::isOut(const RoomAction& news) const {
    const std::int32_t self = DataManager::userData->id;
    // News of leaving names the player, but for a closed place the one standing there counts.
    if (news.action != RoomAction::CLOSED)
        return news.action == RoomAction::LEFT && news.userId == self;
    const auto place = _room->places()->get(news.pos - 1).as<RoomSmallUnitVO>();
    return place && place->userId == self;
}

void RoomModel::onNews(const Ref<RoomAction>& news) {
    // Must be asked before apply, which clears a closed place, so that the player would no longer
    // be found on it.
    const bool isOut = this->isOut(*news);
    if (_room->isEntered())
        _room->apply(*news);
    if (isOut)
        leaveRoom();
    dispatchEventWith("roomNews", news);
}

}
