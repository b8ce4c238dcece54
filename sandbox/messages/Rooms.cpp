/*
 * Keeps the room in which the player waits for a fight, and plays the people around him. The room
 * is one dictionary in the state, which `enter` replaces and the handlers change in place; clients
 * hear of changes through `tell` or get the whole `reply`. Requests that change places pass
 * through `change`, which makes sure first that there is a room. Other people act on the heartbeat
 * `letRoomsLive`: it moves the halls on, then either invites the player or lets his partner take
 * one step. An invitation he sends is therefore merely noted, and answered on a later beat.
 */
#include "sandbox/messages/Rooms.h"

#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/CardDraw.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace rooms {

namespace {

std::vector<Value>& hallOf(World& world, const Kind& kind) {
    return world.state.list(std::string(kind.name) + ".rooms");
}

// Null when nobody has this id, by which `joinPlayer` can tell that no guest has been invited.
Value personWith(World& world, const Value& userId) {
    return Value(Ref<Dictionary>(world.state.find("rooms.people", "userId", userId)));
}

bool isPlayer(World& world, const Value& userId) {
    return userId == world.state.get("player.id");
}

// The room in which the player is

Dictionary* room(World& world) {
    // Null while the player is in no room. `tell`, `isOwner` and `reply` do not check for that, so
    // their callers have to know that there is one.
    return world.state.get("room").asDictionary();
}

// Whatever does not bear the arena's name counts as a dungeon. The result is one of the two global
// objects, so `current` can compare addresses.
const Kind& kindOf(const Dictionary& room) {
    return room.get("kind").text() == arena.name ? arena : dungeons;
}

std::vector<Value>& places(World& world) {
    return world.state.list("room.places");
}

// Places count from 1, as in the requests, so 1 is the first entry of the list. `at` throws for 0
// and for numbers beyond the last place.
Dictionary& place(World& world, int pos) {
    return *places(world).at(static_cast<std::size_t>(pos - 1)).asDictionary();
}

/// Where somebody stands, from 1; 0 for nowhere.
int posOf(World& world, const Value& userId) {
    const auto found = std::ranges::find(places(world), userId, [](const Value& one) { return one["userId"]; });
    return found == places(world).end() ? 0 : static_cast<int>(found - places(world).begin()) + 1;
}

void setReady(World& world, int pos, bool isReady) {
    place(world, pos).set("ready", isReady ? 1 : 0);
    tell(world, isReady ? Ready : NotReady, place(world, pos).get("userId"), pos);
}

// Describes one place in layers: the basic fields, then the counters of the room's kind, then the
// person. A later layer wins over an earlier one. An empty or closed place, with 0 or -1 for its
// user, gets no third layer.
Value entryOf(World& world, const Value& standing) {
    const Value& userId = standing["userId"];
    const Value entry = Value::dictionary({{"userId", userId},
                                           {"isOwner", userId == room(world)->get("owner") ? 1 : 0},
                                           {"ready", standing["ready"]},
                                           {"time", 120}});
    const auto add = [&entry](const Value& fields) {
        for (const auto& [field, value] : fields.asDictionary()->fields)
            entry.asDictionary()->set(field, value);
    };
    add(kindOf(*room(world)).counters(world));
    // The player's own data come from his record in the state, which `fill` puts in for the names
    // with a dollar sign. Other people are looked up in "rooms.people".
    if (isPlayer(world, userId))
        add(world.fill(Value::dictionary({{"userName", "$player.playerName"},
                                          {"sex", "$player.sex"},
                                          {"userLevel", "$player.level"},
                                          {"career", "$player.career_id"},
                                          {"onload_item", bag::wings(world)}})));
    else if (userId.toInt() > 0)
        add(personWith(world, userId));
    return entry;
}

// Makes the room anew and so drops all that the last one held, "sentOut" included. `users` are
// bare ids in the order of the places, -1 for a closed one, and all of them start out not ready.
void enter(World& world, const Kind& kind, const Value& id, const Value& copyId, const Value& owner,
           std::vector<Value> users) {
    for (Value& user : users)
        user = Value::dictionary({{"userId", user}, {"ready", 0}});
    world.state.set("room", Value::dictionary({{"kind", kind.name},
                                               {"id", id},
                                               {"copyId", copyId},
                                               {"owner", owner},
                                               {"places", Value::array(std::move(users))},
                                               {"invited", 0}}));
}

// One line of the hall's list. The head count is worked out from the fight: a room that fights has
// both its people, one that waits has its owner alone, hence 2 or 1.
Value rowOf(World& world, const Value& hallRoom) {
    const Value owner = personWith(world, hallRoom["owner"]);
    const bool isFighting = hallRoom["isFighting"].toBool();
    return Value::dictionary({{"id", hallRoom["id"]},
                              {"roomName", ""},
                              // Two a side.
                              {"roomType", "2"},
                              {"curNum", isFighting ? 2 : 1},
                              {"maxNum", 2},
                              {"ownerName", owner["userName"]},
                              {"ownerLevel", owner["userLevel"]},
                              {"roomStatus", isFighting ? "1" : "0"},
                              {"hasPassward", hallRoom["password"].isNull() ? 0 : 1},
                              {"copyId", hallRoom["copyId"]}});
}

}

