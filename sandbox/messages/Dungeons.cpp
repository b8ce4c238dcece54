#include "sandbox/messages/Dungeons.h"

#include "sandbox/battle/Match.h"
#include "sandbox/messages/CardDraw.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <ctime>

using namespace engine;

namespace sandbox {

namespace {

/// Treasure caves have higher numbers than dungeons.
constexpr int lastDungeon = 171000;
/// In the head's `cold_time`: the client leads the player to his decks.
constexpr int unfitDeck = 99999;
constexpr int runsWithDraw = 6;
constexpr std::time_t secondsPerDay = 24 * 60 * 60;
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

void tell(World& world, News news, const Value& userId = 0, int pos = 0, int posTarget = 0) {
    world.push("107-400", Value::dictionary({{"action", static_cast<int>(news)},
                                             {"userId", userId},
                                             {"pos", pos},
                                             {"posTarget", posTarget},
                                             {"userName", ""}}));
}

std::vector<Value>& listOf(World& world, const std::string& path) {
    return world.state.get(path).asArray()->items;
}

/// The next of a list, in turn.
const Value& next(World& world, const std::string& path) {
    world.state.add("dungeons.turn", 1);
    const auto turn = static_cast<std::size_t>(world.state.get("dungeons.turn").toInt());
    return listOf(world, path).at(turn % listOf(world, path).size());
}

Value personWith(World& world, const Value& userId) {
    return Value(Ref<Dictionary>(world.state.find("dungeons.people", "userId", userId)));
}

/// Empty for a treasure cave, which everybody may enter.
XmlElement copyRow(World& world, const Value& copyId) {
    for (const XmlElement& row : world.table("copy").child("Copy").children())
        if (copyId.looselyEquals(row.leadingInt("id")))
            return row;
    return {};
}

bool isOldEnough(World& world, const Value& copyId) {
    const XmlElement copy = copyRow(world, copyId);
    return !copy || copy.leadingInt("level") <= world.state.get("player.level").toInt();
}

/// Today's runs.
int runs(World& world) {
    const auto today = static_cast<int>(std::time(nullptr) / secondsPerDay);
    if (world.state.get("dungeons.day").toInt() != today) {
        world.state.set("dungeons.day", today);
        world.state.set("dungeons.runs", 0);
    }
    return world.state.get("dungeons.runs").toInt();
}

int freeDraws(int runs) {
    return runs < 3 ? 2 : runs < runsWithDraw ? 1 : 0;
}

// The room in which the player is. Its places are {userId, ready}, -1 for a closed one.

Dictionary* room(World& world) {
    return world.state.get("dungeons.room").asDictionary();
}

std::vector<Value>& places(World& world) {
    return listOf(world, "dungeons.room.places");
}

Dictionary& place(World& world, int pos) {
    return *places(world).at(static_cast<std::size_t>(pos - 1)).asDictionary();
}

bool isPlayer(World& world, const Value& userId) {
    return userId == world.state.get("player.id");
}

/// Where somebody stands, from 1; 0 for nowhere.
int posOf(World& world, const Value& userId) {
    const auto found = std::ranges::find(places(world), userId, [](const Value& one) { return one["userId"]; });
    return found == places(world).end() ? 0 : static_cast<int>(found - places(world).begin()) + 1;
}

/// Whom the player has with him; null for nobody.
Value partner(World& world) {
    for (const Value& one : places(world))
        if (one["userId"].toInt() > 0 && !isPlayer(world, one["userId"]))
            return personWith(world, one["userId"]);
    return nullptr;
}

bool isOwner(World& world) {
    return isPlayer(world, room(world)->get("owner"));
}

bool isCave(World& world) {
    return room(world)->get("copyId").toInt() > lastDungeon;
}

Value entryOf(World& world, const Value& standing) {
    const Value& userId = standing["userId"];
    const int done = runs(world);
    const Value entry = Value::dictionary({{"userId", userId},
                                           {"isOwner", userId == room(world)->get("owner") ? 1 : 0},
                                           {"ready", standing["ready"]},
                                           {"time", 120},
                                           {"curJingNum", freeDraws(done)},
                                           {"maxJingNum", 2},
                                           {"curActiveNum", done},
                                           {"maxActiveNum", world.state.get("dungeons.most_runs")}});
    if (userId.toInt() <= 0)
        return entry;
    if (!isPlayer(world, userId)) {
        for (const auto& [field, value] : personWith(world, userId).asDictionary()->fields)
            entry.asDictionary()->set(field, value);
        return entry;
    }
    const Value& player = world.state.get("player");
    for (const auto& [field, value] : {std::pair("userName", player["playerName"]),
                                       {"sex", player["sex"]},
                                       {"userLevel", player["level"]},
                                       {"career", player["career_id"]},
                                       {"onload_item", world.state.get("dungeons.wings")}})
        entry.asDictionary()->set(field, value);
    return entry;
}

/// The whole room, as who enters it gets it.
Value roomReply(World& world) {
    std::vector<Value> users;
    for (const Value& standing : places(world))
        users.push_back(entryOf(world, standing));
    // Clients expect four, though they have places for two.
    const Value closed = Value::dictionary({{"userId", -1}, {"ready", 0}});
    users.insert(users.end(), {entryOf(world, closed), entryOf(world, closed)});
    const Value shown = Value::dictionary({{"copyId", room(world)->get("copyId")},
                                           {"roomId", room(world)->get("id")},
                                           {"isOwner", 0},
                                           {"state", 0},
                                           {"hasPassward", 0},
                                           {"userList", Value::array(std::move(users))}});
    return Value::dictionary({{"actionResult", head(1)},
                              {"smallRoom", shown},
                              {"award", isCave(world) ? world.state.get("dungeons.treasures") : Value::array()}});
}

void enter(World& world, const Value& id, const Value& copyId, const Value& owner) {
    const Value own = Value::dictionary({{"userId", world.state.get("player.id")}, {"ready", 0}});
    const Value other = Value::dictionary({{"userId", isPlayer(world, owner) ? Value(0) : owner}, {"ready", 0}});
    const std::vector<Value> standing = isPlayer(world, owner) ? std::vector{own, other} : std::vector{other, own};
    world.state.set("dungeons.room", Value::dictionary({{"id", id},
                                                        {"copyId", copyId},
                                                        {"owner", owner},
                                                        {"places", Value::array(standing)},
                                                        {"invited", 0},
                                                        {"isEmpty", false}}));
}

// Hall

Value rowOf(World& world, const Value& hallRoom) {
    const Value owner = personWith(world, hallRoom["owner"]);
    const bool isFighting = hallRoom["isFighting"].toBool();
    return Value::dictionary({{"id", hallRoom["id"]},
                              {"roomName", ""},
                              {"roomType", "1"},
                              {"curNum", isFighting ? 2 : 1},
                              {"maxNum", 2},
                              {"ownerName", owner["userName"]},
                              {"ownerLevel", owner["userLevel"]},
                              {"roomStatus", isFighting ? "1" : "0"},
                              {"hasPassward", 0},
                              {"copyId", hallRoom["copyId"]}});
}

Value openHall(World& world, const Value&) {
    std::vector<Value> rooms;
    for (const Value& one : listOf(world, "dungeons.rooms"))
        if (one["copyId"].toInt() <= lastDungeon)
            rooms.push_back(rowOf(world, one));
    const int done = runs(world);
    return Value::dictionary({{"page", 1},
                              {"curJingNum", freeDraws(done)},
                              {"maxJingNum", 2},
                              {"curActiveNum", done},
                              {"maxActiveNum", world.state.get("dungeons.most_runs")},
                              {"roomList", Value::array(std::move(rooms))}});
}

Value makeRoom(World& world, const Value& request) {
    const int copyId = request["copy_id"].toInt();
    if (!isOldEnough(world, copyId))
        return refusal("The door laughs at you. Come back when you have grown.");
    if (!decks::isReady(world)) {
        const Value reply = refusal("Your deck has too few cards to fight.");
        reply["actionResult"].asDictionary()->set("cold_time", unfitDeck);
        return reply;
    }
    const bool isChange = room(world) && !request["room_id"].isNull();
    if (isChange && !isOwner(world))
        return refusal("Only the leader chooses where you go.");
    if (isChange) {
        room(world)->set("copyId", copyId);
        tell(world, CopyChanged, 0, copyId);
        return roomReply(world);
    }
    world.state.add("dungeons.last_id", 1);
    enter(world, world.state.get("dungeons.last_id"), copyId, world.state.get("player.id"));
    return roomReply(world);
}

/// The room of the hall that the player wants; null for none.
Value wantedRoom(World& world, const Value& request) {
    std::vector<Value>& rooms = listOf(world, "dungeons.rooms");
    const auto found = std::ranges::find_if(rooms, [&](const Value& one) {
        return request["is_quick"].toInt() == 1
                   ? !one["isFighting"].toBool() && one["copyId"].looselyEquals(request["copy_id"])
                   : one["id"].looselyEquals(request["room_id"]);
    });
    return found == rooms.end() ? Value(nullptr) : *found;
}

Value joinRoom(World& world, const Value& request) {
    const bool isReturning = request["room_id"].isNull() && request["is_quick"].isNull();
    if (isReturning)
        return room(world) ? roomReply(world) : refusal("They have gone home.");
    const Value wanted = wantedRoom(world, request);
    if (wanted.isNull() && request["is_quick"].toInt() == 1)
        return refusal("Nobody waits there. You could be the first.");
    if (wanted.isNull())
        return Value::dictionary({{"actionResult", head(1)}, {"smallRoom", Value::dictionary({{"copyId", 0}})}});
    // Who has invited somebody waits for him.
    const bool isInvited = request["is_quick"].isNull() && !request["copy_id"].isNull();
    if (wanted["isFighting"].toBool() && !isInvited)
        return refusal("They have begun without you.");
    if (!isOldEnough(world, wanted["copyId"]))
        return refusal("They look at your boots and shake their heads.");
    enter(world, wanted["id"], wanted["copyId"], wanted["owner"]);
    return roomReply(world);
}

// Inside

/// Does something in the player's room. What can be refused returns the reason.
template <class Change>
Value change(World& world, Change apply) {
    if (!room(world))
        return head(0, "You are in no room.");
    const std::string reason = apply();
    return head(reason.empty() ? 1 : 0, reason);
}

Value leaveRoom(World& world, const Value&) {
    world.state.set("dungeons.room", nullptr);
    return head(1);
}

/// Whoever lost the line has lost his room, too, unless it still fights.
Value comeBack(World& world, const Value&) {
    if (world.state.get("player.fight_flag").toInt() == 0)
        world.state.set("dungeons.room", nullptr);
    return {};
}

void setReady(World& world, int pos, bool isReady) {
    place(world, pos).set("ready", isReady ? 1 : 0);
    tell(world, isReady ? Ready : NotReady, place(world, pos).get("userId"), pos);
}

Value ready(World& world, const Value&) {
    return change(world, [&] {
        setReady(world, posOf(world, world.state.get("player.id")), true);
        return std::string();
    });
}

Value cancelReady(World& world, const Value&) {
    return change(world, [&] {
        setReady(world, posOf(world, world.state.get("player.id")), false);
        return std::string();
    });
}

Value openPlace(World& world, const Value& request) {
    return change(world, [&]() -> std::string {
        if (!isOwner(world))
            return "Only the leader has the key.";
        place(world, request["pos"].toInt()).set("userId", 0);
        tell(world, Opened, 0, request["pos"].toInt());
        return {};
    });
}

Value closePlace(World& world, const Value& request) {
    return change(world, [&]() -> std::string {
        const int pos = request["pos"].toInt();
        if (!isOwner(world) || isPlayer(world, place(world, pos).get("userId")))
            return "Only the leader has the key.";
        const bool isTaken = place(world, pos).get("userId").toInt() > 0;
        place(world, pos).set("userId", isTaken ? 0 : -1);
        place(world, pos).set("ready", 0);
        tell(world, Closed, 0, pos);
        return {};
    });
}

Value changePlace(World& world, const Value& request) {
    return change(world, [&]() -> std::string {
        const Value own = world.state.get("player.id");
        const int from = posOf(world, own);
        const int to = request["pos"].toInt();
        if (place(world, to).get("userId").toInt() != 0)
            return "Somebody stands there.";
        std::swap(places(world).at(static_cast<std::size_t>(from - 1)),
                  places(world).at(static_cast<std::size_t>(to - 1)));
        tell(world, Moved, own, to, from);
        return {};
    });
}

Value candidates(World& world, const Value&) {
    std::vector<Value> people;
    for (const Value& person : listOf(world, "dungeons.people"))
        people.push_back(Value::dictionary({{"userId", person["userId"]},
                                            {"userName", person["userName"]},
                                            {"sex", person["sex"]},
                                            {"level", person["userLevel"]},
                                            {"career", person["career"]},
                                            {"isPartner", person["isPartner"]}}));
    return Value::dictionary({{"inviteList", Value::array(std::move(people))}});
}

Value invite(World& world, const Value& request) {
    return change(world, [&]() -> std::string {
        if (!partner(world).isNull())
            return "There is no chair left.";
        room(world)->set("invited", request["invite_id"]);
        return {};
    });
}

// The fight

Participant partnerFighter(World& world, const Value& person, int stage) {
    Participant fighter = stageFighter(world, stage, 2);
    fighter.id = person["userId"].toInt();
    fighter.name = person["userName"].toText();
    fighter.level = person["userLevel"].toInt();
    fighter.career = person["career"].toText();
    fighter.look = fighter.career + '-' + person["sex"].toText();
    fighter.health = 300;
    return fighter;
}

/// What the dungeon is known to give, each in several amounts.
std::vector<Value> rewardsOf(World& world, int copyId) {
    const XmlElement copy = copyRow(world, copyId);
    std::vector<Value> rewards;
    for (const char* name : {"reward1", "reward2", "reward3", "reward4"}) {
        const std::string text = copy.attribute(name);
        const int value = Value(text.substr(0, text.find('|'))).toInt();
        const char kind = text.empty() ? ' ' : text.back();
        if (kind == 'c')
            rewards.push_back(draw::card(value));
        else if (kind == 'i')
            rewards.push_back(draw::item(value));
        else
            rewards.push_back(draw::item(kind == 'G' ? draw::garnets : draw::silver, value));
    }
    for (const int silver : {800, 1200, 2000})
        rewards.push_back(draw::item(draw::silver, silver));
    return rewards;
}

/// What the map has promised, in the fields of a reward message.
Value treasures(World& world) {
    std::vector<Value> found;
    for (const Value& one : listOf(world, "dungeons.treasures"))
        found.push_back(Value::dictionary({{"equip_id", one["item_id"]}, {"num", one["item_num"]}}));
    return Value::array(std::move(found));
}

Message finishFight(World& world, bool hasWon) {
    const Value friendly = partner(world);
    const int bonus = hasWon && !friendly.isNull() ? 500 : 0;
    const XmlElement copy = copyRow(world, room(world)->get("copyId"));
    const int level = copy ? copy.leadingInt("level") : 20;
    const Value reward =
        Value::dictionary({{"win_flag", hasWon ? 1 : 0},
                           {"exp", hasWon ? 10 * level : 0},
                           {"silver", hasWon ? 60 * level + bonus : 0},
                           {"silver_extra", bonus},
                           {"card_info", Value::array()},
                           {"item_info", hasWon && isCave(world) ? treasures(world) : Value::array()}});
    world.giveReward(reward);
    if (hasWon && isCave(world)) {
        room(world)->set("isEmpty", true);
    } else if (hasWon) {
        const int done = runs(world);
        std::vector<draw::Winner> winners = {
            {world.state.get("player.id").toInt(), world.state.get("player.playerName").toText(), freeDraws(done)}};
        if (!friendly.isNull())
            winners.push_back({friendly["userId"].toInt(), friendly["userName"].toText(), 1});
        world.state.set("dungeons.runs", done + 1);
        draw::mix(world, winners, rewardsOf(world, room(world)->get("copyId").toInt()), bonus);
    }
    for (int pos = 1; pos <= static_cast<int>(places(world).size()); ++pos)
        if (place(world, pos).get("ready").toInt() != 0)
            setReady(world, pos, false);
    tell(world, Waiting);
    return {"100-103", reward};
}

void fight(World& world) {
    const int copyId = room(world)->get("copyId").toInt();
    const std::vector<XmlElement> stages = world.table("npcInfo").children();
    // They get harder from one to the next.
    const auto order = static_cast<std::size_t>(copyId % 100);
    const auto stage = [&](std::size_t place) {
        return stages.at(std::min(place, stages.size() - 1)).leadingInt("id");
    };
    BattleSetup setup{.key = isCave(world) ? "BTSTOREBOX_" : "BTFUBEN_",
                      .background = isCave(world) ? 3111 : copyRow(world, copyId).leadingInt("bgIcon"),
                      .rows = 4,
                      .attackers = {playerFighter(world)},
                      .defenders = {stageFighter(world, stage(order / 2), 1)},
                      .reward = finishFight,
                      .fightFlag = isCave(world) ? 7 : 3};
    if (const Value friendly = partner(world); !friendly.isNull()) {
        setup.attackers.push_back(partnerFighter(world, friendly, stage(order / 2 + 2)));
        setup.defenders.push_back(stageFighter(world, stage(order / 2 + 1), 1));
        setup.defenders.back().id = -2;
    }
    tell(world, Started);
    startBattle(world, std::move(setup));
}

Value startFight(World& world, const Value&) {
    return change(world, [&]() -> std::string {
        if (!isOwner(world))
            return "Only the leader opens the door.";
        if (room(world)->get("isEmpty").toBool())
            return "The chest is empty. You have seen to that.";
        if (const Value friendly = partner(world);
            !friendly.isNull() && place(world, posOf(world, friendly["userId"])).get("ready").toInt() == 0)
            return "Your partner is still looking for a sock.";
        fight(world);
        return {};
    });
}

// Life

/// One room of the hall goes on: who waited fights, and who fought waits for the next partner.
void liveInHall(World& world) {
    constexpr int mostFighting = 4;
    if (listOf(world, "dungeons.rooms").empty())
        return;
    const Value& one = next(world, "dungeons.rooms");
    const auto fighting = std::ranges::count_if(listOf(world, "dungeons.rooms"),
                                                [](const Value& other) { return other["isFighting"].toBool(); });
    one.asDictionary()->set("isFighting", !one["isFighting"].toBool() && fighting < mostFighting);
}

void joinPlayer(World& world) {
    const auto free = std::ranges::find(places(world), 0, [](const Value& one) { return one["userId"].toInt(); });
    if (free == places(world).end())
        return;
    const Value invited = personWith(world, room(world)->get("invited"));
    free->asDictionary()->set("userId",
                              invited.isNull() ? next(world, "dungeons.people")["userId"] : invited["userId"]);
    world.push("107-301", roomReply(world));
}

/// The partner joins, gets ready, and begins when the room is his: one thing at a time.
void liveInRoom(World& world) {
    const Value friendly = partner(world);
    if (friendly.isNull())
        return joinPlayer(world);
    const int pos = posOf(world, friendly["userId"]);
    if (isOwner(world)) {
        if (place(world, pos).get("ready").toInt() == 0)
            setReady(world, pos, true);
    } else if (place(world, posOf(world, world.state.get("player.id"))).get("ready").toInt() != 0) {
        fight(world);
    }
}

void invitePlayer(World& world) {
    constexpr int callsBetweenInvitations = 12;
    constexpr int accepted = 1;
    world.state.add("dungeons.calls", 1);
    const bool isWelcome = world.state.get("invite_flag").toInt() == accepted &&
                           // The new-player guide has the whole screen.
                           world.state.get("player.is_newer").toInt() != 0;
    if (!isWelcome || world.state.get("dungeons.calls").toInt() % callsBetweenInvitations != 0)
        return;
    std::vector<Value> waiting;
    std::ranges::copy_if(listOf(world, "dungeons.rooms"), std::back_inserter(waiting), [&](const Value& one) {
        return !one["isFighting"].toBool() && isOldEnough(world, one["copyId"]);
    });
    if (waiting.empty())
        return;
    const auto turn = static_cast<std::size_t>(world.state.get("dungeons.calls").toInt() / callsBetweenInvitations);
    const Value& inviting = waiting[turn % waiting.size()];
    const Value host = personWith(world, inviting["owner"]);
    world.push("100-101", Value::dictionary({{"userId", host["userId"]},
                                             {"userName", host["userName"]},
                                             {"sex", host["sex"]},
                                             {"level", host["userLevel"]},
                                             {"roomId", inviting["id"]},
                                             {"roomPass", ""},
                                             {"roomCode", inviting["copyId"]},
                                             {"isPartner", 0}}));
}

}

void letRoomsLive(World& world) {
    draw::letOthersDraw(world);
    liveInHall(world);
    if (world.battle && !world.battle->isOver())
        return;
    if (!room(world))
        invitePlayer(world);
    // Who has just won looks at his cards first.
    else if (world.state.get("draw.rewards").isNull() && !room(world)->get("isEmpty").toBool())
        liveInRoom(world);
}

const Handlers dungeonMessages = {
    {"1-2", comeBack},    {"7-1", openHall},     {"7-2", makeRoom},    {"7-3", startFight}, {"7-4", joinRoom},
    {"7-20", joinRoom},   {"7-5", ready},        {"7-6", cancelReady}, {"7-8", leaveRoom},  {"7-9", openPlace},
    {"7-10", closePlace}, {"7-11", changePlace}, {"7-14", candidates}, {"7-15", invite},
};

}
