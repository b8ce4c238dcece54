/*
 * Runs the company around the player: chat lines that are echoed and sometimes answered, and the
 * lists of friends, applicants and suggestions. A player is one dictionary in the state, and the
 * friend handlers work mostly by moving it from one list under `friends.` to another. An answer to
 * the player's own words is not sent at once: talk leaves it in the state as `answer`, and
 * letPeopleTalk pushes it at its next call, ahead of small talk and news. Whoever speaks is picked
 * by somebody, whose turn counter is shared by all its callers.
 */
#include "sandbox/messages/People.h"

#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"

#include <array>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// The values are the channelId of requests and pushes. What the player says on a channel other
// than Everybody and Private is echoed, but nobody answers it.
enum Channel { Everybody = 0, News = 1, Private = 3 };
constexpr int online = 1;

/// One of those who are about, each in turn; null when all are away.
Value somebody(World& world) {
    std::vector<Value> present;
    for (const char* list : {"friends.invite_list", "friends.strangers", "friends.friend_list"})
        std::ranges::copy_if(world.state.list(list), std::back_inserter(present),
                             [](const Value& player) { return player["online_state"].toInt() == online; });
    const auto turn = static_cast<std::size_t>(world.state.add("turns.speaker", 1));
    // The count runs on from call to call, so the remainder walks through those present: with
    // three of them, 7 picks index 1 and 8 picks index 2. An empty list has to be caught before
    // the remainder is taken.
    return present.empty() ? Value(nullptr) : present[turn % present.size()];
}

// Chat

Value line(int channel, const Value& speaker, const Value& text) {
    // The badge in `tname` begins above level 30: level 31 gets "4", level 30 gets an empty text.
    return Value::dictionary({{"channelId", channel},
                              {"common_id", ""},
                              {"msg", text},
                              {"playerId", speaker["user_id"]},
                              {"playerName", speaker["nick_name"]},
                              {"specilId", ""},
                              {"tname", speaker["level"].toInt() > 30 ? "4" : ""},
                              {"pname", ""}});
}

/// Everything said comes back to the speaker. To the whole world, every second line finds somebody who answers; a
/// friend who is there answers always.
Value talk(World& world, const Value& request) {
    const int channel = request["channelId"].toInt();
    // The player's own record uses other keys than the people in the lists, so the two that line
    // reads are copied under the names it expects.
    const Value me = Value::dictionary(
        {{"user_id", world.state.get("player.id")}, {"nick_name", world.state.get("player.playerName")}});
    const Value said = line(channel, me, request["msg"]);
    said.asDictionary()->set("specilId", request["specilId"].toText());
    if (channel == Private)
        said.asDictionary()->set("pname", request["specilId"].toText());
    world.push(ChatCmd::PUSH_TALKING, said);
    deeds::add(world, "words");

    if (channel == Private) {
        // In private, `specilId` is the nickname of the one spoken to. Only a friend is looked
        // for, so a stranger or a friend who is away stays silent. The answer waits in the state;
        // another one that comes before the next letPeopleTalk takes its place.
        Dictionary* const friendly = world.state.find("friends.friend_list", "nick_name", request["specilId"]);
        if (friendly && friendly->get("online_state").toInt() == online)
            world.state.set("answer", line(Private, friendly, world.state.next("chat.private_answers")));
    } else if (channel == Everybody) {
        // somebody is called for odd counts only, so a line that gets no answer does not use up a
        // speaker's turn.
        const Value speaker = world.state.add("turns.said", 1) % 2 == 1 ? somebody(world) : Value();
        if (!speaker.isNull())
            world.state.set("answer", line(Everybody, speaker, world.state.next("chat.answers")));
    }
    return head(1);
}

// Friends

Value count(World& world) {
    return Value::dictionary(
        {{"cur_num", world.state.list("friends.friend_list").size()}, {"tol_num", world.state.get("friends.most")}});
}

// Nothing else enforces the limit, so whoever adds a friend has to ask here first, and again for
// each further one. With a limit of 50, 49 friends leave room and 50 do not.
bool hasRoom(World& world) {
    return static_cast<int>(world.state.list("friends.friend_list").size()) < world.state.number("friends.most");
}