Dictionary* current(World& world, const Kind& kind) {
    Dictionary* const current = room(world);
    return current && &kindOf(*current) == &kind ? current : nullptr;
}

Value hall(World& world, const Kind& kind) {
    std::vector<Value> rows;
    for (const Value& one : hallOf(world, kind))
        if (!one["isHidden"].toBool())
            rows.push_back(rowOf(world, one));
    const Value reply = kind.counters(world);
    // Page and rooms go into the dictionary that `counters` returned, so clients find them side by
    // side with the counters.
    reply.asDictionary()->set("page", 1);
    reply.asDictionary()->set("roomList", Value::array(std::move(rows)));
    return reply;
}

// A quick request takes the first waiting room with the same copy id and ignores the room id; any
// other names its room. Hidden rooms are not passed over, so an invited player finds by id what
// `hall` does not list.
Value wanted(World& world, const Kind& kind, const Value& request) {
    const std::vector<Value>& all = hallOf(world, kind);
    const auto found = std::ranges::find_if(all, [&](const Value& one) {
        return request["is_quick"].toInt() == 1
                   ? !one["isFighting"].toBool() && one["copyId"].toInt() == request["copy_id"].toInt()
                   : one["id"].looselyEquals(request["room_id"]);
    });
    return found == all.end() ? Value(nullptr) : *found;
}

void open(World& world, const Kind& kind, int copyId, bool isForOne) {
    // Counted up before it is read, so the new room does not get the id of the one opened before.
    world.state.add("rooms.last_id", 1);
    const Value own = world.state.get("player.id");
    // The player takes place 1. With 0 the second place is left for `joinPlayer` to fill; with -1
    // it finds nothing free, and the player stays alone.
    enter(world, kind, world.state.get("rooms.last_id"), copyId, own, {own, isForOne ? -1 : 0});
}

void join(World& world, const Kind& kind, const Value& hallRoom) {
    // The host keeps place 1 and the player gets place 2.
    enter(world, kind, hallRoom["id"], hallRoom["copyId"], hallRoom["owner"],
          {hallRoom["owner"], world.state.get("player.id")});
}

Value reply(World& world) {
    std::vector<Value> users;
    for (const Value& standing : places(world))
        users.push_back(entryOf(world, standing));
    // Clients expect four, though they have places for two.
    const Value closed = Value::dictionary({{"userId", -1}, {"ready", 0}});
    // These two exist in the reply alone. The state still has two places, so 3 and 4 are no
    // positions for `place`.
    users.insert(users.end(), {entryOf(world, closed), entryOf(world, closed)});
    const Value shown = Value::dictionary({{"copyId", room(world)->get("copyId")},
                                           {"roomId", room(world)->get("id")},
                                           {"isOwner", 0},
                                           {"state", 0},
                                           {"hasPassward", 0},
                                           {"userList", Value::array(std::move(users))}});
    const Value reply = Value::dictionary({{"actionResult", head(1)}, {"smallRoom", shown}});
    // Comes last, so that the kind finds the finished reply and can add to it.
    kindOf(*room(world)).describe(world, *reply.asDictionary());
    return reply;
}

// Goes out under the message type of the room's own kind, so there has to be a room. For `Moved`,
// `pos` is the new place and `posTarget` the old one.
void tell(World& world, News news, const Value& userId, int pos, int posTarget) {
    world.push(kindOf(*room(world)).news, Value::dictionary({{"action", static_cast<int>(news)},
                                                             {"userId", userId},
                                                             {"pos", pos},
                                                             {"posTarget", posTarget},
                                                             {"userName", ""}}));
}

