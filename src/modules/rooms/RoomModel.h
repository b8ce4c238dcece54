#pragma once

#include "modules/rooms/Room.h"
#include "server/ServerModel.h"

namespace game {

/// What dungeons and arenas have in common: a hall of rooms, and the room in which the player is. A feature names its
/// messages with the handlers below:
///
///     addService("room_ready", CopyCmd::COPY_ROOM_READY, &CopyModel::onBound);
///
/// Events: "hallResult"; "roomEntered", also when the server tells of the room anew, and "roomJoined" after it when the
/// player has asked for the room, which the feature itself tells; "roomBound" and "roomFree" when the player was
/// accepted as ready, or as not ready any more; "roomLeft" with the record of the room, whoever ended it; "roomNews"
/// with the `RoomAction`, which the room has taken in.
class RoomModel : public ServerModel {
public:
    const Ref<Room>& room() const { return _room; }
    /// Null before the hall has first opened.
    const Ref<RoomBigJingVO>& hall() const { return _hall; }
    /// Asks for something in the room where the player is: a service, whose request names the room besides.
    void requestInRoom(const std::string& service, const Value& request = Value::dictionary({}));
    /// Whoever is ready has to stay as he is, and is told so.
    bool isFreeToAct() const;
    /// The room ends without a word to the server.
    void leaveRoom();

protected:
    /// `roomFlag` is what the player's `room_flag` says while he is in such a room, `boundKey` the text that he reads
    /// when he is not free to act.
    RoomModel(Room::Kind kind, std::int32_t roomFlag, const char* boundKey)
        : _room(make<Room>(kind)), _roomFlag(roomFlag), _boundKey(boundKey) {}

    void enterRoom(Ref<RoomSmallJingVO> room);

    void onHall(const Value& reply);
    void onBound(const Ref<ActionResult>&) { bind(true); }
    void onFree(const Ref<ActionResult>&) { bind(false); }
    void onLeft(const Ref<ActionResult>&) { leaveRoom(); }
    /// What comes of it is told as news.
    void onAccepted(const Ref<ActionResult>&) {}
    void onNews(const Ref<RoomAction>& news);

private:
    void bind(bool isBound);
    /// The player has left, or the owner has taken his place from him.
    bool isOut(const RoomAction& news) const;

    const Ref<Room> _room;
    const std::int32_t _roomFlag;
    const char* const _boundKey;
    Ref<RoomBigJingVO> _hall;
};

}
