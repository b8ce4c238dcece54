#pragma once

#include "sandbox/battle/BattleSetup.h"

/// Rooms in which players meet before a fight: those of dungeons and those of the arena. The player is in one at most,
/// the state's "room": {kind, id, copyId, owner, places, invited}. A place is {userId, ready}, with 0 for nobody and -1
/// where it is closed. Whoever else comes and goes is one of "rooms.people".
///
/// Getting ready, leaving, inviting and the owner's work on the places are answered here for every kind.
namespace sandbox::rooms {

enum News {
    Left = 302,
    Opened = 303,
    Closed = 304,
    Moved = 305,
    Ready = 306,
    Started = 307,
    NotReady = 308,
    Waiting = 309,
    CopyChanged = 310
};

/// What a feature has to say about its rooms.
struct Kind {
    /// Its record in the state. The list "rooms" in it is the hall: {id, copyId, owner, isFighting}, and `isHidden` for
    /// one that only the invited find.
    const char* name;
    /// Types of the messages that tell of news, and of the room anew.
    MessageType news;
    MessageType wholeRoom;
    /// The player's {curJingNum, maxJingNum, curActiveNum, maxActiveNum}.
    engine::Value (*counters)(World& world);
    /// The player is old enough for others to ask him there.
    bool (*isInvited)(World& world, int copyId);
    /// Adds to the reply for who enters what other rooms lack.
    void (*describe)(World& world, engine::Dictionary& reply);
    /// The owner starts, who is not the player.
    void (*start)(World& world);
    /// The feature's own part of a heartbeat; true when the people in the room have nothing to do meanwhile.
    bool (*isBusy)(World& world);
};
extern const Kind dungeons;
extern const Kind arena;

/// The room of this kind in which the player is; null for none.
engine::Dictionary* current(World& world, const Kind& kind);
/// What this player and the others in the hall see.
engine::Value hall(World& world, const Kind& kind);
/// The room of the hall that a request to join means; null for none.
engine::Value wanted(World& world, const Kind& kind, const engine::Value& request);

/// A new room of the player's own; he leaves the one he may still be in. The other place of one `isForOne` is closed.
void open(World& world, const Kind& kind, int copyId, bool isForOne = false);
void join(World& world, const Kind& kind, const engine::Value& hallRoom);
/// The whole room, as who enters it gets it.
engine::Value reply(World& world);

void tell(World& world, News news, const engine::Value& userId = 0, int pos = 0, int posTarget = 0);
bool isOwner(World& world);
/// Whom the player has with him; null for nobody.
engine::Value partner(World& world);
/// Everybody but the owner.
bool isEverybodyReady(World& world);
/// After a fight nobody is ready, and the room waits for its owner.
void wait(World& world);

/// The player's deck is not ready: a refusal upon which the client leads him to the editor.
engine::Value unfitDeck(World& world);
/// One of these people, with a deck of his own that suits his level.
Participant fighter(World& world, const engine::Value& person);

}

namespace sandbox {

/// Whoever lost the line has lost his room, too, unless it still fights.
void leaveLostRoom(World& world);
/// Called every few seconds: rooms fill, fight and empty, the player's partner does what is his part, and now and then
/// somebody invites the player.
void letRoomsLive(World& world);

}