/// Takes the player whose field has this value out of a list; null when nobody has.
Value take(World& world, const std::string& path, const char* field, const Value& wanted) {
    std::vector<Value>& players = world.state.list(path);
    const auto found =
        std::ranges::find_if(players, [&](const Value& player) { return player[field].looselyEquals(wanted); });
    if (found == players.end())
        return nullptr;
    // Copied before the erasure, which makes the iterator invalid. From here on the caller alone
    // holds the player, who is gone unless put into another list.
    const Value player = *found;
    players.erase(found);
    return player;
}

Value lists(World& world, const Value&) {
    const Value reply = Value::dictionary({{"num_info", count(world)}});
    for (const char* list : {"friend_list", "apply_list", "invite_list"})
        reply.asDictionary()->set(list, world.state.get(std::string("friends.") + list));
    return reply;
}

Value answerApplicant(World& world, const Value& request) {
    const bool isAccepted = request["proc_flag"].toInt() == 1;
    // Asked before the applicant is taken out, so that a full table leaves the application
    // standing.
    if (isAccepted && !hasRoom(world))
        return head(0, "Your table is full. Somebody would have to sit on the floor.");
    const Value applicant = take(world, "friends.apply_list", "user_id", request["user_id"]);
    if (applicant.isNull())
        return head(0, "They have changed their mind.");
    const std::string name = applicant["nick_name"].toText();
    if (!isAccepted)
        return head(1, name + " takes it with dignity.");
    world.state.list("friends.friend_list").push_back(applicant);
    return head(1, name + " is your friend now.");
}

/// Whoever is asked says yes.
Value ask(World& world, const Value& request) {
    // A request without an id asks by name, and the name is called `user_name` in the request but
    // `nick_name` in the lists.
    const char* const field = request["user_id"].isNull() ? "user_name" : "user_id";
    const char* const key = request["user_id"].isNull() ? "nick_name" : "user_id";
    if (world.state.find("friends.friend_list", key, request[field]))
        return head(0, "You are friends already. They noticed.");
    if (!hasRoom(world))
        return head(0, "Your table is full. Somebody would have to sit on the floor.");
    // Taking the player out of the list keeps them from being a friend and a suggestion or
    // applicant at once.
    for (const char* list : {"friends.invite_list", "friends.strangers", "friends.apply_list"}) {
        const Value player = take(world, list, key, request[field]);
        if (player.isNull())
            continue;
        world.state.list("friends.friend_list").push_back(player);
        return head(1, player["nick_name"].toText() + " says yes.");
    }
    // The ladder's players, members of guilds among them, are in none of these lists.
    const Value id = rivals::named(world, request["user_name"].text());
    if (id.isNull())
        return head(0, "Nobody here goes by that name.");
    const rivals::Rival rival = rivals::find(world, id);
    // A rival has no record of this shape yet, so one is made with the keys that the lists use.
    // The strength follows from the level: level 20 gives 2400.
    world.state.list("friends.friend_list")
        .push_back(Value::dictionary({{"user_id", id},
                                      {"nick_name", rival.name},
                                      {"career_id", rival.career},
                                      {"level", rival.level},
                                      {"fight_var", 120 * rival.level},
                                      {"online_state", online},
                                      {"sex", rival.sex},
                                      {"have_seen", 0}}));
    return head(1, rival.name + " says yes.");
}

Value suggestOthers(World& world, const Value&) {
    // The lists trade places, so asking twice in a row brings the first suggestions back.
    std::swap(world.state.list("friends.invite_list"), world.state.list("friends.strangers"));
    return world.state.get("friends.invite_list");
}

Value acceptAll(World& world, const Value&) {
    std::vector<Value>& applicants = world.state.list("friends.apply_list");
    // Room is checked anew for each one. With a limit of 50, 48 friends and 4 applicants, two are
    // accepted and two stay in the list, which the reply then shows along with the new count.
    while (!applicants.empty() && hasRoom(world)) {
        world.state.list("friends.friend_list").push_back(applicants.front());
        applicants.erase(applicants.begin());
    }
    const Value left =
        Value::dictionary({{"apply_list", world.state.get("friends.apply_list")}, {"num_info", count(world)}});
    return Value::dictionary({{"actionresult", head(1, "The more, the merrier.")}, {"friendinfo", left}});
}

