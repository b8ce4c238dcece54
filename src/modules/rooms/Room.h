#pragma once

#include "engine/lists/Collection.h"
#include "modules/rooms/RoomRecords.h"

namespace game {

/// The room in which the player waits for a fight, with its two places. The server decides about every change; the room
/// takes in its news and runs the countdowns: a guest has two minutes to get ready, and the owner as long to start once
/// everybody else is.
///
/// Events: "change" when anything but the places has changed; "timeUp" when the player's own countdown is over.
class Room : public EventDispatcher {
public:
    enum class Kind { Dungeon, Arena };
    static constexpr int COUNTDOWN = 120;

    explicit Room(Kind kind);

    /// An empty record while the player is in no room.
    const Ref<RoomSmallJingVO>& data() const { return _data; }
    bool isEntered() const { return _data->roomId != 0; }
    bool isCave() const { return isTreasureCave(_data->copyId); }
    /// The two `RoomSmallUnitVO`, the same for the whole run.
    const Ref<Collection>& places() const { return _places; }
    int playerCount() const;
    /// Without the owner, who only starts.
    int readyCount() const;
    /// What the server says of the player; null while he is in no room.
    Ref<RoomSmallUnitVO> ownEntry() const;

    void enter(Ref<RoomSmallJingVO> room);
    /// The player is in no room any more.
    void leave();
    /// The battle of the room goes on: all countdowns begin anew.
    void resumeBattle();
    /// Takes in news, and tells the player about those that do not fit what he sees.
    void apply(const RoomAction& news);
    void setState(std::int32_t state);
    void setCopyId(std::int32_t copyId);
    /// The player's counters have changed.
    void updateCounters() { dispatchEventWith("change"); }

private:
    /// Null for a place that is not shown.
    RoomSmallUnitVO* place(int pos) const;
    /// The place on which this player stands; null, with a word to the player, when it is another one's.
    RoomSmallUnitVO* placeOf(const RoomAction& news, int pos) const;

    void playerLeaveRoom(const RoomAction& news);
    void playerChangePos(const RoomAction& news);
    void setReady(const RoomAction& news, bool isReady);
    void closePlace(int pos);
    /// Who can close which place.
    void resetOwnerData();
    void setOwnerTime();
    void resetOwnerTime(bool isRunning);
    void redraw();
    void tick();

    const Kind _kind;
    Ref<RoomSmallJingVO> _data = make<RoomSmallJingVO>();
    const Ref<Collection> _places;
};

}