bool isOwner(World& world) {
    return isPlayer(world, room(world)->get("owner"));
}

// The first person who is not the player, whether host or guest. Ids of 0 and -1 are passed over
// as nobody.
Value partner(World& world) {
    for (const Value& one : places(world))
        if (one["userId"].toInt() > 0 && !isPlayer(world, one["userId"]))
            return personWith(world, one["userId"]);
    return nullptr;
}

// An empty or closed place holds nobody up, nor does the owner, who starts instead of getting
// ready. An owner alone in his room therefore counts as ready.
bool isEverybodyReady(World& world) {
    return std::ranges::all_of(places(world), [&](const Value& one) {
        return one["userId"].toInt() <= 0 || one["userId"] == room(world)->get("owner") || one["ready"].toInt() != 0;
    });
}

void wait(World& world) {
    // Whoever was ready gets a `NotReady` of his own; `Waiting` follows once all places are reset.
    for (int pos = 1; pos <= static_cast<int>(places(world).size()); ++pos)
        if (place(world, pos).get("ready").toInt() != 0)
            setReady(world, pos, false);
    tell(world, Waiting);
}

Value unfitDeck(World& world) {
    constexpr int toTheEditor = 99999;
    const Value reply = refusal(decks::hindrance(world));
    // The mark is set twice, beside `actionResult` and inside it.
    reply.asDictionary()->set("cold_time", toTheEditor);
    reply["actionResult"].asDictionary()->set("cold_time", toTheEditor);
    return reply;
}

// Dresses a record of "rooms.people" as a `Rival`, with the user id as his number, so that the
// ladder's way of making a fighter serves here, too. `winRate` stays 0.
Participant fighter(World& world, const Value& person) {
    return rivals::fighter(world, {.id = person["userId"].toInt(),
                                   .name = person["userName"].toText(),
                                   .career = person["career"].toInt(),
                                   .sex = person["sex"].toInt(),
                                   .level = person["userLevel"].toInt(),
                                   .wings = person["onload_item"].toInt()});
}

}

