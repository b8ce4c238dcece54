#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rooms.h"

#include <algorithm>
#include <ctime>

using namespace engine;

namespace sandbox {

namespace {

enum Size { OneAgainstOne = 1, TwoAgainstTwo = 2 };
/// Heartbeats until an opponent is found, and until the shadows lose patience.
constexpr int beatsToMatch = 2;
constexpr int beatsOfOffer = 8;
/// One search of so many finds shadows.
constexpr int searchesForShadows = 3;
/// Points for a victory over a player. A defeat takes half of what was at stake.
constexpr int victory = 15;
constexpr int monday = 1;

std::vector<Value>& listOf(World& world, const char* path) {
    return world.state.get(path).asArray()->items;
}

int number(World& world, const std::string& name) {
    return world.state.get("arena." + name).toInt();
}

Dictionary* room(World& world) {
    return rooms::current(world, rooms::arena);
}

/// The next moment at which the hands show this hour, on this day of the week or of the month if one is given.
int next(int hour, int weekday = -1, int monthday = -1) {
    const std::time_t now = std::time(nullptr);
    std::tm date = *std::localtime(&now);
    date.tm_min = date.tm_sec = 0;
    const auto isRight = [&] {
        return std::mktime(&date) > now && (weekday < 0 || date.tm_wday == weekday) &&
               (monthday < 0 || date.tm_mday == monthday);
    };
    for (date.tm_hour = hour; !isRight(); date.tm_hour = hour)
        ++date.tm_mday;
    return static_cast<int>(std::mktime(&date));
}

// Standing

/// Rounds of a day and of a week begin anew with it.
void turnPages(World& world) {
    for (const auto& [span, end] : {std::pair("arena.today", next(0)), {"arena.this_week", next(4, monday)}}) {
        const std::string path = span;
        if (world.state.get(path + ".end").toInt() == end)
            continue;
        // A fresh state has a week behind it.
        if (!world.state.get(path + ".end").isNull())
            world.state.set(path + ".rounds", 0);
        world.state.set(path + ".end", end);
    }
}

/// Rounds until the reward of the day or week; 0 once it was paid.
int roundsLeft(World& world, const std::string& span) {
    turnPages(world);
    return std::max(0, number(world, span + ".needed") - number(world, span + ".rounds"));
}

const char* pointsOf(int size) {
    return size == TwoAgainstTwo ? "point2v2" : "point1v1";
}

int winRate(World& world) {
    return 100 * number(world, "wins") / std::max(1, number(world, "fights"));
}

/// Everybody with points, the player among them, the best first.
std::vector<Value> ranking(World& world, int size) {
    std::vector<Value> all = listOf(world, "arena.players");
    all.push_back(world.fill(Value::dictionary({{"userId", "$player.id"},
                                                {"userName", "$player.playerName"},
                                                {"career", "$player.career_id"},
                                                {"point1v1", "$arena.point1v1"},
                                                {"point2v2", "$arena.point2v2"},
                                                {"winRate", winRate(world)},
                                                {"power", 120 * world.state.get("player.level").toInt()}})));
    const char* const points = pointsOf(size);
    std::erase_if(all, [points](const Value& one) { return one[points].toInt() <= 0; });
    std::ranges::stable_sort(all, std::greater(), [points](const Value& one) { return one[points].toInt(); });
    return all;
}

/// From 1; 0 for a player without points.
int rank(World& world, int size) {
    const std::vector<Value> all = ranking(world, size);
    const auto own =
        std::ranges::find(all, world.state.get("player.id"), [](const Value& one) { return one["userId"]; });
    return own == all.end() ? 0 : static_cast<int>(own - all.begin()) + 1;
}

Value tellRanking(World& world, const Value& request) {
    const int size = request["type"].toInt() == TwoAgainstTwo ? TwoAgainstTwo : OneAgainstOne;
    std::vector<Value> rows;
    for (const Value& one : ranking(world, size))
        rows.push_back(Value::dictionary({{"rank", static_cast<int>(rows.size()) + 1},
                                          {"userName", one["userName"]},
                                          {"careerId", one["career"]},
                                          {"point1v1", size == OneAgainstOne ? one["point1v1"] : Value(0)},
                                          {"point2v2", one["point2v2"]},
                                          {"winRate", one["winRate"]},
                                          {"power", one["power"]}}));
    return Value::dictionary({{"myRank", rank(world, size)},
                              {"myScore", number(world, pointsOf(size))},
                              {"rankType", size},
                              {"serverId", 0},
                              {"updateTime", today()},
                              {"rankUnits", Value::array(std::move(rows))}});
}

Value tellStanding(World& world, const Value&) {
    const int left = roundsLeft(world, "this_week");
    return world.fill(Value::dictionary({{"point1v1", "$arena.point1v1"},
                                         {"point2v2", "$arena.point2v2"},
                                         {"rank1v1", rank(world, OneAgainstOne)},
                                         {"rank2v2", rank(world, TwoAgainstTwo)},
                                         {"winRate", winRate(world)},
                                         {"weekTimes", "$arena.this_week.rounds"},
                                         {"adwardTimes", left},
                                         {"adwardGold", "$arena.this_week.gold"},
                                         {"adwardHui", "$arena.this_week.medal"},
                                         {"curHui", "$player.medal"},
                                         {"deadTimeStr", "Monday, 04:00"}}));
}

// Hall and rooms

/// Open all day, for everybody.
Value tellOpening(World&, const Value&) {
    const Value reply = head(1);
    reply.asDictionary()->set("level", 0);
    reply.asDictionary()->set("cold_time", next(0) - static_cast<int>(std::time(nullptr)));
    return reply;
}

Value openHall(World& world, const Value&) {
    return rooms::hall(world, rooms::arena);
}

/// The hall counts the rounds that were played.
Value hallCounters(World& world) {
    const int left = roundsLeft(world, "today");
    const int needed = number(world, "today.needed");
    return Value::dictionary({{"curJingNum", world.state.get("arena.today.gold")},
                              {"maxJingNum", world.state.get("arena.today.medal")},
                              {"curActiveNum", needed - left},
                              {"maxActiveNum", needed}});
}

/// A room counts those to come.
void describe(World& world, Dictionary& reply) {
    const Value& shown = reply.get("smallRoom");
    for (const Value& user : shown["userList"].asArray()->items)
        user.asDictionary()->set("curActiveNum", roundsLeft(world, "today"));
    shown.asDictionary()->set("starttime", "00:00");
    shown.asDictionary()->set("enttime", "24:00");
}

bool isAllowed(World&, int) {
    return true;
}

Value makeRoom(World& world, const Value& request) {
    rooms::open(world, rooms::arena, 0, request["match"].toInt() < TwoAgainstTwo);
    return rooms::reply(world);
}

Value joinRoom(World& world, const Value& request) {
    const bool isReturning = request["room_id"].isNull() && request["is_quick"].isNull();
    if (isReturning)
        return room(world) ? rooms::reply(world) : refusal("They have swept the arena and put out the chairs.");
    const Value wanted = rooms::wanted(world, rooms::arena, request);
    if (wanted.isNull())
        return refusal("There is no such room. There is a cupboard, but it is taken.");
    if (wanted["isFighting"].toBool())
        return refusal("They have begun without you.");
    if (request["is_quick"].toInt() != 1 && wanted["password"].toText() != request["room_pass"].toText())
        return refusal("That is not the password. It was close, though.");
    rooms::join(world, rooms::arena, wanted);
    return rooms::reply(world);
}

// Battles

Message finishFight(World& world, const std::vector<Value>& opponents, int size, int prize, bool hasWon) {
    const std::string points = pointsOf(size);
    const auto row = [](const Value& name, int total, int change) {
        return Value::dictionary({{"userName", name}, {"point", total}, {"pointMsg", change}});
    };
    const int change = hasWon ? prize : -std::min(number(world, points), prize / 2);
    world.state.add("arena." + points, change);
    std::vector<Value> own = {row(world.state.get("player.playerName"), number(world, points), change)};
    std::vector<Value> others;
    for (const Value& opponent : opponents) {
        const int total = std::max(0, opponent[points].toInt() - change);
        opponent.asDictionary()->set(points, total);
        others.push_back(row(opponent["userName"], total, -change));
    }

    std::string news;
    turnPages(world);
    world.state.add("arena.fights", 1);
    world.state.add("arena.wins", hasWon ? 1 : 0);
    for (const std::string span : {"today", "this_week"}) {
        world.state.add("arena." + span + ".rounds", 1);
        if (number(world, span + ".rounds") != number(world, span + ".needed"))
            continue;
        world.state.add("player.gold", number(world, span + ".gold"));
        world.state.add("player.medal", number(world, span + ".medal"));
        news = "The arena pays you " + std::to_string(number(world, span + ".gold")) + " garnets and " +
               std::to_string(number(world, span + ".medal")) + " medals.";
    }
    if (room(world)) {
        room(world)->set("isMatching", false);
        if (const Value friendly = rooms::partner(world); !friendly.isNull())
            own.push_back(row(friendly["userName"], number(world, points), change));
        rooms::wait(world);
    }
    return {"100-102", Value::dictionary({{"isWin", hasWon ? 1 : 0},
                                          {"battleType", 1},
                                          {"getPoint", change},
                                          {"msg", news},
                                          {"my_users", Value::array(std::move(own))},
                                          {"your_users", Value::array(std::move(others))}})};
}

/// Nobody comes who is far above the player. Shadows have only their rank, and go by his level.
Participant opponentFighter(World& world, const Value& opponent) {
    constexpr int mostAbove = 3;
    constexpr int equal = 2;
    const int own = world.state.get("player.level").toInt();
    const int rank = opponent["aliases"].toInt();
    const int level =
        rank > 0 ? own + mostAbove * (rank - equal) : std::min(opponent["userLevel"].toInt(), own + mostAbove);
    const Value fair = world.fill(opponent);
    fair.asDictionary()->set("userLevel", std::max(1, level));
    return rooms::fighter(world, fair);
}

void fight(World& world, const std::vector<Value>& opponents, int prize) {
    const Value friendly = rooms::partner(world);
    const int size = friendly.isNull() ? OneAgainstOne : TwoAgainstTwo;
    BattleSetup setup{.key = size == OneAgainstOne ? "BTROOM_" : "BTDUBLROOM_",
                      .background = 3113,
                      .rows = size == OneAgainstOne ? 3 : 4,
                      .attackers = {playerFighter(world)},
                      .reward = [=](World& to, bool hasWon) { return finishFight(to, opponents, size, prize, hasWon); },
                      .fightFlag = 1};
    if (!friendly.isNull())
        setup.attackers.push_back(rooms::fighter(world, friendly));
    for (const Value& opponent : opponents)
        setup.defenders.push_back(opponentFighter(world, opponent));
    startBattle(world, std::move(setup));
}

/// Somebody who has about as many points as the player, and another one each time.
std::vector<Value> findOpponents(World& world) {
    constexpr int neighbours = 6;
    const int size = rooms::partner(world).isNull() ? OneAgainstOne : TwoAgainstTwo;
    const char* const points = pointsOf(size);
    std::vector<Value> all = listOf(world, "arena.players");
    const int own = number(world, points);
    std::ranges::stable_sort(all, {}, [&](const Value& one) { return std::abs(one[points].toInt() - own); });
    std::ranges::rotate(all.begin(), all.begin() + number(world, "searches") % neighbours, all.begin() + neighbours);
    all.resize(static_cast<std::size_t>(size));
    return all;
}

// Matching

void startMatching(World& world) {
    room(world)->set("isMatching", true);
    room(world)->set("beats", 0);
    room(world)->set("shadows", Value::array());
    rooms::tell(world, rooms::Started);
}

bool areShadowsThere(World& world) {
    return room(world) && room(world)->get("shadows").size() > 0;
}

void sendShadowsAway(World& world) {
    if (!areShadowsThere(world))
        return;
    room(world)->set("shadows", Value::array());
    room(world)->set("beats", 0);
    world.push("100-120", Value::dictionary());
}

void stopMatching(World& world) {
    sendShadowsAway(world);
    room(world)->set("isMatching", false);
    rooms::tell(world, rooms::Waiting);
}

/// One of each rank, and each time one less, down to a single one.
void offerShadows(World& world) {
    constexpr int ranks = 3;
    const std::vector<Value>& all = listOf(world, "arena.shadows");
    const int turn = number(world, "searches") / searchesForShadows;
    std::vector<Value> offered;
    for (int rank = ranks; rank > turn % ranks; --rank) {
        const int index = (turn * ranks + rank - 1) % static_cast<int>(all.size());
        const Value& shadow = all.at(static_cast<std::size_t>(index));
        offered.push_back(Value::dictionary({{"userid", shadow["userId"]},
                                             {"rid", index + 1},
                                             {"nickname", shadow["userName"]},
                                             {"score", shadow["score"]},
                                             {"aliases", shadow["aliases"]},
                                             {"career_id", shadow["career"]},
                                             {"sex", shadow["sex"]},
                                             {"time", 0}}));
    }
    std::ranges::reverse(offered);
    room(world)->set("beats", 0);
    room(world)->set("shadows", Value::array(offered));
    world.push("100-119", Value::array(std::move(offered)));
}

/// The search goes on with every heartbeat.
bool isSearching(World& world) {
    if (!room(world)->get("isMatching").toBool())
        return false;
    if (!rooms::isEverybodyReady(world)) {
        stopMatching(world);
        return true;
    }
    const int beats = room(world)->get("beats").toInt() + 1;
    room(world)->set("beats", beats);
    if (areShadowsThere(world)) {
        if (beats >= beatsOfOffer)
            sendShadowsAway(world);
    } else if (beats >= beatsToMatch) {
        world.state.add("arena.searches", 1);
        // The new-player guide has the whole screen.
        const bool canOffer = world.state.get("player.is_newer").toInt() != 0 && rooms::partner(world).isNull();
        if (canOffer && number(world, "searches") % searchesForShadows == 0)
            offerShadows(world);
        else
            fight(world, findOpponents(world), victory);
    }
    return true;
}

Value match(World& world, const Value&) {
    if (!room(world))
        return refusal("You are not in this room any more.");
    if (!rooms::isOwner(world))
        return refusal("Only the leader rings the bell.");
    if (!rooms::isEverybodyReady(world))
        return refusal("Your partner is still looking for a sock.");
    if (!decks::isReady(world))
        return rooms::unfitDeck();
    startMatching(world);
    return head(1);
}

Value cancelMatch(World& world, const Value&) {
    if (!room(world) || !room(world)->get("isMatching").toBool())
        return refusal("Nobody is looking for anybody.");
    if (world.battle && !world.battle->isOver())
        return refusal("Too late. They have found somebody, and he is looking at you.");
    stopMatching(world);
    return head(1);
}

Value fightShadow(World& world, const Value& request) {
    if (areShadowsThere(world))
        for (const Value& offered : room(world)->get("shadows").asArray()->items)
            if (offered["rid"].looselyEquals(request["rid"])) {
                const Value shadow = listOf(world, "arena.shadows").at(offered["rid"].toInt() - 1);
                sendShadowsAway(world);
                fight(world, {shadow}, shadow["score"].toInt());
                return head(1);
            }
    return refusal("Where the shadow stood there is only floor.");
}

// Rewards

const std::vector<Value>& tiersOf(const Value& award) {
    return award["tiers"].asArray()->items;
}

/// What every rank is paid for the day, the week and the month.
Value tellAwards(World& world, const Value&) {
    constexpr int hour = 4;
    const std::vector<int> times = {next(hour), next(hour, monday), next(hour, -1, 1)};
    std::vector<Value> spans;
    for (const Value& award : listOf(world, "arena.awards")) {
        const Value span = Value::dictionary(
            {{"type_id", award["type_id"]}, {"mtime", times.at(spans.size())}, {"active_desc", award["active_desc"]}});
        int place = 0;
        for (const Value& tier : tiersOf(award))
            span.asDictionary()->set("award_" + std::to_string(++place), tier);
        spans.push_back(span);
    }
    return Value::dictionary({{"actionResult", head(1)}, {"awardListVO", Value::array(std::move(spans))}});
}

/// What the player would be paid now, and what a better rank would bring him.
Value tellOwnAwards(World& world, const Value&) {
    const int own = rank(world, OneAgainstOne);
    if (own == 0)
        return refusal("No points, no prizes. There is soup, though.");
    const Value list =
        Value::dictionary({{"score", number(world, pointsOf(OneAgainstOne))}, {"myRank", own}, {"light", ""}});
    for (const Value& award : listOf(world, "arena.awards")) {
        constexpr int within = 5;
        const std::string span = award["span"].text();
        const auto tier =
            std::ranges::find_if(tiersOf(award), [&](const Value& one) { return own <= one["last"].toInt(); });
        const Value none = Value::dictionary();
        const bool hasNext = tier != tiersOf(award).begin();
        list.asDictionary()->set("cur_" + span, tier == tiersOf(award).end() ? none : *tier);
        list.asDictionary()->set("next_" + span, hasNext ? *(tier - 1) : none);
        if (hasNext && own - (*(tier - 1))["last"].toInt() <= within)
            list.asDictionary()->set("light", list["light"].toText() + award["type_id"].toText());
    }
    return Value::dictionary({{"actionResult", head(1)}, {"awardListVO", list}});
}

// The medal shop, whose offers open one after the other

Value openShop(World& world, const Value&) {
    std::vector<Value> goods;
    for (const Value& offer : listOf(world, "arena.goods")) {
        const Value shown = world.fill(offer);
        shown.asDictionary()->set("open", static_cast<int>(goods.size()) < number(world, "open_goods") ? 1 : 0);
        goods.push_back(shown);
    }
    return Value::dictionary({{"actionResult", head(1)},
                              {"medal", world.state.get("player.medal")},
                              {"shopListVO", Value::array(std::move(goods))}});
}

Value buyGoods(World& world, const Value& request) {
    const std::vector<Value>& goods = listOf(world, "arena.goods");
    const auto offer = std::ranges::find_if(goods, [&](const Value& one) {
        return one["item_id"].looselyEquals(request["item_id"]) && one["shop_type"].looselyEquals(request["shop_type"]);
    });
    const int place = static_cast<int>(offer - goods.begin()) + 1;
    const int count = request["num"].toInt();
    if (offer == goods.end() || place > number(world, "open_goods") || count < 1)
        return refusal("Nobody sells that here yet.");
    if ((*offer)["need_lv"].toInt() > world.state.get("player.level").toInt())
        return refusal("Come back when you have grown into it.");
    const int medals = world.state.get("player.medal").toInt();
    const int price = (*offer)["need_money"].toInt();
    if (count > medals / price)
        return refusal("That needs more medals.");
    world.state.add("player.medal", -price * count);
    if ((*offer)["shop_type"].toInt() == 1)
        world.addCard((*offer)["item_id"].toInt(), count);
    else
        bag::add(world, (*offer)["item_id"].toInt(), count);
    if (place == number(world, "open_goods"))
        world.state.set("arena.open_goods", std::min(place + 1, static_cast<int>(goods.size())));
    return head(1, "Well earned. It is yours.");
}

}

const rooms::Kind rooms::arena = {.name = "arena",
                                  .news = "103-300",
                                  .wholeRoom = "103-301",
                                  .counters = hallCounters,
                                  .isAllowed = isAllowed,
                                  .describe = describe,
                                  .start = startMatching,
                                  .isBusy = isSearching};

const Handlers arenaMessages = {
    {"3-1", openHall},      {"3-2", makeRoom},       {"3-3", match},        {"3-4", joinRoom},    {"3-7", cancelMatch},
    {"3-13", tellStanding}, {"3-18", tellRanking},   {"3-20", tellOpening}, {"3-23", tellAwards}, {"3-24", openShop},
    {"3-25", buyGoods},     {"3-26", tellOwnAwards}, {"3-27", fightShadow},
};

}
