#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

#include <tuple>

namespace game {

/// The treasure maps have their ids above those of the dungeons.
constexpr bool isTreasureCave(std::int32_t copyId) {
    return copyId > 171000;
}

/// A place in a room, and the player on it.
struct RoomSmallUnitVO : Record {
    /// 0 for an open place, -1 for a closed one.
    std::int32_t userId;
    std::string userName;
    std::int32_t sex;
    std::int32_t userLevel;
    std::string familyName;
    std::int32_t career;
    std::int32_t isOwner;
    std::int32_t curJingNum;
    std::int32_t maxJingNum;
    std::int32_t curActiveNum;
    std::int32_t maxActiveNum;
    /// Of the owner: the countdown to his start runs.
    std::int32_t ready;
    /// Seconds left to get ready, or to start.
    std::int32_t time = 120;
    /// From 1.
    std::int32_t pos;
    /// The player can close the place.
    std::int32_t close;
    std::int32_t isClose;
    /// The wings that are worn.
    std::int32_t onload_item;

    bool isTaken() const { return userId > 0; }
    bool isCounting() const { return isTaken() && (isOwner != 0) == (ready != 0); }

    /// The number of the place and what can be done with it stay.
    void copy(const RoomSmallUnitVO& from) {
        const auto own = std::tuple(pos, close, isClose);
        *this = from;
        std::tie(pos, close, isClose) = own;
    }
    void clear() { copy(*make<RoomSmallUnitVO>()); }
};
BOOST_DESCRIBE_STRUCT(RoomSmallUnitVO, (Record),
                      (userId, userName, sex, userLevel, familyName, career, isOwner, curJingNum, maxJingNum,
                       curActiveNum, maxActiveNum, ready, time, pos, close, isClose, onload_item))

/// A room as those inside know it.
struct RoomSmallJingVO : Record {
    std::int32_t copyId;
    std::int32_t roomId;
    std::int32_t curJingNum;
    std::int32_t maxJingNum;
    std::int32_t curActiveNum;
    std::int32_t maxActiveNum;
    /// As sent, with more entries than there are places.
    std::vector<Ref<RoomSmallUnitVO>> userList;
    std::int32_t hasPassward;
    /// The room is the player's.
    std::int32_t isOwner;
    /// 1 while the player is bound: ready, or about to start.
    std::int32_t state;
    std::string starttime;
    std::string enttime;
};
BOOST_DESCRIBE_STRUCT(RoomSmallJingVO, (Record),
                      (copyId, roomId, curJingNum, maxJingNum, curActiveNum, maxActiveNum, userList, hasPassward,
                       isOwner, state, starttime, enttime))

/// News from the room.
struct RoomAction : Record {
    enum Kind : std::int32_t {
        /// `posTarget` is the place of who inherits the room; 0 for nobody.
        LEFT = 302,
        OPENED = 303,
        /// An empty place is closed, a taken one becomes empty.
        CLOSED = 304,
        /// From `posTarget` to `pos`.
        MOVED = 305,
        READY = 306,
        STARTED = 307,
        NOT_READY = 308,
        WAITING = 309,
        /// `pos` is the new dungeon.
        COPY_CHANGED = 310,
        /// `pos` is the reward, `posTarget` the card under which it lay.
        CARD_DRAWN = 311
    };

    std::int32_t action;
    std::int32_t userId;
    std::int32_t pos;
    std::int32_t posTarget;
    std::string userName;
};
BOOST_DESCRIBE_STRUCT(RoomAction, (Record), (action, userId, pos, posTarget, userName))

/// An invitation, or somebody who can be invited.
struct RoomInviteVO : Record {
    std::int32_t userId;
    std::string userName;
    std::int32_t sex;
    std::int32_t level;
    std::int32_t roomId;
    std::string roomPass;
    /// The dungeon; 0 for an arena room.
    std::int32_t roomCode;
    /// 0 somebody online, 1 a helper, 2 a friend.
    std::int32_t isPartner;
    /// Has been invited.
    std::int32_t isInvite;
    std::int32_t career;

    /// With this the server lets the player in.
    Value wayIn() const {
        const Value request = Value::dictionary({{"room_id", roomId}, {"room_pass", roomPass}});
        if (roomCode > 0)
            request.asDictionary()->set("copy_id", roomCode);
        else
            request.asDictionary()->set("is_quick", 0);
        return request;
    }
    void copy(const RoomInviteVO& from) {
        const auto own = std::tuple(isInvite, career);
        *this = from;
        std::tie(isInvite, career) = own;
    }
};
BOOST_DESCRIBE_STRUCT(RoomInviteVO, (Record),
                      (userId, userName, sex, level, roomId, roomPass, roomCode, isPartner, isInvite, career))

/// A room as the hall shows it.
struct RoomUnitVO : Record {
    std::int32_t id;
    std::string roomName;
    std::string roomType;
    std::int32_t curNum;
    std::int32_t maxNum;
    std::string ownerName;
    std::int32_t ownerLevel;
    /// "1" while it fights.
    std::string roomStatus;
    std::int32_t hasPassward;
    /// 0 for an arena room.
    std::int32_t copyId;
};
BOOST_DESCRIBE_STRUCT(RoomUnitVO, (Record),
                      (id, roomName, roomType, curNum, maxNum, ownerName, ownerLevel, roomStatus, hasPassward, copyId))

/// The hall, with the player's own counters.
struct RoomBigJingVO : Record {
    std::int32_t page;
    std::int32_t curJingNum;
    std::int32_t maxJingNum;
    std::int32_t curActiveNum;
    std::int32_t maxActiveNum;
    std::vector<Ref<RoomUnitVO>> roomList;
};
BOOST_DESCRIBE_STRUCT(RoomBigJingVO, (Record), (page, curJingNum, maxJingNum, curActiveNum, maxActiveNum, roomList))

}