namespace {

using namespace rooms;

// Inside

/// The player is in the room of which the request speaks.
bool isIn(World& world, const Value& request) {
    // A request without a room id means the room in which the player is. One with an id has to
    // match, or a late message about the last room would change the present one.
    const Value& asked = request["room_id"];
    return room(world) && (asked.isNull() || asked.looselyEquals(room(world)->get("id")));
}

/// Does something in the player's room. What can be refused returns the reason.
template <class Change>
Value change(World& world, const Value& request, Change apply) {
    // `apply` runs only when there is a room, so the changes below may use `place`, `tell` and
    // `isOwner` without asking. An empty reason means success and sends 1; any other goes out with
    // 0.
    if (!isIn(world, request))
        return head(0, "You are not in this room any more.");
    const std::string reason = apply();
    return head(reason.empty() ? 1 : 0, reason);
}

Value leaveRoom(World& world, const Value& request) {
    // Who has gone elsewhere has left already.
    if (isIn(world, request))
        world.state.set("room", nullptr);
    return head(1);
}

// A template, so that getting ready and taking it back are two functions that fit the table of
// handlers. The deck is checked for the first alone; a poor deck does not keep anybody from taking
// it back.
template <bool isReady>
Value getReady(World& world, const Value& request) {
    return change(world, request, [&world] {
        const std::string hindrance = isReady ? decks::hindrance(world) : "";
        if (hindrance.empty())
            setReady(world, posOf(world, world.state.get("player.id")), isReady);
        return hindrance;
    });
}

// 0 marks the place as free, so `joinPlayer` can put somebody there on a later beat.
Value openPlace(World& world, const Value& request) {
    return change(world, request, [&]() -> std::string {
        if (!isOwner(world))
            return "Only the leader has the key.";
        place(world, request["pos"].toInt()).set("userId", 0);
        tell(world, Opened, 0, request["pos"].toInt());
        return {};
    });
}

// Closing a taken place needs two requests. With guest 57 on place 2, the first sends him out and
// leaves 0, a free place; the second finds 0 and sets -1, which closes it. The player cannot close
// the place on which he stands.
Value closePlace(World& world, const Value& request) {
    return change(world, request, [&]() -> std::string {
        const int pos = request["pos"].toInt();
        if (!isOwner(world) || isPlayer(world, place(world, pos).get("userId")))
            return "Only the leader has the key.";
        const bool isTaken = place(world, pos).get("userId").toInt() > 0;
        // He does not come back by himself.
        if (isTaken)
            room(world)->set("sentOut", place(world, pos).get("userId"));
        place(world, pos).set("userId", isTaken ? 0 : -1);
        // Whoever comes here next must not inherit the readiness of the guest before him.
        place(world, pos).set("ready", 0);
        tell(world, Closed, 0, pos);
        return {};
    });
}

Value changePlace(World& world, const Value& request) {
    return change(world, request, [&]() -> std::string {
        const Value own = world.state.get("player.id");
        const int from = posOf(world, own);
        const int to = request["pos"].toInt();
        // Anything but 0 is refused, so a closed place with its -1 is as little use as a taken
        // one.
        if (place(world, to).get("userId").toInt() != 0)
            return "Somebody stands there.";
        // Whole entries are exchanged, so the player stays as ready as he was and the free place
        // moves to where he stood. `from` has to be found before this, as `posOf` gives the new
        // place afterwards.
        std::swap(places(world).at(static_cast<std::size_t>(from - 1)),
                  places(world).at(static_cast<std::size_t>(to - 1)));
        tell(world, Moved, own, to, from);
        return {};
    });
}

Value candidates(World& world, const Value&) {
    std::vector<Value> people;
    for (const Value& person : world.state.list("rooms.people"))
        people.push_back(Value::dictionary({{"userId", person["userId"]},
                                            {"userName", person["userName"]},
                                            {"sex", person["sex"]},
                                            {"level", person["userLevel"]},
                                            {"career", person["career"]},
                                            {"isPartner", person["isPartner"]}}));
    return Value::dictionary({{"inviteList", Value::array(std::move(people))}});
}

// Merely notes the id; `joinPlayer` brings the guest on a later beat.
Value invite(World& world, const Value& request) {
    return change(world, request, [&]() -> std::string {
        if (!partner(world).isNull())
            return "There is no chair left.";
        room(world)->set("invited", request["invite_id"]);
        // Who was sent out may be asked back. Without this `joinPlayer` would pass him over and
        // bring the next person instead.
        room(world)->set("sentOut", 0);
        return {};
    });
}

// Life

/// One room of the hall goes on: who waited fights, and who fought waits for the next partner.
void liveInHall(World& world, const Kind& kind) {
    constexpr int mostFighting = 4;
    const std::vector<Value>& all = hallOf(world, kind);
    if (all.empty())
        return;
    // The beats walk through the list: with 5 rooms, beat 12 picks index 12 % 5 = 2. The check for
    // an empty list keeps this from dividing by 0.
    const Value& one = all[static_cast<std::size_t>(world.state.number("rooms.beats")) % all.size()];
    // Who has invited the player waits for him.
    if (one["id"] == world.state.get("rooms.inviting"))
        return;
    const auto fighting = std::ranges::count_if(all, [](const Value& other) { return other["isFighting"].toBool(); });
    // A room that fights stops. One that waits begins if fewer than 4 in its own hall are
    // fighting, and otherwise goes on waiting.
    one.asDictionary()->set("isFighting", !one["isFighting"].toBool() && fighting < mostFighting);
}

// Fills the first free place with the invited guest, or with the next of "rooms.people" when
// nobody is invited or the guest is the one sent out. Closed places hold -1 and are not found, so
// nobody comes into a room for one.
void joinPlayer(World& world) {
    const auto free = std::ranges::find(places(world), 0, [](const Value& one) { return one["userId"].toInt(); });
    if (free == places(world).end())
        return;
    Value joining = personWith(world, room(world)->get("invited"));
    room(world)->set("invited", 0);
    while (joining.isNull() || joining["userId"] == room(world)->get("sentOut"))
        joining = world.state.next("rooms.people");
    free->asDictionary()->set("userId", joining["userId"]);
    // News carry an id without name or looks, so a newcomer is shown by sending the room as a
    // whole.
    world.push(kindOf(*room(world)).wholeRoom, reply(world));
}

/// The partner joins, gets ready, and begins when the room is his: one thing at a time.
void liveInRoom(World& world) {
    const Value friendly = partner(world);
    if (friendly.isNull())
        return joinPlayer(world);
    const int pos = posOf(world, friendly["userId"]);
    // As host the partner starts once the player is ready. As guest he gets ready, and from then
    // on it is the player's turn.
    if (!isOwner(world) && isEverybodyReady(world))
        kindOf(*room(world)).start(world);
    else if (isOwner(world) && place(world, pos).get("ready").toInt() == 0)
        setReady(world, pos, true);
}

void invitePlayer(World& world) {
    constexpr int callsBetweenInvitations = 15;
    constexpr int accepted = 1;
    // Counted even while the player is not to be invited, so the rhythm goes on regardless: calls
    // 15, 30 and 45 are turns 1, 2 and 3.
    const int calls = world.state.add("rooms.calls", 1);
    const bool isWelcome = world.state.number("invite_flag") == accepted && !world.isInTutorial();
    if (!isWelcome || calls % callsBetweenInvitations != 0)
        return;
    const int turn = calls / callsBetweenInvitations;
    // Two turns go to dungeons, then one to the arena: call 45 is turn 3 and asks him there.
    const Kind& kind = turn % 3 == 0 ? arena : dungeons;
    std::vector<Value> waiting;
    std::ranges::copy_if(hallOf(world, kind), std::back_inserter(waiting), [&](const Value& one) {
        return !one["isFighting"].toBool() && kind.isInvited(world, one["copyId"].toInt());
    });
    if (waiting.empty())
        return;
    const Value& inviting = waiting[static_cast<std::size_t>(turn) % waiting.size()];
    // `liveInHall` leaves the room with this id alone, so it does not begin a fight before the
    // player has answered.
    world.state.set("rooms.inviting", inviting["id"]);
    const Value host = personWith(world, inviting["owner"]);
    world.push(CopyCmd::INVITE_ACTION, Value::dictionary({{"userId", host["userId"]},
                                                          {"userName", host["userName"]},
                                                          {"sex", host["sex"]},
                                                          {"level", host["userLevel"]},
                                                          {"roomId", inviting["id"]},
                                                          {"roomPass", inviting["password"].toText()},
                                                          {"roomCode", inviting["copyId"]},
                                                          {"isPartner", 0}}));
}

}