Value rejectAll(World& world, const Value&) {
    world.state.list("friends.apply_list").clear();
    return head(1, "Peace and quiet.");
}

Value askAll(World& world, const Value&) {
    std::vector<Value>& suggestions = world.state.list("friends.invite_list");
    while (!suggestions.empty() && hasRoom(world)) {
        world.state.list("friends.friend_list").push_back(suggestions.front());
        suggestions.erase(suggestions.begin());
    }
    return Value::dictionary({{"actionresult", head(1, "Everybody says yes.")}});
}

Value removeFriend(World& world, const Value& request) {
    const Value player = take(world, "friends.friend_list", "user_id", request["user_id"]);
    if (player.isNull())
        return head(0, "They have left already.");
    // A former friend is not lost: they can be asked again, and show up among the suggestions
    // after the next suggestOthers.
    world.state.list("friends.strangers").push_back(player);
    return head(1);
}

}

bool isPlayer(World& world, const std::string& name) {
    return std::ranges::any_of(
        std::array{"friend_list", "apply_list", "invite_list", "strangers"},
        [&](const char* list) { return world.state.find(std::string("friends.") + list, "nick_name", name); });
}

std::string somebodysName(World& world) {
    return somebody(world)["nick_name"].toText();
}

void letPeopleTalk(World& world) {
    constexpr int beatsBetweenLines = 10;
    constexpr int linesBetweenNews = 5;
    // A waiting answer goes first and is cleared, so it is said once. Such a call does not count
    // as a beat.
    if (const Value answer = world.state.get("answer"); !answer.isNull()) {
        world.state.set("answer", nullptr);
        return world.push(ChatCmd::PUSH_TALKING, answer);
    }
    const int beat = world.state.add("turns.beats", 1);
    // News has to be tested before small talk, because every multiple of 50 is one of 10 as well.
    // In 50 beats there is small talk at 10, 20, 30 and 40, and news at 50.
    if (beat % (beatsBetweenLines * linesBetweenNews) == 0)
        return spreadNews(world, world.state.next("chat.news").toText());
    if (beat % beatsBetweenLines != 0)
        return;
    const Value speaker = somebody(world);
    if (speaker.isNull())
        return;
    const Value remark = world.state.next("chat.small_talk");
    const Value said = line(Everybody, speaker, remark["msg"]);
    if (const std::string link = remark["common_id"].toText(); !link.empty()) {
        // The card's number follows the bar: "2|345" gives 345. Without a bar, find returns npos,
        // adding one wraps to 0, and the whole text is read as the number.
        const int card = Value(link.substr(link.find('|') + 1)).toInt();
        said.asDictionary()->set("common_id", link);
        said.asDictionary()->set("msg", remark["msg"].toText() + " <font color='#00C6FF'><u>" +
                                            world.row("card", card).attribute("name") + "</u></font>");
    }
    world.push(ChatCmd::PUSH_TALKING, said);
}

void spreadNews(World& world, const std::string& text) {
    world.push(ChatCmd::PUSH_TALKING, line(News, {}, text));
}

// A const at namespace scope would be visible in this file alone. The extern declaration in
// Messages.h, included above, is what lets others link to the table.
const Handlers peopleMessages = {{ChatCmd::TALKING, talk},
                                 {FriendShipCmd::GET_INFO, lists},
                                 {FriendShipCmd::FRIEND_PROC, answerApplicant},
                                 {FriendShipCmd::ADD_FRIEND, ask},
                                 {FriendShipCmd::REFRESH_FRIEND, suggestOthers},
                                 {FriendShipCmd::BATCH_ACCEPT, acceptAll},
                                 {FriendShipCmd::BATCH_REJECT, rejectAll},
                                 {FriendShipCmd::BATCH_ADD, askAll},
                                 {FriendShipCmd::DEL_FRIEND, removeFriend}};

}