// The halls come before the check for a fight, so they live on while the player is in battle. The
// beat is counted once and serves both of them.
void letRoomsLive(World& world) {
    draw::letOthersDraw(world);
    world.state.add("rooms.beats", 1);
    for (const Kind* kind : {&dungeons, &arena})
        liveInHall(world, *kind);
    if (isFighting(world))
        return;
    // Without a room the player may be invited; inside one his partner acts. `isBusy` is asked
    // last because it also does the kind's part of the heartbeat, which has to wait until the
    // cards are drawn.
    if (!room(world))
        invitePlayer(world);
    // Who has just won looks at his cards first.
    else if (draw::haveOthersDrawn(world) && !kindOf(*room(world)).isBusy(world))
        liveInRoom(world);
}

void leaveLostRoom(World& world) {
    if (world.state.number("player.fight_flag") == 0)
        world.state.set("room", nullptr);
}

// Both kinds share their handlers, as the kind is read from the room in the state and not from the
// type of the message.
const Handlers roomMessages = {
    {ArenaCmd::ARENA_ROOM_READY, getReady<true>},    {CopyCmd::COPY_ROOM_READY, getReady<true>},
    {ArenaCmd::ARENA_CANCEL_READY, getReady<false>}, {CopyCmd::COPY_CANCEL_READY, getReady<false>},
    {ArenaCmd::ARENA_LEFT_ROOM, leaveRoom},          {CopyCmd::COPY_LEFT_ROOM, leaveRoom},
    {ArenaCmd::ARENA_ROOM_OPEN_POS, openPlace},      {CopyCmd::COPY_ROOM_OPEN_POS, openPlace},
    {ArenaCmd::ARENA_ROOM_CLOSE_POS, closePlace},    {CopyCmd::COPY_ROOM_CLOSE_POS, closePlace},
    {ArenaCmd::ARENA_ROOM_CHANGE_POS, changePlace},  {CopyCmd::COPY_ROOM_CHANGE_POS, changePlace},
    {ArenaCmd::ARENA_INVITE_LIST, candidates},       {CopyCmd::COPY_INVITE_LIST, candidates},
    {ArenaCmd::ARENA_INVITE_USER, invite},           {CopyCmd::COPY_INVITE_USER, invite},
};

}
